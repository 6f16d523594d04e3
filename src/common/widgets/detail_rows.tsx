import { defineComponent, type VNodeChild } from "vue";
import type { Amount } from "#/utils/money";
import { AutoText } from "./auto_text";
import { Card } from "./card";
import type { Context } from "./context";
import css from "./detail_rows.module.css";
import { Money } from "./money";

/** One line of a detail page. The value is a text, or a view such as a `Tag`; an absent one leaves the line blank. */
export interface DetailRow {
  label: string;
  value: VNodeChild;
  /** The value is a phone number, which a tap dials. */
  dials?: boolean;
}
/** Rows that are false or null are skipped, so they can be conditional: `isPaid && { label, value }`. */
export type DetailRowList = readonly (DetailRow | false | null | undefined)[];

const LONG_NUMBER = /^\w{16,}$/;

function drawValue({ value, dials }: DetailRow) {
  if (typeof value !== "string" || value === "") return value;
  if (dials) return <a href={`tel:${value}`}>{value}</a>;
  // An order number shrinks to stay on one line.
  return LONG_NUMBER.test(value) ? <AutoText key={value} text={value} size={14} minSize={10} /> : value;
}

/** Labels at the left, their values at the right. */
export const DetailRows = defineComponent((props: { rows: DetailRowList }) => () => (
  <dl class={css.rows}>
    {props.rows.map(
      (row, i) =>
        row && (
          <div key={i} class={css.row}>
            <dt>{row.label}</dt>
            <dd>{drawValue(row)}</dd>
          </div>
        ),
    )}
  </dl>
));

/** The usual section of a detail page: a card of label and value rows. */
export const DetailCard = defineComponent(
  (props: { title?: string; rows: DetailRowList }, { slots }: Context<"action">) =>
    () => (
      <Card rows title={props.title} v-slots={{ action: slots.action }}>
        <DetailRows rows={props.rows} />
      </Card>
    ),
);

/** The header of a detail page: a caption above the main figure. `before` is the amount before discounts, shown struck through. */
export const DetailHead = defineComponent((props: { caption: string; before?: Amount }, { slots }: Context) => () => (
  <header class={css.head}>
    <p>{props.caption}</p>
    <p class={css.figure}>
      {slots.default?.()}
      {props.before != null && <Money struck class={css.before} value={props.before} />}
    </p>
  </header>
));
