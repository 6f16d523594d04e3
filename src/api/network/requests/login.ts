import * as NetworkHelper from "#/api/network/network_helper";
import { CateringLoginResp } from "#/model/catering_login_resp";
import { LoginResp } from "#/model/login_resp";

/** The catering sign-in. */
export const appLogin = (username: string, password: string) =>
  NetworkHelper.postJson(CateringLoginResp, "/login", { username, password }, { useSign: false });

/** The retail sign-in. */
export const login = (userName: string, passWord: string) =>
  NetworkHelper.post(LoginResp, "login", { userName, passWord }, { requestLoading: true });
