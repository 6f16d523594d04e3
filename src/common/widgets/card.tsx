import { defineComponent } from "vue";
import css from "./card.module.css";
import type { Context } from "./context";

/** A card holds buttons of its own and so can't be one, but the keyboard opens it like one. */
const KEYS = {
  tabindex: 0,
  onKeydown: ({ key, target, currentTarget }: KeyboardEvent) =>
    key === "Enter" && target === currentTarget && (target as HTMLElement).click(),
};

/**
 * A white card with page margins: a section of a detail page, or a row of a list. The title is drawn above it, with the "action"
 * slot on its right. Set `rows` if the content is a stack of rows with their own vertical padding, such as `DetailRows`.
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
          <div class={[css.body, props.rows && css.rows]} {...(props.onClick && !slots.action && KEYS)}>
            {slots.default?.()}
          </div>
        </Root>
      );
    },
);
