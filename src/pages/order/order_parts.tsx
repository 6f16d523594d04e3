import type { VNodeChild } from "vue";
import { confirm } from "#/common/widgets/comm_dialog";
import { Money } from "#/common/widgets/money";
import { NetImage } from "#/common/widgets/net_image";
import type { OrderDetailResp } from "#/model/retail_order/order_detail_resp";
import type { OrderGoods } from "#/model/retail_order/order_goods";
import { getFormatPayTime } from "#/services/pay_util";
import { printReceipt, printRefundReceipt } from "#/services/print/print_util";
import type { Amount, MoneySign } from "#/utils/money";
import { getDoubleByValueStr } from "#/utils/num_util";
import css from "./order.module.css";

// What the details of an order and of a refund have in common.

/** A refund's amounts come negative, and are shown without their minus. */
export const unsigned = (amount: Amount, sign: MoneySign = "¥ "): VNodeChild => (
  <Money value={Math.abs(amount ?? 0)} format="real" sign={sign} />
);

const countOf = (line: OrderGoods) =>
  line.isWeighed
    ? `kg ${Math.abs(getDoubleByValueStr(line.goodsWeight)).toFixed(2)}`
    : `x ${Math.abs(line.quantity ?? 0)}`;

export const goodsLines = (lines: OrderGoods[]) => (
  <ul>
    {lines.map((line, i) => (
      <li key={i} class={css.line}>
        <NetImage src={null} size={32} />
        <div class={css.goods}>
          {line.goodsName}
          <small>商品条码：{line.goodsId}</small>
        </div>
        <div class={css.figures}>
          {unsigned(line.getReceiptAmount())}
          <small>{countOf(line)}</small>
        </div>
      </li>
    ))}
  </ul>
);

/** Asks, then prints the receipt of a payment or a refund once more. */
export async function reprint(order: OrderDetailResp, isRefund: boolean) {
  if (!(await confirm("", { title: "是否打印该订单？", okButton: "确认" }))) return;
  const head = [order.receiptAmount ?? 0, order.payType ?? "", order.outTradeNo ?? ""] as const;
  const details = {
    json: order.toPrintJson(),
    orderGoodsList: order.orderGoods,
    payTime: getFormatPayTime(order.payTime),
    remark: order.orderRemark,
  };
  if (isRefund) printRefundReceipt(...head, order.relatedNo, details);
  else printReceipt(...head, { ...details, refundAmount: order.refundAmount, reprint: true });
}
