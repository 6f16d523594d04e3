import { defineComponent } from "vue";
import { bind } from "#/common/form";
import { Button } from "#/common/widgets/button";
import type { Context } from "#/common/widgets/context";
import { RemarkColumn } from "#/common/widgets/form_rows";
import { Money } from "#/common/widgets/money";
import { NetImage } from "#/common/widgets/net_image";
import { SheetFrame } from "#/common/widgets/sheet";
import type { GoodsModel } from "#/model/dish/dish_goods_resp";
import { moneyText } from "#/utils/money";
import { tidy } from "#/utils/num_util";
import css from "./choice_sheet.module.css";

/** The choices for a dish, before it goes into the cart. */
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
export const ChoiceSheet = defineComponent((props: { choice: Choice; onConfirm: () => void }, { slots }: Context) => {
  const { choice } = props;
  const picture = () => <NetImage src={choice.goods.image} size={60} />;
  const bottom = () => (
    <Button onClick={props.onConfirm}>
      {moneyText(tidy(choice.salePrice * choice.count), { format: "plain" })} 选好了
    </Button>
  );
  return () => (
    <SheetFrame
      title={choice.goods.goodsName ?? ""}
      subTitle={choice.specText.replace(/^\//, "")}
      tall
      padded
      v-slots={{ picture, bottom }}
    >
      {slots.default?.()}
      <ChoiceSection title="备注">
        <RemarkColumn class={css.remark} {...bind(choice, "remark")} />
      </ChoiceSection>
    </SheetFrame>
  );
});

export const ChoiceSection = defineComponent((props: { title: string }, { slots }: Context) => () => (
  <section aria-label={props.title}>
    <h3 class={css.title}>{props.title}</h3>
    {slots.default?.()}
  </section>
));

/** A title, its price if it has one, and a stepper in the slot. */
export const CountRow = defineComponent((props: { title: string; price?: number }, { slots }: Context) => () => (
  // biome-ignore lint/a11y/useSemanticElements: a fieldset cannot be laid out as a row everywhere
  <div class={css.row} role="group" aria-label={props.title}>
    <span class={css.rowTitle}>{props.title}</span>
    {props.price !== undefined && <Money class={css.price} value={props.price} format="plain" />}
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
