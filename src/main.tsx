import { createApp } from "vue";
import { followBackKey } from "#/overlay/back_key";
import { followKeyboard } from "#/overlay/keyboard";
import { OverlayHost } from "#/overlay/overlay_host";
import "#/resource/theme.css";
import homePages from "#/pages/home/pages";
import { CateringLoginPage } from "#/pages/login/catering_login_page";
import * as Application from "#/router/application";
import { startCrashGuard } from "#/services/crash_guard";

const app = createApp(OverlayHost);
startCrashGuard(app);
// The table grows with every feature: it comes once the home stands, or when it is needed before.
const loadTable = async () => (await import("./route_table")).routeTable;
Application.configure(homePages, loadTable);
followBackKey();
followKeyboard();
Application.showPage(CateringLoginPage);
app.mount("#app");

// The first screen stands by itself; all else loads while the user types.
void import("#/services/start_up").then(({ startUp }) => startUp());
// The components follow fingers; a mouse takes part through this.
if (!("ontouchstart" in window)) void import("@vant/touch-emulator");
if (import.meta.env.MODE !== "production") void import("./testing_door");
