import { defineComponent } from "vue";
import { NumberField } from "#/common/widgets/number_field";
import { Picture } from "#/common/widgets/picture";
import { type DishFormState, LIMITS } from "./dish_form_state";
import css from "./purchase_limit.module.css";

const TITLES = { goodsLimitNum: "永久限购", goodsDayLimitNum: "每日限购" };

/** The purchase limits per guest: in total and per day. The tick marks are only visual; a number applies whether ticked or not. */
export const PurchaseLimit = defineComponent((props: { state: DishFormState }) => {
  const { state } = props;
  const typing = (on: boolean) => () => {
    state.isTypingLimit = on;
  };
  return () => (
    <div class={css.boxes} onFocusin={typing(true)} onFocusout={typing(false)}>
      {LIMITS.map((name) => {
        const limit = state.limits[name];
        const mark = () => {
          limit.marked = !limit.marked;
        };
        return (
          <div key={name} class={[css.box, limit.marked && css.marked]} onClick={mark}>
            <span class={css.count} onClick={(event) => event.stopPropagation()}>
              <NumberField
                aria-label={TITLES[name]}
                value={limit.shown}
                onChange={(value: number | null) => state.setLimit(name, value)}
              />
              件
            </span>
            <button type="button" class={css.title} aria-pressed={limit.marked}>
              {TITLES[name]}
            </button>
            <Picture name={limit.marked ? "ic_bottom_selected" : "ic_bottom_noselected"} size={18} class={css.mark} />
          </div>
        );
      })}
    </div>
  );
});
