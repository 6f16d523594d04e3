import { defineComponent } from "vue";
import { AutoText } from "#/common/widgets/auto_text";
import { NetImage } from "#/common/widgets/net_image";
import type { OrderGoods } from "#/model/catering_order/restaurant_order";
import css from "./order_section.module.css";
import { choicesOf, type Section } from "./order_sections";

const GoodsLine = defineComponent((props: { line: OrderGoods }) => () => {
  const { line } = props;
  return (
    <li class={css.goods}>
      <NetImage src={line.goodsImg} size={45} />
      <div class={css.dish}>
        <p class={css.name}>
          <strong>{line.goodsName}</strong>
          <span>x{line.goodsCnt}</span>
          <span class={css.amount}>￥{line.goodsTotalAmt?.toFixed(2)}</span>
        </p>
        {choicesOf(line).map((text) => (
          <p key={text} class={css.choice}>
            {text}
          </p>
        ))}
      </div>
    </li>
  );
});

/** One card of an order's page, under its caption. */
export const OrderSection = defineComponent((props: { section: Section }) => () => {
  const { caption, rows, goods } = props.section;
  return (
    <section class={css.section}>
      {caption && <h2 class={css.caption}>{caption}</h2>}
      {rows && (
        <dl class={css.card}>
          {rows.map(({ label, value, dials }, i) => (
            <div key={i} class={css.row}>
              <dt>{label}</dt>
              <dd>
                {dials ? (
                  <a href={`tel:${value}`}>{value}</a>
                ) : isNumber(value) ? (
                  <AutoText text={value} size={14} minSize={10} />
                ) : (
                  value
                )}
              </dd>
            </div>
          ))}
        </dl>
      )}
      {goods && (
        <ul class={css.card}>
          {goods.map((line, i) => (
            <GoodsLine key={String(line.orderGoodsId ?? i)} line={line} />
          ))}
        </ul>
      )}
    </section>
  );
});

/** A long number stays on its line. */
const isNumber = (value: string) => /^\w{16,}$/.test(value);
