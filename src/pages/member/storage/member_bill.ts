import { ref, watch } from "vue";
import { loginInfo } from "#/global";
import type { Id } from "#/model/record";
import { getDoubleByValueStr } from "#/utils/num_util";

const latePayments = ref(0);

/** For a page that shows a balance, during its setup: a payment may be confirmed long after its own page has been left. */
export const onLatePayment = (reload: () => unknown) => watch(latePayments, () => void reload());

/**
 * The fields shared by all payments into or out of a member's balance. They have one subject, so an unsettled one is looked up
 * before the next, whatever the pay method.
 */
export const memberBill = (memberId: Id, totalAmount: string) => ({
  subject: `member ${memberId}`,
  amount: getDoubleByValueStr(totalAmount),
  merchantCode: loginInfo().merchantCode,
  onPaidLater: () => latePayments.value++,
});
