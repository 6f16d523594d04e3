/*
 * Reads a store's employees as pairs of id and name, nested in the reply's "data" under "list".
 */
import { cateringReply } from "#/model/base_resp";
import { id, list, part, record, text } from "#/model/record";

export class EmployeeResp extends record({ employee_id: id, employee_name: text }) {}
class Data extends record({ list: list(part(() => EmployeeResp)) }) {}

/** Who works in a store. */
export class EmployeeListRest extends cateringReply({ data: part(() => Data) }) {}
