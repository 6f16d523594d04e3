import type { Envelope } from "#/model/base_resp";
import { toast } from "#/overlay/toast";

const SUCCESS = new Set(["SUCCESS", "1000", "200"]);

/** The codes with which the backends say yes. */
export const isSuccess = (code: string | number | null) => SUCCESS.has(String(code));

interface Reply {
  code: string | number | null;
  msg: string | null;
}
/** Judges a reply: true, or false once its message has been shown. */
export function accepted(reply: Reply, look?: { centered: boolean }): boolean {
  if (isSuccess(reply.code)) return true;
  toast(reply.msg ?? "", look);
  return false;
}

/** The same for stock and its documents, where only "SUCCESS" means yes and a more detailed message may stand beside the plain one. */
export function succeeded(reply: Envelope): boolean {
  if (reply.isSuccess()) return true;
  toast(reply.getErrMsg());
  return false;
}

/** Judges the reply to a change, whose message is shown either way. */
export function reported(reply: Reply): boolean {
  toast(reply.msg ?? "", { centered: true });
  return isSuccess(reply.code);
}
