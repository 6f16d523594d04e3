import type { VNodeChild } from "vue";
import type { DetailRowList } from "#/common/widgets/detail_rows";
import { NetImage } from "#/common/widgets/net_image";
import { SheetFrame, showSheet } from "#/common/widgets/sheet";
import { Tag } from "#/common/widgets/tag";
import type { OrderGoods } from "#/model/entrust/entrust_order";
import { toast } from "#/overlay/toast";
import { getPayType } from "#/pages/entrust/helper/entrust_helper";
import { formatDateStr } from "#/utils/date_util";
import { isEmpty } from "#/utils/string_tool";
import type { RecordState } from "#/widgets/record_list/declaration";
import css from "./detail_parts.module.css";
import { amountFigure } from "./figures";

// What the cards and details of visits, orders and receipts are made of.

/** A text with a mark before it where `shown`: 老 for a returning customer, 调 for a visit with a receipt. */
export const marked = (mark: "老" | "调", shown: boolean, text: string | null) => (
  <span>
    {shown && <Tag class={css.mark} text={mark} tone="pending" />}
    {text}
  </span>
);

/** The top of a card: its number and state, and a time below them. */
export const cardHead = (no: VNodeChild, state?: RecordState, time?: string | null) => (
  <header class={css.cardHead}>
    <div class={css.line}>
      <h2 class={css.no}>{no}</h2>
      {state && <Tag {...state} />}
    </div>
    {time && <p class={css.small}>{time}</p>}
  </header>
);

/** A line of a card with a text at each end. */
export const cardLine = (left: VNodeChild, right?: VNodeChild) => (
  <p class={[css.line, css.wraps]}>
    <span>{left}</span>
    <span class={css.right}>{right}</span>
  </p>
);

/** A line of a card that stands out on a pale ground. */
export const cardNote = (text: string) => <p class={css.note}>{text}</p>;

/** An amount as the backend wrote it. */
export const sentAmount = (text: string | null) => `¥ ${text ?? "--"}`;

interface Line {
  name: string | null;
  price: string | null;
  barcode: string | null;
  quantity: string | null;
}

export const goodsLine = ({ name, price, barcode, quantity }: Line) => (
  <div class={css.goods}>
    <NetImage src={null} size={48} />
    <div class={css.goodsTexts}>
      <p class={css.line}>
        <span class={css.name}>{name}</span>
        <span class={css.fixed}>{sentAmount(price)}</span>
      </p>
      <p class={[css.line, css.small]}>
        <span class={css.name}>商品条码：{barcode}</span>
        <span class={css.fixed}>x {quantity ?? "--"}</span>
      </p>
    </div>
  </div>
);

export const orderGoodsLine = ({ goodsName, price, barcode, quantity }: OrderGoods) =>
  goodsLine({ name: goodsName, price: amountFigure(price), barcode, quantity });

export const amountRows = (
  total: string | null,
  discount: string | null,
  received: string | null,
  channel: string | null,
): DetailRowList => [
  { label: "商品总价", value: sentAmount(total) },
  { label: "优惠金额", value: sentAmount(discount) },
  {
    label: "实收金额",
    value: (
      <>
        <p class={css.received}>{sentAmount(received)}</p>
        <p class={css.small}>{getPayType(channel)}</p>
      </>
    ),
  },
];

export const timeRows = (order: {
  createTime: string | null;
  payTime: string | null;
  outTradeNo: string | null;
}): DetailRowList => [
  { label: "创建时间：", value: formatDateStr(order.createTime) },
  !isEmpty(order.payTime) && { label: "付款时间：", value: formatDateStr(order.payTime) },
  { label: "订单编号：", value: order.outTradeNo },
];

/** The sheet 操作记录: some lines and a time for each operation. */
export async function showOperationRecords(records: { lines: string[]; time: string | null }[] = []) {
  if (records.length === 0) return void toast("暂无记录");
  await showSheet(() => () => (
    <SheetFrame title="操作记录" padded>
      {records.map(({ lines, time }, i) => (
        <div key={i} class={css.operation}>
          {lines.map((line) => (
            <p>{line}</p>
          ))}
          <p class={css.small}>{time}</p>
        </div>
      ))}
    </SheetFrame>
  ));
}
