import { defineComponent } from "vue";
import css from "./dish_text.module.css";

interface Props {
  name: string | null;
  isPacked?: boolean;
  chosen?: string | null;
  /** The chosen attributes with their names. */
  attributes?: string | null;
  remark?: string | null;
}

/** The text beside an ordered dish's picture: its name, whether it is packed, the chosen options and the remark. */
export const DishText = defineComponent((props: Props) => () => {
  const { name, isPacked, chosen, attributes, remark } = props;
  return (
    <>
      <h2 class={css.name}>
        {isPacked && <span class={css.packed}>包</span>}
        {name}
      </h2>
      {chosen && <p class={css.small}>{chosen}</p>}
      {attributes && <p class={css.small}>{attributes}</p>}
      {remark && <p class={css.small}>备注：{remark}</p>}
    </>
  );
});
