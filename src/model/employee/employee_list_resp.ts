import { Envelope, envelope } from "#/model/base_resp";
import { int, list, part, record, text } from "#/model/record";

/** Someone who works for a merchant. */
export class EmployeeList extends record({
  operatorId: int,
  operatorName: text,
  merchantCode: text,
  loginName: text,
  mobile: text,
  status: int,
  isManager: int,
}) {}

export class EmployeeListResp extends record({ employeeList: list(part(() => EmployeeList)), ...envelope }, Envelope) {}
