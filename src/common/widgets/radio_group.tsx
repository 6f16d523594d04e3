import { defineComponent } from "vue";
import css from "./radio_group.module.css";

/** A row of radio options, as plain text or `boxed`. It scrolls sideways if they do not fit. */
export const RadioGroup = defineComponent(
  <T,>(props: {
    items: readonly { title: string; obj: T }[];
    /** The index of the chosen one; -1 for none. */
    selected: number;
    onChange: (index: number, obj: T) => void;
    boxed?: boolean;
    /** Four to a row, in as many rows as it takes. */
    grid?: boolean;
  }) =>
    () => (
      <div class={[css.group, props.boxed && css.boxed, props.grid && css.grid]}>
        {props.items.map(({ title, obj }, i) => (
          <button
            key={i}
            type="button"
            class={css.option}
            aria-pressed={i === props.selected}
            onClick={() => props.onChange(i, obj)}
          >
            <span>{title}</span>
          </button>
        ))}
      </div>
    ),
);
