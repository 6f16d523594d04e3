import * as Requests from "../api/network/requests/login";
import { endSession, Global } from "../global";
import type { CateringLoginResp } from "../model/catering_login_resp";
import { toast } from "../overlay/toast";
import * as credentials from "../platform/credentials";
import * as StringTool from "../utils/string_tool";
import * as PushService from "./push/push_service";
import * as SharedPreHelper from "./sharedpre_helper";

const USER_NAME = "user_name";
const USER_PWD = "user_pwd";
const LOGIN_TIME = "login_time";

/** The name and password that signed in last. */
export async function savedCredentials() {
  const settings = await SharedPreHelper.getInstance();
  return { userName: settings.getString(USER_NAME) ?? "", password: (await credentials.read(USER_PWD)) ?? "" };
}

/** Nobody waits for it: a device that cannot keep them still signs in. */
async function saveCredentials(userName: string, password: string) {
  const settings = await SharedPreHelper.getInstance();
  await Promise.all([settings.putString(USER_NAME, userName), credentials.write(USER_PWD, password)]);
}

/** Signs in to the catering backend and then to the retail one. True: the main shell can open. */
export async function signIn(userName: string, password: string): Promise<boolean> {
  const reply = await Requests.appLogin(userName, password);
  if (reply.code !== 200) {
    toast(reply.msg ?? "");
    return false;
  }
  toast("登录成功");
  void saveCredentials(userName, password);
  beginCateringSession(reply);
  void rememberFirstSignIn();
  return signInToRetail(userName, password);
}

function beginCateringSession(reply: CateringLoginResp) {
  if (Global.cateringLoginResp?.data?.merchantCode !== reply.data?.merchantCode) endSession();
  Global.cateringLoginResp = reply;
  PushService.setPushMode(0);
  PushService.setupCateringGeTuiWithType();
}

async function rememberFirstSignIn() {
  const settings = await SharedPreHelper.getInstance();
  if (StringTool.isEmpty(settings.getString(LOGIN_TIME))) await settings.putString(LOGIN_TIME, String(Date.now()));
}

/** Signs in to the retail backend alone. */
export async function signInToRetail(userName: string, password: string): Promise<boolean> {
  if (userName === "") {
    toast("请输入用户名");
    return false;
  }
  if (password === "") {
    toast("请输入密码");
    return false;
  }
  const reply = await Requests.login(userName, password);
  if (!reply.isSuccess()) {
    toast(reply.getErrMsg());
    return false;
  }
  toast("登录成功");
  void saveCredentials(userName, password);
  Global.loginResp = reply;
  return true;
}

/** Ends the session. What belonged to the merchant is gone; the saved name and password stay. */
export function signOut() {
  endSession();
  PushService.setPushMode(1);
}
