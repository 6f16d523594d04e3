import { createApp } from "vue";
import { NotThereYetPage } from "./common/not_there_yet_page";
import { followBackKey } from "./overlay/back_key";
import { followKeyboard } from "./overlay/keyboard";
import { OverlayHost } from "./overlay/overlay_host";
import "./resource/theme.css";
import { routeTable } from "./route_table";
import * as Application from "./router/application";
import { Routes } from "./router/routes";
import { startCrashGuard } from "./services/crash_guard";
import { startUp } from "./services/start_up";

const app = createApp(OverlayHost);
startCrashGuard(app);
Application.configure(routeTable, NotThereYetPage);
followBackKey();
followKeyboard();
void Application.push(Routes.cateringLogin).then(() => app.mount("#app"));

void startUp();
// The components follow fingers; a mouse takes part through this.
if (!("ontouchstart" in window)) void import("@vant/touch-emulator");
if (import.meta.env.MODE !== "production") void import("./testing_door");
