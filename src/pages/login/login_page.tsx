import { Global } from "#/global";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import { signInToRetail } from "#/services/sign_in";
import { SignInForm } from "./sign_in_form";

/** Signs in to the retail backend alone. */
export const LoginPage = page("LoginPage", () => {
  const enter = async (userName: string, password: string) => {
    if (!(await signInToRetail(userName, password))) return;
    // The main shell shows a catering session; without one, the retail home stands alone.
    const home = Global.cateringLoginResp ? Routes.homeMain : Routes.home;
    await Application.push(home, {}, { clearStack: true });
  };
  return () => <SignInForm onSignIn={enter} />;
});
