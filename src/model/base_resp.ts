import * as StringTool from "#/utils/string_tool";
import { any, or, record, text, textOf } from "./record";

/** What every reply envelope of the open, retail, mall and platform backends can be asked, whatever else it carries. */
export class Envelope {
  declare code: string | null;
  declare msg: string | null;
  declare subMsg: string | null;

  isSuccess() {
    return this.code === "SUCCESS";
  }
  /** The detailed message where there is one. */
  getErrMsg() {
    return StringTool.isEmpty(this.subMsg) ? (this.msg ?? "") : this.subMsg;
  }
}

/** The envelope's keys, for replies that carry more. */
export const envelope = {
  code: or(textOf, "null"),
  msg: or(text, (row) => text.read(row.message, "message") ?? ""),
  subCode: text,
  subMsg: or(text, ""),
};

/** The plain reply envelope. */
export class BaseResp extends record({ ...envelope, random: text, sign: text, result: any, data: any }, Envelope) {
  /** The result, "" where there is none. */
  get resultValue() {
    return this.result ?? "";
  }
}
