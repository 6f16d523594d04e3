import { route } from "#/router/path";
import { Routes } from "#/router/routes";

export default [route(Routes.updatePassword, async () => (await import("./update_password_page")).UpdatePasswordPage)];
