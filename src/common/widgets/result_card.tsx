import { defineComponent } from "vue";
import type { PictureName } from "#/resource/pictures";
import type { Context } from "./context";
import { Picture } from "./picture";
import css from "./result_card.module.css";

/** The outcome of an action on a page of its own. Below the mark and the title come the screen's figures, rows and buttons. */
export const ResultCard = defineComponent((props: { title: string; failed?: boolean }, { slots }: Context) => () => (
  <section class={css.card}>
    <Picture
      name={props.failed ? "ic_result_fail" : "ic_result_success"}
      size={64}
      class={props.failed ? css.failed : css.done}
    />
    <h2 class={css.title}>{props.title}</h2>
    {slots.default?.()}
  </section>
));

/** Facts on a result card, under a title of their own. */
export const ResultRows = defineComponent((props: { title: string }, { slots }: Context) => () => (
  <div class={css.rows}>
    <p class={css.quiet}>{props.title}</p>
    {slots.default?.()}
  </div>
));

export const ResultRow = defineComponent((props: { picture: PictureName; title: string; text: string }) => () => (
  <p class={css.row}>
    <Picture name={props.picture} size={28} />
    <span>
      {props.title}
      <small>{props.text}</small>
    </span>
  </p>
));
