import { defineComponent } from "vue";
import css from "./spinner.module.css";

const DOTS = Array.from({ length: 8 }, (_, i) => i);

/** A ring of dots that light up in turn, in the colour of the text around it. */
export const Spinner = defineComponent((props: { size: number }) => () => (
  <svg class={css.spinner} width={props.size} height={props.size} viewBox="0 0 24 24" aria-hidden="true">
    {DOTS.map((i) => (
      <circle
        cx={12 + 9 * Math.cos((i * Math.PI) / 4)}
        cy={12 + 9 * Math.sin((i * Math.PI) / 4)}
        r={2.2}
        fill="currentColor"
        opacity={(i + 1) / DOTS.length}
      />
    ))}
  </svg>
));
