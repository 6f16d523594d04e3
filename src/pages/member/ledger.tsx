import { defineComponent } from "vue";
import type { Context } from "#/common/widgets/context";
import css from "./ledger.module.css";
import shared from "./member.module.css";

/** A member's present total above the list of its changes. */
export const Ledger = defineComponent((props: { caption: string; total: string }, { slots }: Context) => () => (
  <div class={shared.column}>
    <p class={css.head}>
      {props.caption}
      <span class={css.total}>{props.total}</span>
    </p>
    <div class={[shared.rest, shared.spaced]}>{slots.default?.()}</div>
  </div>
));

interface RowProps {
  reason: string;
  time: string | null;
  /** With its sign. */
  change: string;
  onClick?: () => unknown;
}

export const LedgerRow = defineComponent((props: RowProps) => () => {
  const content = (
    <>
      <span>
        {props.reason}
        <time class={css.time}>{props.time}</time>
      </span>
      <span class={[css.change, props.change.startsWith("+") && css.gain]}>{props.change}</span>
    </>
  );
  return props.onClick ? (
    <button type="button" class={css.row} onClick={props.onClick}>
      {content}
    </button>
  ) : (
    <article class={css.row}>{content}</article>
  );
});
