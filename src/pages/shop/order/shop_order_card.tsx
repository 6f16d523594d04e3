import { defineComponent, type VNodeChild } from "vue";
import { Money } from "#/common/widgets/money";
import { Tag } from "#/common/widgets/tag";
import textCss from "#/common/widgets/text.module.css";
import { getGoodsSpecVal, type ShopOrderGoods, type ShopOrderTakeout } from "#/model/shop/shop_order_takeout";
import { yMdHmsToDateStr } from "#/utils/date_util";
import type { Amount, MoneySign } from "#/utils/money";
import { isEmpty } from "#/utils/string_tool";
import css from "./shop_order.module.css";
import { getOrderStateVal, getPayStateVal } from "./shop_order_helper";

export const price = (value: Amount, sign: MoneySign = "¥ ") => <Money value={value} sign={sign} format="real" />;

/** A line's name, with its specification below. */
export const goodsName = ({ goodsName, spec }: ShopOrderGoods) => (
  <span class={css.name}>
    <strong>{goodsName}</strong>
    {!isEmpty(spec) && <small>{getGoodsSpecVal(spec)}</small>}
  </span>
);

const row = (label: string, value: VNodeChild) => (
  <p class={css.row}>
    <span>{label}</span>
    <span>{value}</span>
  </p>
);

/** All that a list tells of an order. `position` counts from 0. */
export const ShopOrderItem = defineComponent((props: { order: ShopOrderTakeout; position: number }) => () => {
  const { order } = props;
  const { name, tone, kind, due } = getOrderStateVal(order);
  const lines = order.orderMallGoodsList ?? [];
  return (
    <div class={css.order}>
      <header class={css.head}>
        <h2>#{props.position + 1}</h2>
        <Tag text={kind} />
        <Tag class={css.state} text={name} tone={tone} />
      </header>
      <p class={[css.row, css.due]}>
        <span>{due}</span>
        <span>
          {price(order.totalAmount, "¥")}
          {getPayStateVal(order)}
        </span>
      </p>
      <div class={css.block}>
        <p class={css.customer}>
          <strong>{order.receiveName}</strong>
          {order.receiveTel && <a href={`tel:${order.receiveTel}`}>{order.receiveTel}</a>}
        </p>
        <p>{order.receiveAddress}</p>
        <p class={isEmpty(order.orderRemark) ? textCss.quiet : css.remark}>
          订单备注：{isEmpty(order.orderRemark) ? "无" : order.orderRemark}
        </p>
      </div>
      <div class={css.block}>
        <strong>共 {lines.length} 件商品</strong>
        {lines.map((line, i) => (
          <p key={i} class={css.line}>
            {goodsName(line)}
            <span>×{line.goodsQuantity}</span>
            {price(line.goodsPrice)}
          </p>
        ))}
        {row("优惠金额", price(order.discountAmount, "-¥ "))}
        {row("包装费", price(order.packageFee))}
        {row("配送费", price(order.deliveryFeeAmount))}
        {row("实收金额", <strong class={css.received}>{price(order.receiptAmount)}</strong>)}
        {!!order.refundAmount && row("退款金额", price(order.refundAmount, "-¥ "))}
      </div>
      <div class={[css.block, textCss.quiet]}>
        {!isEmpty(order.operatorName) && row("核销人", order.operatorName)}
        {!isEmpty(order.operatorTime) && row("核销时间", order.operatorTime)}
        {row("订单编号", order.orderNo)}
        {row("订单时间", yMdHmsToDateStr(order.createTime))}
      </div>
    </div>
  );
});
