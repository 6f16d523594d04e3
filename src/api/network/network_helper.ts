import * as Api from "#/api/api";
import { cateringInfo, Global, loginInfo } from "#/global";
import { ANY_SUCCESS, ONLY_0, ONLY_S, Reply } from "#/model/base_resp";
import { withMask } from "#/overlay/loading_mask";
import { type Toast, takeBack, toast, toasts } from "#/overlay/toast";
import { deviceSource } from "#/platform/device";
import { type HttpReply, type HttpRequest, NoReply, send } from "#/platform/http";
import { countChange } from "#/utils/changes";
import { holding } from "#/utils/guarded";
import { readJson, writeJson } from "#/utils/json";
import * as LogUtil from "#/utils/log_util";
import { RequestFailed, SignInRefused } from "#/utils/request_failed";
import { withoutSecrets } from "#/utils/secrets";
import { cateringHeaders, gatewaySign, type Params, plain, wrapParams } from "./encrypt_util";
import { formBody } from "./form_body";
import { logFailure, logReply, logRequest } from "./logger_interceptor";

/** A record class, which reads the reply. */
type Reader = (new () => object) & { fromJson(json: unknown): unknown };

interface Manner {
  /** Covers the app with the loading mask while the request runs. */
  requestLoading?: boolean;
  /** The request changes data on the backend: its page cannot be left meanwhile, and a reply without a code counts as lost. */
  changes?: boolean;
  /** Shows no toast when the request fails. */
  quiet?: boolean;
}
type FormOptions = Manner & { baseUrl?: string; useJsonRequest?: boolean };
type JsonOptions = Manner & { baseUrl?: string; useSign?: boolean };

const JSON_TYPE = "application/json; charset=utf-8";

/** The headers of requests that bring none of their own. */
const optHeader = (contentType: string) => ({
  "accept-language": "zh-cn",
  "content-type": contentType,
  version: Global.appVersion,
  source: deviceSource(),
});

/** A form or, with `useJsonRequest`, a JSON post, signed with the "key" among the parameters. */
export function post<C extends Reader>(
  type: C,
  path: string,
  params: Params,
  { baseUrl = Api.BASE_URL, useJsonRequest = false, ...manner }: FormOptions = {},
): Promise<InstanceType<C>> {
  return call(type, manner, () => {
    LogUtil.log("params == ", () => withoutSecrets(writeJson(params)));
    const signed = wrapParams(plain(params));
    const { contentType, body } = useJsonRequest
      ? { contentType: JSON_TYPE, body: writeJson(signed) }
      : formBody(signed);
    return { method: "POST", url: join(baseUrl || Api.BASE_URL, path), headers: optHeader(contentType), body };
  });
}

/** A post to the catering backend, and some of the merchant platform's: JSON, signed in its headers. */
export function postJson<C extends Reader>(
  type: C,
  path: string,
  params: object,
  { baseUrl = Api.CY_BASE_URL, useSign = true, requestLoading = true, ...manner }: JsonOptions = {},
): Promise<InstanceType<C>> {
  return call(type, { requestLoading, ...manner }, () => {
    const body = writeJson(params);
    LogUtil.log("params == ", () => withoutSecrets(body));
    const headers = useSign
      ? { ...cateringHeaders(cateringInfo(), body), "content-type": JSON_TYPE }
      : optHeader(JSON_TYPE);
    return { method: "POST", url: join(baseUrl, path), headers, body };
  });
}

/** `post` for a request that changes something. */
export const postChange: typeof post = (type, path, params, options) =>
  post(type, path, params, { ...options, changes: true });

/** `postJson` for a request that changes something. */
export const postJsonChange: typeof postJson = (type, path, params, options) =>
  postJson(type, path, params, { ...options, changes: true });

/** A post to the gateway of the service market, which finds the service by name. */
export function espPost<C extends Reader>(
  type: C,
  path: string,
  params: Params,
  service: string,
  manner: Manner = {},
): Promise<InstanceType<C>> {
  return call(type, { requestLoading: true, ...manner }, () => {
    const body = plain(params);
    const head = { service, login_name: Global.userName, partner_id: loginInfo().partnerId };
    const sign = gatewaySign({ ...body, ...head }, loginInfo().key ?? "");
    return {
      method: "POST",
      url: join(Api.EPS_BASE_URL, path),
      headers: {
        service,
        login_name: encodeHeader(head.login_name),
        partner_id: encodeHeader(head.partner_id),
        sign,
        "content-type": JSON_TYPE,
      },
      body: writeJson({ head: { ...head, sign }, body }),
    };
  });
}

/** A plain get. When it fails it rejects with `RequestFailed` like a post, but shows nothing: that is up to the caller. */
export async function get<C extends Reader>(
  type: C,
  path: string,
  baseUrl: string,
  query: Record<string, string> = {},
): Promise<InstanceType<C>> {
  const search = new URLSearchParams(query).toString();
  const url = join(baseUrl, path) + (search && `?${search}`);
  const headers = optHeader("application/x-www-form-urlencoded; charset=utf-8");
  try {
    return await exchange(type, { method: "GET", url, headers });
  } catch (error) {
    throw failed(explain(error), error);
  }
}

