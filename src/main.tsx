import { createApp } from "vue";
import { followScanner } from "#/common/hardware_scanner";
import { followBackKey } from "#/overlay/back_key";
import { followKeyboard } from "#/overlay/keyboard";
import { OverlayHost } from "#/overlay/overlay_host";
import "#/resource/theme.css";
import homePages from "#/pages/home/pages";
import { CateringLoginPage } from "#/pages/login/catering_login_page";
import * as Application from "#/router/application";
import { startCrashGuard } from "#/services/crash_guard";
import { followTaps } from "#/utils/second_tap";

const app = createApp(OverlayHost);
startCrashGuard(app);
// The route table is large, so it loads after the home page is shown, or earlier if a page needs it.
const loadTable = async () => (await import("./route_table")).routeTable;
Application.configure(homePages, loadTable);
followTaps(); // before all others, whose taps and keys it may keep
followScanner(); // first, since it decides which keys the others get
followBackKey();
followKeyboard();
Application.showPage(CateringLoginPage);
app.mount("#app");

// The sign-in page needs nothing else; the rest loads while the user types.
void import("#/services/start_up").then(({ startUp }) => startUp());
// The components only handle touch events; this emulates them for a mouse.
if (!("ontouchstart" in window)) void import("@vant/touch-emulator");
if (import.meta.env.MODE !== "production") void import("./testing_door");
