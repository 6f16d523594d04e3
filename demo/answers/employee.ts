import { type Answers, failed, success } from "../answer";
import { ACCOUNTS, storeOf } from "../data/accounts";
import { employeesOf } from "../data/employees";

export default {
  "open employee/list": ({ account, params }) => {
    const { merchantCode } = params;
    if (!merchantCode || !storeOf(account, merchantCode)) return failed("门店不存在");
    return success({
      employeeList: employeesOf(merchantCode).map((employee, i) => ({
        operatorId: employee.employee_id,
        operatorName: employee.employee_name,
        merchantCode,
        loginName: employee.login_name,
        mobile: employee.mobile,
        status: employee.status,
        isManager: i === 0 ? 1 : 0,
      })),
    });
  },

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
