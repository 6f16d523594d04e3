import { defineComponent } from "vue";
import { Card } from "#/common/widgets/card";
import type { Context } from "#/common/widgets/context";
import { Picture } from "#/common/widgets/picture";
import { MISSING } from "./figures";
import css from "./report.module.css";

/** A section of a report. With `onOpen` the whole card can be tapped, and `note` is shown to the right of its title. */
export const ReportCard = defineComponent(
  (props: { title: string; note?: string; onOpen?: () => unknown }, { slots }: Context) => {
    // The button is for keyboards and screen readers. It needs no handler, since its click bubbles up to the card.
    const action = () => (
      <button type="button" class={css.more} aria-label={`查看${props.title}`}>
        {props.note}
        <Picture name="ic_arrow_right" size={16} />
      </button>
    );
    return () => (
      <Card title={props.title} onClick={props.onOpen} v-slots={props.onOpen && { action }}>
        {slots.default?.()}
      </Card>
    );
  },
);

/** The main figures at the top of a report, on the brand's green. */
export const Headline = defineComponent((_, { slots }: Context) => () => (
  <section class={css.headline}>{slots.default?.()}</section>
));

/** The placeholder for a chart or ranking without data: `text` if the response is empty, "--" if it is null (failed or pending). */
export const nothingIn = (answer: unknown, text = "暂无数据") => <p class={css.nothing}>{answer ? text : MISSING}</p>;
