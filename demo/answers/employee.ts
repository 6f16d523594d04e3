import { type Answers, failed, success } from "../answer";
import { ACCOUNTS } from "../data/accounts";
import { employeesOf } from "../data/employees";

export default {
  "open employee/modify": ({ account, params }) => {
    const { merchantCode, operatorId, password } = params;
    const employee = employeesOf(merchantCode).find(({ employee_id }) => String(employee_id) === operatorId);
    if (!employee || merchantCode !== account.merchant.merchantCode) return failed("员工不存在");
    if (!/^\S{6,20}$/.test(password ?? "")) return failed("密码应为6到20位，不含空格");
    const changed = ACCOUNTS.find((one) => String(one.operatorId) === operatorId);
    if (changed) changed.password = password;
    return success();
  },
} satisfies Answers;
