import { defineComponent } from "vue";
import type { Context } from "#/common/widgets/context";
import { Tag } from "#/common/widgets/tag";
import css from "./amount_line.module.css";
import type { RecordState } from "./declaration";

/** The content of a transaction's card: the time on the left, the amount (the slot) and the state on the right. */
export const AmountLine = defineComponent(
  (props: { time: string | null; note?: string | null; state?: RecordState }, { slots }: Context) =>
    () => (
      <div class={css.line}>
        <p>{props.time}</p>
        <p class={css.amount}>{slots.default?.()}</p>
        <p class={css.note}>{props.note}</p>
        <p class={css.state}>{props.state?.text && <Tag {...props.state} />}</p>
      </div>
    ),
);
