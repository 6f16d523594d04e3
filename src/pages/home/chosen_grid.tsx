import { defineComponent } from "vue";
import { DragList } from "#/common/widgets/drag_list";
import { Picture } from "#/common/widgets/picture";
import css from "./chosen_grid.module.css";
import type { ShownState } from "./shown_state";

/** The grid of chosen items in a home editor. A card dropped on another swaps places with it. */
export const ChosenGrid = defineComponent(
  (props: {
    title: string;
    /** How cards are moved. */
    hint: string;
    state: ShownState;
    nameOf: (key: string) => string;
    /** Milliseconds that a card is held until it can be dragged. */
    hold?: number;
    /** Cards can be taken out. */
    removable?: boolean;
  }) => {
    const card = (key: string) => (
      <div class={css.card}>
        {props.nameOf(key)}
        {props.removable && (
          <button
            type="button"
            class={css.remove}
            aria-label={`移除${props.nameOf(key)}`}
            onClick={() => props.state.remove(key)}
          >
            <Picture name="ic_red_del" size={18} />
          </button>
        )}
      </div>
    );
    return () => (
      <div class={css.chosen}>
        <h2 class={css.title}>
          {props.title}
          <small>{props.hint}</small>
        </h2>
        <DragList
          class={css.grid}
          keys={props.state.list}
          item={card}
          onSort={(keys: string[]) => props.state.sort(keys)}
          exchange
          hold={props.hold}
        />
      </div>
    );
  },
);
