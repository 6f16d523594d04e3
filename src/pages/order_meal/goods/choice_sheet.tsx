import { defineComponent } from "vue";
import { RaisedButton } from "#/common/widgets/buttons";
import type { Context } from "#/common/widgets/context";
import { RemarkColumn } from "#/common/widgets/form_rows";
import { NetImage } from "#/common/widgets/net_image";
import { Picture } from "#/common/widgets/picture";
import type { GoodsModel } from "#/model/dish/dish_goods_resp";
import { tidy } from "#/utils/num_util";
import css from "./choice_sheet.module.css";

/** What a sheet holds on which a dish is made up before it goes into the cart. */
export interface Choice {
  goods: GoodsModel;
  /** What is chosen. */
  specText: string;
  /** The price of one portion. */
  salePrice: number;
  count: number;
  remark: string;
}

/** The dish at the top, the choices, and the price on the button at the end. */
export const ChoiceSheet = defineComponent(
  (props: { choice: Choice; onClose: () => void; onConfirm: () => void }, { slots }: Context) => {
    const { choice } = props;
    return () => (
      <div class={css.sheet}>
        <header class={css.header}>
          <NetImage src={choice.goods.image} size={60} />
          <div class={css.dish}>
            <h2 class={css.name}>{choice.goods.goodsName}</h2>
            <p class={css.chosen}>{choice.specText.replace(/^\//, "")}</p>
          </div>
          <button type="button" class={css.close} aria-label="关闭" onClick={props.onClose}>
            <Picture name="ic_close" size={22} />
          </button>
        </header>
        <div class={css.choices}>
          {slots.default?.()}
          <ChoiceSection title="备注">
            <RemarkColumn
              class={css.remark}
              value={choice.remark}
              onInput={(text) => {
                choice.remark = text;
              }}
            />
          </ChoiceSection>
        </div>
        <footer class={css.footer}>
          <RaisedButton class={css.confirm} onClick={props.onConfirm}>
            ￥{tidy(choice.salePrice * choice.count)} 选好了
          </RaisedButton>
        </footer>
      </div>
    );
  },
);

export const ChoiceSection = defineComponent((props: { title: string }, { slots }: Context) => () => (
  <section aria-label={props.title}>
    <h3 class={css.title}>{props.title}</h3>
    {slots.default?.()}
  </section>
));

/** One line of a choice: what it is about, and the control for it. */
export const ChoiceRow = defineComponent((props: { title: string; price?: number }, { slots }: Context) => () => (
  // biome-ignore lint/a11y/useSemanticElements: a fieldset cannot be laid out as a row everywhere
  <div class={css.row} role="group" aria-label={props.title}>
    <span class={css.rowTitle}>{props.title}</span>
    {props.price !== undefined && <span class={css.price}>￥{props.price}</span>}
    {slots.default?.()}
  </div>
));

/** Exactly one of several. */
export const Chips = defineComponent(
  (props: { title: string; labels: string[]; selected: number; onSelect: (index: number) => void }) => () => (
    <ChoiceSection title={props.title}>
      <div class={css.chips}>
        {props.labels.map((label, i) => (
          <button
            key={i}
            type="button"
            class={[css.chip, label.length >= 7 && css.long]}
            aria-pressed={i === props.selected}
            onClick={() => props.onSelect(i)}
          >
            {label}
          </button>
        ))}
      </div>
    </ChoiceSection>
  ),
);
