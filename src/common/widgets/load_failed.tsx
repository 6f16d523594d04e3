import { defineComponent } from "vue";
import { ButtonTips } from "./button_tips";
import css from "./load_failed.module.css";

/** In the place of a form whose record did not arrive: there is nothing to change, and nothing that could be saved over it. */
export const LoadFailed = defineComponent((props: { what: string; onRetry: () => unknown }) => () => (
  <div class={css.failed}>
    <p>{props.what}未能加载</p>
    <ButtonTips outlined title="重试" onClick={props.onRetry} />
  </div>
));
