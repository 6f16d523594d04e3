import { defineComponent } from "vue";
import { Picture } from "#/common/widgets/picture";
import { SwipeRow } from "#/common/widgets/swipe_row";
import { VirtualRows } from "#/common/widgets/virtual_rows";
import type { Counting } from "./goods_source";
import { editLine, mayRemove } from "./line_actions";
import css from "./stock.module.css";

interface LinesProps<L extends object> {
  counting: Counting<L>;
  /** A tap opens a line, and a swipe removes it. */
  editable?: boolean;
  /** Removes a line whose count was set to 0 on its edit page. */
  dropsZero?: boolean;
}

/** One line of a document. */
export const GoodsLine = defineComponent(<L extends object>(props: LinesProps<L> & { line: L }) => {
  const open = () => editLine(props.counting, props.line, props.dropsZero);
  const remove = async () => {
    const { counting, line } = props;
    if (await mayRemove(counting, "swipe")) counting.cart.deleteGoods(line);
  };
  return () => {
    const cells = props.counting.columns.cells(props.line).map(([top, below], i) => (
      <span key={i} class={css.cell}>
        {top}
        <small>{below}</small>
      </span>
    ));
    if (!props.editable) return <div class={css.line}>{cells}</div>;
    return (
      <SwipeRow actions={[{ label: "移除", danger: true, onClick: remove }]}>
        <button type="button" class={css.line} onClick={open}>
          {cells}
          <Picture name="ic_mini_arrow_right" size={16} class={css.arrow} />
        </button>
      </SwipeRow>
    );
  };
});

/** The table of a document's lines, for a `<Card rows>` or, with `inSheet`, a sheet. */
export const GoodsLines = defineComponent(
  <L extends object>(
    props: LinesProps<L> & {
      /** The lines to show. Defaults to all lines of the cart. */
      lines?: readonly L[];
      /** The text to show instead of an empty table. */
      empty?: string;
      inSheet?: boolean;
    },
  ) => {
    const row = (line: L) => (
      <GoodsLine
        key={props.counting.cart.rules.key?.(line) ?? props.counting.cart.rules.barcode(line) ?? ""}
        counting={props.counting}
        line={line}
        editable={props.editable}
        dropsZero={props.dropsZero}
      />
    );
    return () => {
      const { counting, lines = counting.cart.goodsList, empty } = props;
      if (empty && lines.length === 0) return <p class={css.none}>{empty}</p>;
      return (
        <div class={[css.table, props.inSheet && css.inSheet, counting.columns.dense && css.dense]}>
          <div class={css.heads}>
            {counting.columns.heads.map((head) => (
              <span key={head} class={css.cell}>
                {head.split("/").map((part, i) => [i > 0 && ["/", <wbr />], part])}
              </span>
            ))}
            {props.editable && <i class={css.arrow} />}
          </div>
          <VirtualRows items={lines} row={row} />
        </div>
      );
    };
  },
);

/** The cart's number of lines, total quantity and total amount, for a bottom bar. */
export const CartTotals = defineComponent(
  <L extends object>(props: { counting: Counting<L>; where: "picker" | "form" }) =>
    () => {
      const { counting, where } = props;
      const { total } = counting;
      const { length, totalCount, totalAmount } = counting.cart;
      return (
        <div class={css.totals}>
          <p>
            {where === "picker" ? "已选 " : "共 "}
            <b>{length}</b> 种{total !== "count" && [" ", <b>{totalCount}</b>, " 件"]}
          </p>
          {total === "count" && (
            <p>
              {counting.count.label} <b>{totalCount}</b>
            </p>
          )}
          {typeof total === "function" && (
            <p>
              合计<b class={css.total}>{total(totalAmount, where)}</b>
            </p>
          )}
        </div>
      );
    },
);
