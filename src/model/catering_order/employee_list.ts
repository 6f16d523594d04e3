import { int, list, part, record, text } from "#/model/record";

export class EmployeeResp extends record({ employee_id: int, employee_name: text }) {}
class Data extends record({ list: list(part(() => EmployeeResp)) }) {}

/** Who works in a store. */
export class EmployeeListRest extends record({ code: int, msg: text, data: part(() => Data) }) {}
