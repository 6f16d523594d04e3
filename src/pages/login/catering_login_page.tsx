import * as Application from "#/router/application";
import { page } from "#/router/page";
import { home } from "#/router/routes/home";
import { signIn } from "#/services/sign_in";
import { SignInForm } from "./sign_in_form";

/** The app's first screen, and where sign-out leads. */
export const CateringLoginPage = page("CateringLoginPage", () => {
  const enter = async (userName: string, password: string) => {
    if (await signIn(userName, password)) await Application.push(home.homeMain, {}, { clearStack: true });
  };
  return () => <SignInForm onSignIn={enter} />;
});
