import { expect, test } from "vitest";
import { readJson, writeJson } from "#/utils/json";
import {
  BaseResp,
  cateringList,
  cateringReply,
  gatewayReply,
  institutionReply,
  openReply,
  successFlagReply,
} from "./base_resp";
import {
  id,
  idOf,
  int,
  jsonText,
  jsonTextList,
  list,
  orBlank,
  part,
  readOnly,
  record,
  sparse,
  text,
  wholeRecord,
} from "./record";

class Row extends record({ id }) {}
const row = part(() => Row);
class Open extends openReply({ data: row }) {}
class Catering extends cateringReply({ data: row }) {}
class Institution extends institutionReply({ data: row }) {}
class Gateway extends gatewayReply({ data: row }) {}
class Flagged extends successFlagReply({ data: row }) {}
const plain = (json: object) => json;
const inBody = (body: object) => ({ head: {}, body });

test.each([
  [Open, plain, { code: "SUCCESS" }, "SUCCESS", { code: "FAILED", msg: "不行" }],
  [Catering, plain, { code: 200 }, "200", { code: 500, message: "不行" }],
  [Catering, plain, { code: "200" }, "200", { code: 1000, msg: "不行" }],
  [Institution, plain, { code: 0 }, "0", { code: 1, msg: "不行" }],
  [Institution, plain, { code: "0" }, "0", { msg: "不行" }],
  [Gateway, inBody, { service_status: "S" }, "S", { service_status: "F", service_error_message: "不行" }],
  [Flagged, plain, { code: "7", success: true }, "SUCCESS", { code: "SUCCESS", success: false, msg: "不行" }],
])("envelope %#: data is read strictly on success, and a refusal keeps its message", (type, wrap, yes, code, no) => {
  const read = (json: object) => (type as typeof Open).fromJson(wrap(json));
  expect(read({ ...yes, data: { id: 3 } })).toMatchObject({ code, msg: "", data: { id: 3 } });
  expect(() => read({ ...yes, data: { id: "x" } })).toThrow("Row.id");
  expect(read({ ...no, data: "" })).toMatchObject({ msg: "不行", data: null });
});

test("a code that only some endpoints accept still brings its data", () => {
  expect(Catering.fromJson({ code: 1000, data: { id: 3 } }).data?.id).toBe(3);
  expect(BaseResp.fromJson({ code: 200, result: false }).resultValue).toBe(false);
});

test.each([
  ["why", "why"],
  ["", "paying"],
  ["null", "paying"],
])("the detailed message %j reads %j", (subMsg, said) => {
  const reply = Open.fromJson({ code: "FAILED", subCode: "USER_PAYING", subMsg, msg: "paying" });
  expect([reply.subCode, reply.getErrMsg()]).toEqual(["USER_PAYING", said]);
});

const LONG = "1234567890123456789";

test.each([
  ["nulls in a list", list(int), "[0,null,2]", "[0,2]"],
  ["a list without rows", cateringList(() => Row), '{"total_page":2}', '{"list":[],"total_page":2,"total_count":null}'],
  ["a long id in a text", idOf, `"${LONG}"`, LONG],
  ["a blank for a record", orBlank(row), '""', "null"],
  ["a blank for a list", orBlank(list(row)), '""', "null"],
  ["a record in a text", jsonText(row), `"{\\"id\\":${LONG},\\"x\\":1}"`, `"{\\"id\\":${LONG}}"`],
  ["no record in a text", jsonText(row), '""', "null"],
  ["a list in a text", jsonTextList(row), '"[null,{\\"id\\":1}]"', '"[{\\"id\\":1}]"'],
  ["an unreadable list in a text", jsonTextList(row), '"[{"', "null"],
])("%s", (_, field, json, written) => {
  expect(writeJson(field.write(field.read(readJson(json), "field") as never))).toBe(written);
});

test("a whole record goes back with every key that came, and with what was changed", () => {
  class Bill extends wholeRecord({ bill_name: text, note: sparse(text), tag: sparse(text), at: readOnly(text) }) {}
  const bill = Bill.fromJson(readJson(`{"other":{"id":${LONG}},"bill_name":"a","note":"n","tag":null,"at":"9:00"}`));
  const copy = Object.assign(Bill.fromJson(bill.toJson()), { billName: "b", note: null });
  expect(writeJson(copy)).toBe(`{"other":{"id":${LONG}},"bill_name":"b","tag":null,"at":"9:00"}`);
});
