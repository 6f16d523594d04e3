import type { FunctionalComponent } from "vue";
import css from "./bottom_bar.module.css";

/** What can be done on a page, below its content: buttons of equal width, and whatever else stands beside them. */
export const BottomBar: FunctionalComponent = (_, { slots }) => <footer class={css.bar}>{slots.default?.()}</footer>;
