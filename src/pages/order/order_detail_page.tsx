import { Loaded } from "#/common/loaded";
import { AutoText } from "#/common/widgets/auto_text";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { Card } from "#/common/widgets/card";
import { DetailCard, DetailHead, DetailRows } from "#/common/widgets/detail_rows";
import { LoadedView } from "#/common/widgets/loaded_view";
import { Money } from "#/common/widgets/money";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import type { OrderDetailResp } from "#/model/retail_order/order_detail_resp";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import type { RetailOrderParams } from "#/router/routes/retail_order";
import { getFormatPayTime, getOrderStatus, getPayTypeName } from "#/services/pay_util";
import css from "./order.module.css";
import { goodsLines, reprint, unsigned } from "./order_parts";
import { getOrder } from "./order_presenter";

/** Leads from a refund to its order, and from a refunded order to its refund. */
function relatedCard(order: OrderDetailResp) {
  const open = () => Application.push(Routes.orderDetail, { outTradeNo: order.relatedNo });
  const link = (label: string, value: unknown) => (
    <Card rows>
      <button type="button" class={css.link} onClick={open}>
        {label}
        <span>{value}</span>
        <Picture name="ic_mini_arrow_right" size={16} />
      </button>
    </Card>
  );
  if (!order.relatedNo) return null;
  return [
    order.isRefundOrder() && link("原收款单号：", <AutoText text={order.relatedNo} minSize={10} />),
    order.hasInRefundStatus() && link("订单已退款金额", <Money value={order.refundAmount} format="real" sign="¥ " />),
  ];
}

function peopleCard({ memberName, mobile, operatorName }: OrderDetailResp) {
  const buyer = (
    <>
      {memberName}
      {mobile && (
        <a class={css.call} href={`tel:${mobile}`}>
          <Picture name="ic_phone" size={14} />
          拨打电话
        </a>
      )}
    </>
  );
  return (
    <DetailCard
      rows={[!!memberName && { label: "买家：", value: buyer }, { label: "收银员：", value: operatorName }]}
    />
  );
}

function goodsCard(order: OrderDetailResp, source: string) {
  const isRefund = order.isRefundOrder();
  const lines = order.orderGoods ?? [];
  const paid = (
    <span class={css.figures}>
      <strong class={css.paid}>{unsigned(order.receiptAmount)}</strong>
      <small>{`${getPayTypeName(order.payType)}${isRefund ? "退款" : "支付"}`}</small>
    </span>
  );
  return (
    <Card rows title={source}>
      {goodsLines(lines)}
      <DetailRows
        rows={[
          { label: lines.length > 0 ? "商品总价" : "订单总价", value: unsigned(order.totalAmount) },
          { label: isRefund ? "退款金额" : "订单金额", value: unsigned(order.totalAmount) },
          { label: "优惠金额", value: unsigned(order.discountAmount) },
          { label: "实付金额", value: paid },
        ]}
      />
    </Card>
  );
}

function factsCard(order: OrderDetailResp, source: string) {
  const isRefund = order.isRefundOrder();
  return (
    <DetailCard
      rows={[
        { label: isRefund ? "退款时间：" : "付款时间：", value: getFormatPayTime(order.payTime) },
        { label: isRefund ? "退款方式：" : "付款方式：", value: getPayTypeName(order.payType) },
        { label: "订单来源：", value: source },
        { label: "订单编号：", value: order.outTradeNo },
        !!order.outTransactionId && { label: "第三方订单号：", value: order.outTransactionId },
      ]}
    />
  );
}

/** A pay order or a refund order. */
export const OrderDetailPage = page<RetailOrderParams>("OrderDetailPage", (params, self) => {
  const source = params.orderSource ?? "";
  const detail = new Loaded(() => getOrder(params));
  void detail.load();

  const refund = async (orderDetail: OrderDetailResp) => {
    await Application.pushForResult(Routes.orderRefund, { orderDetail });
    if (self.isOpen) void detail.reload(); // also without a result: a refund's outcome may have stayed unknown
  };

  /** What the state above it speaks of: of a refunded order, only a part may have gone back. A refund's own amount is its receipt. */
  const amountOf = (order: OrderDetailResp) =>
    (!order.isRefundOrder() && order.hasInRefundStatus() && order.refundAmount) || order.receiptAmount;

  const draw = (order: OrderDetailResp) => (
    <>
      <DetailHead caption={getOrderStatus(order.isRefundOrder(), order.orderStatus)}>
        {unsigned(amountOf(order), "¥")}
      </DetailHead>
      {relatedCard(order)}
      {peopleCard(order)}
      {goodsCard(order, source)}
      {factsCard(order, source)}
    </>
  );
  const actions = () => (
    <Button plain disabled={!detail.value} onClick={() => reprint(detail.value!, detail.value!.isRefundOrder())}>
      打印小票
    </Button>
  );
  const bottom = () => {
    const order = detail.value;
    if (!order || order.isRefundOrder() || order.hasInRefundStatus()) return null;
    return (
      <BottomBar>
        <Button look="second" onClick={() => refund(order)}>
          主动退款
        </Button>
      </BottomBar>
    );
  };
  return () => (
    <PageFrame title={detail.value?.isRefundOrder() ? "退款订单详情" : "订单详情"} v-slots={{ actions, bottom }}>
      <LoadedView loaded={detail} what="订单" draw={draw} />
    </PageFrame>
  );
});
