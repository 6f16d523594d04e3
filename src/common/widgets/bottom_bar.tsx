import type { FunctionalComponent } from "vue";
import css from "./bottom_bar.module.css";

/** The action bar below a page's or sheet's content: buttons of equal width, the main one last, and extras such as a total. */
export const BottomBar: FunctionalComponent = (_, { slots }) => <footer class={css.bar}>{slots.default?.()}</footer>;
