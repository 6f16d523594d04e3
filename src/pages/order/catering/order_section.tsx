import { defineComponent } from "vue";
import { Card } from "#/common/widgets/card";
import { DetailCard } from "#/common/widgets/detail_rows";
import { Money } from "#/common/widgets/money";
import { NetImage } from "#/common/widgets/net_image";
import type { OrderGoods } from "#/model/catering_order/restaurant_order";
import css from "./order_section.module.css";
import { choicesOf, type Section } from "./order_sections";

const goodsLine = (line: OrderGoods, i: number) => (
  <li key={i} class={css.goods}>
    <NetImage src={line.goodsImg} size={45} />
    <div class={css.dish}>
      <p class={css.name}>
        <strong>{line.goodsName}</strong>
        <span>x{line.goodsCnt}</span>
        <Money class={css.amount} value={line.goodsTotalAmt} absent="" />
      </p>
      {choicesOf(line).map((text) => (
        <p key={text} class={css.choice}>
          {text}
        </p>
      ))}
    </div>
  </li>
);

/** One card of an order's page. */
export const OrderSection = defineComponent((props: { section: Section }) => () => {
  const { caption, rows = [], goods } = props.section;
  return goods ? (
    <Card rows title={caption}>
      <ul>{goods.map(goodsLine)}</ul>
    </Card>
  ) : (
    <DetailCard title={caption} rows={rows} />
  );
});
