import { askText, confirm, showAgreeDialog, showBottomDialog } from "#/common/widgets/comm_dialog";
import type { ShopOrderTakeout } from "#/model/shop/shop_order_takeout";
import type { ShopTakeoutBindDelivery } from "#/model/shop/shop_order_takeout_resp";
import { toast } from "#/overlay/toast";
import * as ShopOrderPresenter from "#/pages/shop/presenter/shop_order_presenter";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import { moveOrder } from "#/services/order/order_state";
import { orderPrint } from "#/services/print/shop_order_print_helper";
import { WAIT } from "#/utils/second_tap";
import type { RecordButtons } from "#/widgets/record_list/declaration";
import { type ActionName, getDeliveryTypeDetailsVal, getOrderStateVal, stateOf } from "./shop_order_helper";
import { ShopOrderRefundHelper } from "./shop_order_refund_helper";

/** What an order offers beside printing. null: no buttons at all. */
type Offer = { side?: ActionName; next?: ActionName } | null;

function byState(order: ShopOrderTakeout): Offer {
  const { side, next } = getOrderStateVal(order);
  return side ? { side, next } : null;
}

/** The four lists. */
export const STAGES: readonly { title: string; typeNum: number; offer: (order: ShopOrderTakeout) => Offer }[] = [
  { title: "进行中", typeNum: 3, offer: byState },
  { title: "售后中", typeNum: 5, offer: () => ({ next: "退款审批" }) },
  { title: "售后完", typeNum: 6, offer: () => ({}) },
  { title: "已完成", typeNum: 4, offer: () => ({ side: "退款" }) },
];

const step = (order: ShopOrderTakeout, what: string, send: () => Promise<boolean>, advice?: string) =>
  moveOrder({ order, read: () => ShopOrderPresenter.getOrder(order), stateOf, what, advice, send });

const refund = (order: ShopOrderTakeout) => Application.pushForResult(Routes.shopOrderRefundPage, { data: order });

let printed = { orderNo: "", until: 0 };

/** Nothing on screen tells that a tap has counted, and a second one would print everything twice. */
async function print(order: ShopOrderTakeout) {
  const orderNo = order.orderNo ?? "";
  if (orderNo === printed.orderNo && performance.now() < printed.until) return;
  await orderPrint(order);
  printed = { orderNo, until: performance.now() + WAIT };
}

async function receiveOrder(order: ShopOrderTakeout) {
  const advice = "小票没有打印。请核对订单，如已接单，请点“打印小票”。";
  const outcome = await step(order, "接单", () => ShopOrderPresenter.receiveOrder(order), advice);
  if (outcome === "done") void orderPrint(order);
  return outcome;
}

/** Cancelling is a refund of all that is left. */
async function cancelOrder(order: ShopOrderTakeout) {
  if (!(await confirm("确定取消订单？", { canCancel: false, danger: true }))) return null;
  const helper = new ShopOrderRefundHelper(order, { cancels: true });
  if (helper.orderGoods.length === 0) return void toast("订单没有商品，无法取消");
  await helper.send();
  return true; // also after a refusal the list is read anew
}

async function showCheckFetchCode(order: ShopOrderTakeout) {
  const code = await askText({
    title: "核销顾客取货码",
    placeholder: "请输入取货码",
    okButton: "确认",
    inputmode: "decimal",
    maxlength: 10,
    isCode: true,
    whenBlank: "取货码不能为空！",
    backKey: false,
  });
  return code === undefined ? null : step(order, "核销", () => ShopOrderPresenter.takeoutUpdateState(order, code));
}

async function decide(order: ShopOrderTakeout) {
  const isApproved = await showAgreeDialog({
    title: "退款审批",
    content: "同意本次退款申请吗？",
    cancelButton: "拒绝",
    okButton: "通过",
    canCancel: true,
  });
  if (isApproved === undefined) return null;
  return isApproved ? refund(order) : step(order, "审批", () => ShopOrderPresenter.takeoutRefundOrder(order));
}

/** The buttons of one visit to the order page, during which the delivery channels are fetched once. */
export function orderButtons() {
  let channels: ShopTakeoutBindDelivery[] = [];
  const takeOrder = (send: typeof ShopOrderPresenter.reReceiveOrder) => async (order: ShopOrderTakeout) => {
    const offered = channels.length ? channels : await ShopOrderPresenter.takeoutBindDelivery();
    if (!offered) return null;
    if (offered.length === 0) return void toast("暂无可用的配送方式");
    channels = offered;
    const names = offered.map(({ deliveryId }) => getDeliveryTypeDetailsVal(deliveryId));
    const channel = offered[(await showBottomDialog("请选择配送方式", names)) ?? -1];
    return channel && step(order, "呼叫配送", () => send(order, channel));
  };
  const actions: Record<ActionName, (order: ShopOrderTakeout) => unknown> = {
    取消订单: cancelOrder,
    核销: showCheckFetchCode,
    接单: receiveOrder,
    选择配送: takeOrder(ShopOrderPresenter.takeoutManualReceiving),
    取消配送: (order) => step(order, "取消配送", () => ShopOrderPresenter.takeoutCancelOrder(order)),
    重新配送: takeOrder(ShopOrderPresenter.reReceiveOrder),
    送达: (order) => step(order, "送达", () => ShopOrderPresenter.takeoutUpdateState(order)),
    退货: refund,
    退款: refund,
    退款审批: decide,
  };

  return (order: ShopOrderTakeout, typeNum: number | null): RecordButtons => {
    const offer = STAGES.find((stage) => stage.typeNum === typeNum)?.offer(order);
    if (!offer) return [];
    const { side, next } = offer;
    return [
      { label: "打印小票", run: () => print(order) },
      !!side && { label: side, look: side === "取消订单" ? "danger" : "second", run: () => actions[side](order) },
      !!next && { label: next, look: "main", run: () => actions[next](order) },
    ];
  };
}
