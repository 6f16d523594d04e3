import { openReply } from "#/model/base_resp";
import { id, int, list, part, record, text } from "#/model/record";

/** Someone who works for a merchant. */
export class EmployeeList extends record({
  operatorId: id,
  operatorName: text,
  merchantCode: text,
  loginName: text,
  mobile: text,
  status: int,
  isManager: int,
}) {}

export class EmployeeListResp extends openReply({ employeeList: list(part(() => EmployeeList)) }) {}
