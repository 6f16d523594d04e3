import { route } from "#/router/path";
import { Routes } from "#/router/routes";

export default [route(Routes.result, async () => (await import("./result_page")).ResultPage)];
