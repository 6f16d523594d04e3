import { SwipeCell } from "vant/es/swipe-cell";
import { defineComponent } from "vue";
import "vant/es/swipe-cell/style/index";
import { Button } from "./button";
import type { Context } from "./context";
import css from "./swipe_row.module.css";

export interface SwipeAction {
  label: string;
  /** It deletes or removes the row. */
  danger?: boolean;
  onClick: () => unknown;
}

/** A row that shows its actions when it is swiped to the left, and closes after one is tapped. Without actions it does not move. */
export const SwipeRow = defineComponent((props: { actions: SwipeAction[] }, { slots }: Context) => {
  const right = () => (
    <div class={css.actions}>
      {props.actions.map(({ label, danger, onClick }) => (
        <Button key={label} plain small class={danger && css.danger} onClick={onClick}>
          {label}
        </Button>
      ))}
    </div>
  );
  return () => (
    <SwipeCell disabled={props.actions.length === 0} v-slots={{ right }}>
      {slots.default?.()}
    </SwipeCell>
  );
});
