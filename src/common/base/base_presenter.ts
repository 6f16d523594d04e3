import { toast } from "../../overlay/toast";

const SUCCESS = new Set(["SUCCESS", "1000", "200"]);

/** The codes with which the backends say yes. */
export const isSuccess = (code: string | number | null) => SUCCESS.has(String(code));

/** Judges a reply: true, or false once its message has been shown. */
export function accepted(reply: { code: string | number | null; msg: string | null }): boolean {
  if (isSuccess(reply.code)) return true;
  toast(reply.msg ?? "");
  return false;
}
