import { defineComponent } from "vue";
import css from "./tab_bar.module.css";

/** Titles side by side, the current one underlined. What doesn't fit scrolls. */
export const TabBar = defineComponent(
  (props: { titles: readonly string[]; current: number; onChange: (index: number) => unknown }) => () => (
    <nav class={css.bar}>
      {props.titles.map((title, i) => (
        <button
          key={title}
          type="button"
          class={css.tab}
          aria-current={i === props.current}
          onClick={() => props.onChange(i)}
        >
          {title}
        </button>
      ))}
    </nav>
  ),
);
