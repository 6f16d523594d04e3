import type { FunctionalComponent } from "vue";
import css from "./bottom_bar.module.css";

/**
 * What can be done on a page or sheet, below its content: buttons of equal width with the main one last, and whatever else stands
 * beside them, such as a total.
 */
export const BottomBar: FunctionalComponent = (_, { slots }) => <footer class={css.bar}>{slots.default?.()}</footer>;
