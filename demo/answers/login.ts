import { Digits } from "#/utils/json";
import { type Answers, failed, ok, refused, success } from "../answer";
import { ACCOUNTS } from "../data/accounts";

const find = (userName: string, password: string) =>
  ACCOUNTS.find((account) => account.userName === userName && account.password === password);
const WRONG = "账号或密码错误";
const RIGHTS = [
  "refundApprovalConfig",
  "pointConfig",
  "balanceConfig",
  "expConfig",
  "goodsSaleConfig",
  "goodsDelConfig",
  "levelConfig",
  "couponConfig",
  "goodsNewConfig",
  "refundConfig",
  "goodsEditConfig",
  "balancePayConfig",
  "memberSharedConfig",
];
const now = () => new Date().toLocaleString("sv-SE");

export default {
  "catering login": {
    signedWith: "none",
    answer({ params }) {
      const account = find(params.username, params.password);
      if (!account) return refused(WRONG, 1001);
      return ok({
        agent_code: "A001",
        client_id: account.appId,
        client_key: account.clientKey,
        employee_id: account.operatorId,
        employee_name: account.operatorName,
        login_time: now(),
        merchant_code: account.merchant.merchantCode,
        merchant_name: account.merchant.merchantName,
        merchant_type: 1,
        permission: { refund_status: 1, goods_edit_status: 1 },
        platform_code: "P001",
        role: account.cateringRole,
        version: account.version,
        url: "",
        theme: account.theme,
      });
    },
  },
  "open login": {
    signedWith: "none",
    answer({ params }) {
      const account = find(params.userName, params.passWord);
      if (!account) return failed(WRONG);
      return success({
        ...account.merchant,
        operatorId: String(account.operatorId),
        operatorName: account.operatorName,
        appId: account.appId,
        role: account.retailRole,
        key: account.key,
        partnerId: "P001",
        merchantType: 1,
        isManager: 1,
        terminalId: Digits.of("1873264590127364097"),
        token: account.key.slice(0, 8),
        loginTime: now(),
        permissionJson: Object.fromEntries(
          RIGHTS.map((right) => [right, account.withheld.includes(right) ? "1" : "0"]),
        ),
      });
    },
  },
} satisfies Answers;
