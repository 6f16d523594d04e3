import { defineComponent, ref, watch } from "vue";
import css from "./tab_bar.module.css";

/** Titles side by side, the current one underlined. What doesn't fit scrolls. */
export const TabBar = defineComponent(
  (props: { titles: readonly string[]; current: number; onChange: (index: number) => unknown }) => {
    const bar = ref<HTMLElement>();
    // Centre the new current tab, which also reveals the tabs beside it.
    const centre = (index: number) => {
      const tab = bar.value?.children[index]?.getBoundingClientRect();
      if (!bar.value || !tab) return;
      const { left, width } = bar.value.getBoundingClientRect();
      bar.value.scrollBy({ left: tab.left - left - (width - tab.width) / 2, behavior: "smooth" });
    };
    watch(() => props.current, centre, { flush: "post" });
    return () => (
      <nav ref={bar} class={css.bar} aria-label="标签">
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
    );
  },
);
