import { Button } from "#/common/widgets/button";
import { confirm } from "#/common/widgets/comm_dialog";
import { DialogFrame, openDialog } from "#/common/widgets/dialog";
import { Spinner } from "#/overlay/spinner";
import { tellOutcome } from "#/overlay/toast";
import { showUnknown } from "#/services/lost_answer";
import { collect, type Payment, type PayState } from "#/services/payment/payment_follower";
import { holding } from "#/utils/guarded";
import { type Amount, moneyText } from "#/utils/money";
import css from "./payment_dialog.module.css";

const TEXTS = {
  /** Shown while waiting for the payer to confirm. */
  paying: "请顾客在手机上确认付款",
  unpaid: "未支付",
  failed: "支付失败",
  unknown: "没有收到支付结果，顾客可能已经付款。请先与顾客和订单列表核对，不要直接重复收款。",
};

/** Asked before paying again for a subject whose last payment has an unknown outcome. `amount` is what would be charged now. */
const askAgain = (amount: Amount) =>
  confirm(
    `上一笔收款没有收到结果，顾客可能已经付款。请先与顾客和订单列表核对，确定重新收款 ${moneyText(amount)} 吗？`,
    { title: "重新收款", okButton: "重新收款", danger: true },
  );

interface Telling {
  amount: Amount;
  texts?: Partial<typeof TEXTS>;
  /** Called when the "outcome unknown" dialog opens. `collectPayment` resolves only after that dialog has closed. */
  onUnknown?: () => void;
}

/**
 * Takes a payment and shows its progress and outcome, except for "paid" and "refused", which the caller must show. The caller
 * supplies the requests, and may override the polling delays and the `texts`.
 */
export async function collectPayment(payment: Payment & Telling): Promise<PayState> {
  const { amount } = payment;
  const texts = { ...TEXTS, ...payment.texts };
  let isSent = false; // an unknown outcome may also be that of an earlier payment
  const start: Payment["start"] = (sending) => {
    isSent = true;
    return payment.start(sending);
  };
  const state = await holding(() =>
    collect(
      { ...payment, start },
      {
        wait: (isLost) =>
          isLost ? wait("正在查询支付结果", "没有收到付款的答复，请稍候") : wait("支付中", texts.paying),
        again: () => askAgain(amount),
      },
    ),
  );
  if (state === "unpaid" || state === "failed") tellOutcome("failed", texts[state], amount);
  if (state === "unknown") {
    payment.onUnknown?.();
    await showUnknown("支付", `${isSent ? `本次支付 ${moneyText(amount)}，` : ""}${texts.unknown}`);
  }
  return state;
}

function wait(title: string, text: string) {
  const dialog = openDialog(
    (self) => {
      const buttons = () => (
        <Button look="second" onClick={() => self.close()}>
          不再等待
        </Button>
      );
      return () => (
        <DialogFrame title={title} v-slots={{ buttons }}>
          <p class={css.waiting}>
            <span class={css.spinner}>
              <Spinner size={28} />
            </span>
            {text}
          </p>
        </DialogFrame>
      );
    },
    { tapOutside: false },
  );
  return { left: dialog.result, end: () => dialog.close() };
}
