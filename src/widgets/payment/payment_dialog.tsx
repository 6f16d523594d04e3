import { FlatButton } from "#/common/widgets/buttons";
import { confirm, showAgreeDialog } from "#/common/widgets/comm_dialog";
import { Spinner } from "#/overlay/spinner";
import { open } from "#/overlay/stack";
import { toast } from "#/overlay/toast";
import { collect, type Payment, type PayState } from "#/services/payment/payment_follower";
import css from "./payment_dialog.module.css";

/** Until the payment is settled, or somebody has no more time. */
function wait(isLost: boolean) {
  const dialog = open({
    look: "dialog",
    tapOutside: false,
    draw: () => (
      <div class={css.dialog}>
        <span class={css.spinner}>
          <Spinner size={40} />
        </span>
        <h2 class={css.title}>{isLost ? "正在查询支付结果" : "支付中"}</h2>
        <p class={css.text}>{isLost ? "没有收到付款的答复，请稍候" : "请顾客在手机上确认付款"}</p>
        <FlatButton class={css.leave} onClick={() => dialog.close()}>
          不再等待
        </FlatButton>
      </div>
    ),
  });
  return { left: dialog.result, end: () => dialog.close() };
}

const again = () =>
  confirm("上一笔收款没有收到结果，顾客可能已经付款。请先与顾客和订单列表核对，确定重新收款吗？", {
    title: "重新收款",
    okButton: "重新收款",
  });

/** Takes a payment, and tells the user how it stands at every moment. */
export async function collectPayment(payment: Payment): Promise<PayState> {
  const state = await collect(payment, { wait, again });
  if (state === "unpaid") toast("未支付", { centered: true });
  if (state === "failed") toast("支付失败", { centered: true });
  if (state === "unknown") {
    await showAgreeDialog({
      title: "支付结果未知",
      content: "没有收到支付结果，顾客可能已经付款。请先与顾客和订单列表核对，不要直接重复收款。",
      okButton: "知道了",
      cancelButton: null,
      canCancel: true,
    });
  }
  return state;
}
