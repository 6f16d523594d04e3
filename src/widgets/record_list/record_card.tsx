import { defineComponent } from "vue";
import { Button } from "#/common/widgets/button";
import { Card } from "#/common/widgets/card";
import type { Context } from "#/common/widgets/context";
import { Tag } from "#/common/widgets/tag";
import type { CardHead, RecordButton, RecordButtons } from "./declaration";
import css from "./record_card.module.css";

interface Props {
  /** Without it, the card shows only its default slot. */
  head?: CardHead;
  buttons?: RecordButtons;
  onPress?: (button: RecordButton) => unknown;
  onClick?: () => unknown;
}

/** A record's card: number and state, label and value rows, amount and buttons. The "mark" slot is drawn beside the number. */
export const RecordCard = defineComponent((props: Props, { slots }: Context<"default" | "mark">) => () => {
  const { head } = props;
  const buttons = (props.buttons ?? []).filter((button): button is RecordButton => !!button);
  return (
    <Card onClick={props.onClick}>
      {head && (
        <>
          <header class={css.head}>
            <h2 class={css.no}>{head.no}</h2>
            {head.state && <Tag {...head.state} />}
            {slots.mark?.()}
          </header>
          <dl class={css.rows}>
            {head.rows.map(
              (row) =>
                row && (
                  <>
                    <dt>{row[0]}</dt>
                    <dd>{row[1]}</dd>
                  </>
                ),
            )}
          </dl>
        </>
      )}
      {slots.default?.()}
      {(head?.amount || buttons.length > 0) && (
        <footer class={css.foot}>
          {head?.amount && <span class={css.amount}>{head.amount}</span>}
          {buttons.length > 0 && (
            <span class={css.buttons} onClick={(event) => event.stopPropagation()}>
              {buttons.map((button) => (
                <Button
                  key={button.label}
                  small
                  disabled={button.disabled}
                  look={button.look ?? "second"}
                  onClick={() => props.onPress?.(button)}
                >
                  {button.label}
                </Button>
              ))}
            </span>
          )}
        </footer>
      )}
    </Card>
  );
});
