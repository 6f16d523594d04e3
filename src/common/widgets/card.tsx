import { defineComponent } from "vue";
import css from "./card.module.css";
import type { Context } from "./context";

/**
 * A white card with the margins of a page: one section of a detail page, or one row of a list. The title stands above it, with
 * "action" at its right end. Use `rows` where the content is a stack of rows with their own vertical padding, such as `DetailRows`.
 */
export const Card = defineComponent(
  (props: { title?: string; rows?: boolean; onClick?: () => unknown }, { slots }: Context<"default" | "action">) =>
    () => {
      const Root = props.title || props.rows ? "section" : "article";
      return (
        <Root class={[css.card, props.onClick && css.opens]} onClick={props.onClick}>
          {(props.title || slots.action) && (
            <header class={css.head}>
              <h2>{props.title}</h2>
              {slots.action?.()}
            </header>
          )}
          <div class={[css.body, props.rows && css.rows]}>{slots.default?.()}</div>
        </Root>
      );
    },
);
