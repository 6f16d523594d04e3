import { defineComponent } from "vue";
import type { Context } from "./context";
import css from "./state_band.module.css";

/** The green header of a detail page: its state, a note below it, and the default slot on the right. */
export const StateBand = defineComponent((props: { text: string; note?: string }, { slots }: Context) => () => (
  <header class={css.band}>
    <div class={css.texts}>
      <h2 class={css.state}>{props.text}</h2>
      {props.note && <p>{props.note}</p>}
    </div>
    {slots.default?.()}
  </header>
));
