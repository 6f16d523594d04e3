import * as Requests from "#/api/network/requests/login";
import { isSuccess, ONLY_200, ONLY_SUCCESS, okOrToast, okOrToastDetail } from "#/common/base/base_presenter";
import { endSession, Global, onSessionEnd } from "#/global";
import type { CateringLoginResp } from "#/model/catering_login_resp";
import type { LoginResp } from "#/model/login_resp";
import { takeBack, toast } from "#/overlay/toast";
import * as credentials from "#/platform/credentials";
import * as StringTool from "#/utils/string_tool";
import * as SharedPreHelper from "./sharedpre_helper";

// Imported lazily, to keep them out of the first screen's bundle.
const pushService = () => import("./push/push_service");
const signInTimes = () => import("./sign_in_times");

const USER_NAME = "user_name";
const USER_PWD = "user_pwd";
const LOGIN_TIME = "login_time";

/** The name and password of the last sign-in. */
export async function savedCredentials() {
  const settings = await SharedPreHelper.getInstance();
  return { userName: settings.getString(USER_NAME) ?? "", password: (await credentials.read(USER_PWD)) ?? "" };
}

/** The password that the operator has set in this session. The saved one stays that of the sign-in. */
let newPassword: string | null = null;
onSessionEnd(() => {
  newPassword = null;
});

/** Call this when the operator's password has changed, so that what signs in on their behalf uses the new one. */
export function rememberNewPassword(password: string) {
  newPassword = password;
}

/** Whether the operator can sign in with a password: the backend is asked, and a refusal is not shown. */
export async function isTheirPassword(password: string) {
  const { userName } = await savedCredentials();
  return isSuccess(await Requests.login(userName, password), ONLY_SUCCESS);
}

/** The name and password with which the operator can sign in now. */
export async function currentCredentials() {
  const { userName, password } = await savedCredentials();
  return { userName, password: newPassword ?? password };
}

/** Callers do not await this, so that a device that cannot store credentials can still sign in. */
async function saveCredentials(userName: string, password: string) {
  newPassword = null;
  const settings = await SharedPreHelper.getInstance();
  await Promise.all([settings.putString(USER_NAME, userName), credentials.write(USER_PWD, password)]);
}

/** Signs in to the catering backend and then to the retail one. True: the main shell can open. */
export async function signIn(userName: string, password: string): Promise<boolean> {
  const reply = await Requests.appLogin(userName, password);
  if (!okOrToast(reply, ONLY_200)) return false;
  const welcome = toast("登录成功");
  void saveCredentials(userName, password);
  beginCateringSession(reply);
  void rememberFirstSignIn();
  void signInTimes().then((times) => times.rememberSignIn());
  // Without a response, the failure is on screen at once instead of after the word of success.
  const retail = await askRetail(userName, password).finally(() => takeBack(welcome));
  if (retail) Global.loginResp = retail;
  return retail !== null;
}

function beginCateringSession(reply: CateringLoginResp) {
  if (Global.cateringLoginResp?.data?.merchantCode !== reply.data?.merchantCode) endSession();
  Global.cateringLoginResp = reply;
  void pushService().then((push) => {
    push.setPushMode(0);
    push.setupCateringGeTuiWithType();
  });
}

/** Keeps the device's first sign-in among its settings. No page reads it: a shift goes by `sign_in_times.ts`. */
async function rememberFirstSignIn() {
  const settings = await SharedPreHelper.getInstance();
  if (StringTool.isEmpty(settings.getString(LOGIN_TIME))) await settings.putString(LOGIN_TIME, String(Date.now()));
}

/** The retail sign-in's reply, or null once the reason was shown. */
async function askRetail(userName: string, password: string): Promise<LoginResp | null> {
  if (userName === "" || password === "") {
    toast(userName === "" ? "请输入用户名" : "请输入密码");
    return null;
  }
  const reply = await Requests.login(userName, password);
  if (!okOrToastDetail(reply, ONLY_SUCCESS)) return null;
  toast("登录成功");
  void saveCredentials(userName, password);
  return reply;
}

/** Signs in to the retail backend only. The current session continues if it is the same merchant's, and ends otherwise. */
export async function signInToRetail(userName: string, password: string): Promise<boolean> {
  const reply = await askRetail(userName, password);
  if (!reply) return false;
  const former = Global.cateringLoginResp?.data ?? Global.loginResp;
  if (former?.merchantCode !== reply.merchantCode) endSession();
  Global.loginResp = reply;
  void pushService().then((push) => push.setupGeTuiWithType());
  void rememberFirstSignIn();
  return true;
}

/** Ends the session and clears the merchant's data. The saved name and password are kept. */
export function signOut() {
  endSession();
  void pushService().then((push) => {
    push.unbindAlias();
    push.setPushMode(1);
  });
}