/** Headers carry bytes: a name outside Latin-1 would stop the request. */
const encodeHeader = (text: string | null) => encodeURI(text ?? "");

const join = (base: string, path: string) => `${base.replace(/\/+$/, "")}/${path.replace(/^\/+/, "")}`;

/** The last failed request, and its toast. */
let failure: { url: string; told: Toast } | null = null;

/** Hides the toast of the last failed request, when a look-up has found that it was carried out: "no connection" reads as "not done". */
export const takeBackFailure = () => void (failure && takeBack(failure.told));

/** Builds and sends a request, under the loading mask if asked, and shows a toast when it fails. */
async function call<C extends Reader>(
  type: C,
  { requestLoading, changes, quiet }: Manner,
  build: () => HttpRequest,
): Promise<InstanceType<C>> {
  const before = failure;
  let url = "";
  const work = async () => {
    const request = build();
    url = request.url;
    return changes ? exchangeChange(type, request) : exchange(type, request);
  };
  try {
    const reply = await (requestLoading ? withMask(work) : work());
    if (before?.url === url) takeBack(before.told); // the retry succeeded
    return reply;
  } catch (error) {
    const message = explain(error);
    // When the reload after a change fails, its toast must wait for the change's success toast.
    const waits = !changes && toasts.current?.id !== failure?.told.id;
    if (!quiet || isSignInRefused(error)) failure = { url, told: toast(message, { waits }) };
    throw failed(message, error);
  }
}

const ACCEPTED = [...ANY_SUCCESS, ...ONLY_0, ...ONLY_S];

let isSignInToBlame = false;
/** Whether the last change was refused for the sign-in alone. Its number, if it has one, is then not used up. */
export const wasSignInRefused = () => isSignInToBlame;

const exchangeChange: typeof exchange = (type, request) =>
  holding(async () => {
    let isRefused = false;
    isSignInToBlame = false;
    try {
      const reply = await exchange(type, request).catch((error) => asRefusal(type, error));
      if (reply instanceof Reply && reply.code === "null") throw new Unreadable("The reply has no code");
      isRefused = reply instanceof Reply && !ACCEPTED.includes(reply.code);
      return reply;
    } finally {
      if (!isRefused) countChange();
    }
  });

/** A change for which the sign-in was not accepted has not been made: that is a refusal like any other. */
function asRefusal<C extends Reader>(type: C, error: unknown) {
  const reply = new type() as InstanceType<C>;
  if (!isSignInRefused(error) || !(reply instanceof Reply)) throw error;
  isSignInToBlame = true;
  return Object.assign(reply, { code: "FAILED", msg: SIGN_IN_AGAIN });
}

async function exchange<C extends Reader>(type: C, request: HttpRequest): Promise<InstanceType<C>> {
  logRequest(request);
  let reply: HttpReply;
  try {
    reply = await send(request);
  } catch (error) {
    logFailure(request.url, String(error));
    throw error;
  }
  if (reply.status < 200 || reply.status > 299) {
    const refused = new BadStatus(reply.status);
    logFailure(request.url, refused.message, reply);
    throw refused;
  }
  logReply(request.url, reply);
  if (reply.status !== 200) toast(reply.statusText || `HTTP ${reply.status}`);
  LogUtil.log(type.name, () => withoutSecrets(reply.text));
  try {
    return type.fromJson(readJson(reply.text)) as InstanceType<C>;
  } catch (error) {
    throw new Unreadable(error instanceof Error ? error.message : String(error));
  }
}

class Unreadable extends Error {}

class BadStatus extends Error {
  constructor(readonly status: number) {
    super(`Http status error [${status}]`);
  }
}

const isSignInRefused = (error: unknown) => error instanceof BadStatus && error.status === 401;
export const SIGN_IN_AGAIN = "登录无效或已过期，请重新登录";

const failed = (message: string, cause: unknown) =>
  new (isSignInRefused(cause) ? SignInRefused : RequestFailed)(message, { cause });

/** The error message for the user, with the technical reason on a second line for support staff. */
function explain(error: unknown): string {
  const reason = error instanceof Error ? error.message : String(error);
  if (isSignInRefused(error)) return SIGN_IN_AGAIN;
  if (error instanceof BadStatus) return `服务器暂时无法处理，请稍后重试\n${reason}`;
  if (error instanceof NoReply) {
    // The browser's words for a lost connection ("Failed to fetch") add nothing; the log has them.
    return error.kind === "timeout" ? `网络超时，请稍后重试\n${reason}` : "网络连接失败，请检查网络";
  }
  if (error instanceof Unreadable) return `服务器返回的数据无法识别\n${reason}`;
  return `请求未能发送\n${reason}`;
}
