import { type Answers, failed, success } from "../answer";

/** Whether a merchant's payments on other devices are announced. */
const announced = new Map<string, boolean>();

export default {
  "open merchant/setApiAppPush": ({ account, params }) => {
    if (params.merchantCode !== account.merchant.merchantCode) return failed("无权修改该商户");
    announced.set(params.merchantCode, params.status === "1");
    return success();
  },
} satisfies Answers;
