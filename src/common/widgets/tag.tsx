import { defineComponent } from "vue";
import css from "./tag.module.css";

/** pending: someone has to act. done: it went well. closed: cancelled, expired or switched off. info: under way. danger: it failed. */
export type Tone = "pending" | "done" | "closed" | "info" | "danger";

/** A record's state as a chip. Without a tone it is a small grey label for a plain fact, such as how an order was paid. */
export const Tag = defineComponent(
  (props: { text: string; tone?: Tone }) => () =>
    props.text !== "" && <span class={[css.tag, props.tone && [css.state, css[props.tone]]]}>{props.text}</span>,
);
