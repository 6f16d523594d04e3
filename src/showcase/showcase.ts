import type { VNodeChild } from "vue";

/** One component, or a few that belong together, in the states that matter. */
export interface Exhibit {
  /** The component's name, by which it is found. */
  name: string;
  /** Draws its states; runs once, so that it can hold their values. */
  show: () => () => VNodeChild;
}
