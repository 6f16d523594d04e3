import { loginInfo } from "#/global";
import type { Id } from "#/model/record";
import { getDoubleByValueStr } from "#/utils/num_util";

/** What every payment into or out of a member's balance has in common. They are kept together, however they are paid. */
export const memberBill = (memberId: Id, totalAmount: string) => ({
  subject: `member ${memberId}`,
  amount: getDoubleByValueStr(totalAmount),
  merchantCode: loginInfo().merchantCode,
});
