import * as StringTool from "#/utils/string_tool";
import { any, type Fields, fail, int, list, or, part, type RecordClass, type Row, record, text } from "./record";

/** The status that every reply has, whichever backend sent it. The success checks in common/base/base_presenter.ts read it. */
export class Reply {
  /** Always a text: "200" for the number 200, "null" where there is none. */
  code = "null";
  msg = "";
  /** Such as "USER_PAYING" beside the code "FAILED". */
  subCode: string | null = null;
  subMsg = "";

  /** The detailed message where there is one. */
  getErrMsg() {
    return StringTool.isEmpty(this.subMsg) ? this.msg : this.subMsg;
  }
}

// The codes that can mean success. Each call names those that its endpoint is known to use.
export type Codes = readonly string[];
export const ANY_SUCCESS: Codes = ["SUCCESS", "1000", "200"];
export const ONLY_SUCCESS: Codes = ["SUCCESS"];
export const ONLY_200: Codes = ["200"];
/** The institutions' backend. */
export const ONLY_0: Codes = ["0"];
/** The service market's gateway. */
export const ONLY_S: Codes = ["S"];

type Status = Partial<Omit<Reply, "getErrMsg">>;

const statusOf = (row: Row): Status => ({
  code: String(row.code ?? null),
  msg: text.read(row.msg ?? row.message, "msg") ?? "",
  subCode: text.read(row.subCode, "subCode"),
  subMsg: text.read(row.subMsg, "subMsg") ?? "",
});

const objectOf = (json: unknown, where: string) =>
  typeof json === "object" && json !== null ? (json as Row) : fail(where, "object", json);

/**
 * Makes the reply classes of one backend. The status is read first and the declared fields on success only: after a refusal they
 * stay empty, so that its message is shown whatever its data looks like.
 */
function envelope(success: Codes, readStatus = statusOf, within?: string) {
  return <F extends Fields>(fields: F) => {
    const Base = record(fields, Reply);
    const readFields = Base.fromJson;
    Base.fromJson = function <T>(this: new () => T, json: unknown): T {
      const row = objectOf(within ? objectOf(json, this.name)[within] : json, this.name);
      const status = readStatus(row);
      const code = status.code ?? "";
      let reply = new this();
      try {
        if (success.includes(code) || ANY_SUCCESS.includes(code)) reply = readFields.call(this, row) as T;
      } catch (error) {
        // Another backend's success code is a refusal at some endpoints, and may then come with odd data.
        if (success.includes(code)) throw error;
      }
      return Object.assign(reply as object, status) as T;
    };
    return Base;
  };
}

/** The open, retail, mall and platform backends: `{code: "SUCCESS", msg, subCode, subMsg}`, the fields under "result" or beside the code. */
export const openReply = envelope(ONLY_SUCCESS);
/** The catering backend: `{code: 200, msg, data}`. */
export const cateringReply = envelope(ONLY_200);
/** The institutions' backend: `{code: 0, msg, …}`, with the code as a number or a text. */
export const institutionReply = envelope(ONLY_0);
/** The service market's gateway: `{head, body}`. Declare the body's fields; its service status is the code. */
export const gatewayReply = envelope(
  ONLY_S,
  (body) => ({
    code: String(body.service_status ?? null),
    msg: text.read(body.service_error_message, "service_error_message") ?? "",
  }),
  "body",
);
/** Platform lists whose outcome is `success: true`, whatever their code. The code then reads "SUCCESS", otherwise "FAILED". */
export const successFlagReply = envelope(ONLY_SUCCESS, (row) => ({
  ...statusOf(row),
  code: row.success === true ? "SUCCESS" : "FAILED",
}));
/** For open-API lists that may come without a code, which then counts as "SUCCESS". Never use it for a changing request. */
export const codelessReply = envelope(ONLY_SUCCESS, (row) => statusOf({ ...row, code: row.code ?? "SUCCESS" }));

/** The reply to a change, from the catering backend as well: its outcome, and at most a plain value. */
export class BaseResp extends openReply({ result: any, data: any }) {
  /** The result, "" where there is none. */
  get resultValue() {
    return this.result ?? "";
  }
}

const rowsOf = <C extends RecordClass>(row: () => C) => or(list(part(row)), () => []);

/** The "data" of a catering list. */
export function cateringList<C extends RecordClass>(row: () => C) {
  class CateringList extends record({ list: rowsOf(row), total_page: int, total_count: int }) {}
  return part(() => CateringList);
}

/** The "result" of a retail or platform list. */
export function retailList<C extends RecordClass>(row: () => C) {
  class RetailList extends record({ items: rowsOf(row), pageCount: int, totalCount: int }) {}
  return part(() => RetailList);
}
