import { defineComponent } from "vue";
import type { Context } from "#/common/widgets/context";
import { Money } from "#/common/widgets/money";
import { NetImage } from "#/common/widgets/net_image";
import type { Amount } from "#/utils/money";
import css from "./dish_item.module.css";

interface Props {
  image: string | null;
  name: string | null;
  /** The dish's name, for an SKU whose `name` says too little alone, such as "大碗". */
  dishName?: string | null;
  price: Amount;
  /** "plain" shows the price as it came. The default is two decimals. */
  format?: "plain";
  unit?: string;
  /** A label over the picture of a dish that cannot be ordered. */
  mark?: string;
  onClick?: () => unknown;
}
/**
 * A list row for a dish or one of its SKUs. The default slot is drawn after the price, the "end" slot at the right of the whole
 * row.
 */
export const DishItem = defineComponent((props: Props, { slots }: Context<"default" | "end">) => () => {
  const { image, name, dishName, price, format, unit, mark, onClick } = props;
  return (
    <div class={css.item} data-testid="dish">
      <span class={css.picture}>
        <NetImage src={image} size={60} />
        {mark && <span class={css.mark}>{mark}</span>}
      </span>
      <div class={css.text}>
        <p class={css.name}>{name}</p>
        {dishName && <p class={css.dish}>{dishName}</p>}
        <div class={css.figures}>
          <span class={css.price}>
            <Money value={price} format={format} absent="" />
            {unit && <span class={css.unit}>/{unit}</span>}
          </span>
          {slots.default?.()}
        </div>
      </div>
      {slots.end?.()}
      {onClick && <button type="button" class={css.cover} aria-label={name ?? ""} onClick={onClick} />}
    </div>
  );
});
