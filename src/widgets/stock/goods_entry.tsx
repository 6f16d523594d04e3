import { defineComponent, onMounted, ref, type VNodeChild, watch } from "vue";
import { undoesScan } from "#/common/hardware_scanner";
import { LinearLayout } from "#/common/widgets/form_rows";
import { CountField, NumberField } from "#/common/widgets/number_field";
import { Tick } from "#/common/widgets/tick";
import { toast } from "#/overlay/toast";
import { tidy } from "#/utils/num_util";
import { GoodsItem } from "#/widgets/goods/goods_item";
import type { Counting, Rows } from "./goods_source";
import css from "./stock.module.css";

const PRICE_LENGTH = 8;

const figures = (rows: Rows) => rows.map((figure) => figure && <span key={figure[0]}>{[...figure]}</span>);

/** Goods with input fields for count and price. It never mutates the line: `onChange` receives a changed copy. */
export const GoodsEntry = defineComponent(
  <L extends object>(props: {
    counting: Counting<L>;
    line: L;
    onChange: (line: L) => void;
    /** Draws a separate card with full-size rows, instead of a compact entry for the picker's list. */
    alone?: boolean;
    /** Focuses the count field. */
    focused?: boolean;
    withRemark?: boolean;
    /** The 已盘点 checkbox. Where 0 is a valid count, it distinguishes counted goods from untouched ones. */
    ticked?: boolean;
    onTick?: (ticked: boolean) => void;
  }) => {
    const root = ref<HTMLElement>();
    const focus = () => props.focused && root.value?.querySelector("input")?.focus({ preventScroll: true });
    onMounted(focus);
    watch(() => props.focused, focus, { flush: "post" });
    const { cart, count, price, remark } = props.counting;
    // A bound only keeps a count from rising: one that was above it can be lowered, and restored.
    const before = cart.countOf(props.line);
    const set = (key: keyof L, value: unknown) =>
      props.onChange(cart.priced(props.line, { [key]: value } as Partial<L>));
    // After a scan, restore the whole line rather than retype the count: a stored count may lie outside the field's limits.
    const scans = undoesScan(() => {
      const { line } = props;
      return () => props.line !== line && props.onChange(line);
    });

    const row = (label: string, content: VNodeChild, suffix?: string) =>
      props.alone ? (
        <LinearLayout key={label} label={label} suffix={suffix}>
          {content}
        </LinearLayout>
      ) : (
        <div key={label} class={css.entry}>
          <span>{label}</span>
          {content}
          {suffix}
        </div>
      );
    const moved = (direction: 1 | -1) => {
      const { line } = props;
      return tidy(cart.countOf(line) + direction * ((direction > 0 ? count.up : count.down)?.(line) ?? 1));
    };
    const countField = () => {
      const { digits = 4, most } = count;
      // A stored count can be longer than what is typed, as 112.325 kilos are.
      const isLong = digits > 4 || String(before).length > 6;
      return (
        <CountField
          class={isLong && css.wide}
          label={count.label}
          value={cart.countOf(props.line)}
          digits={digits}
          max={most && Math.max(most[0](props.line), before, 0)}
          onLimit={most && (() => toast(most[1], { centered: true }))}
          moved={moved}
          onChange={(value: number, typed: boolean, emptied: boolean) => {
            set(cart.rules.count, value);
            if (value === 0 && (emptied || !typed)) props.onTick?.(false); // only a 0 that was typed is a count
          }}
        />
      );
    };
    const priceRow = () =>
      price &&
      row(
        price.label,
        <NumberField
          class={!props.alone && css.typed}
          aria-label={price.label}
          maxlength={PRICE_LENGTH}
          decimals={PRICE_LENGTH - 1}
          ignoresPoint
          value={props.line[price.key] as number}
          onChange={(value: number | null) => set(price.key, value ?? 0)}
        />,
        "元",
      );
    const remarkRow = () =>
      remark && (
        <LinearLayout
          label="备注"
          placeholder={remark.placeholder}
          maxlength={remark.maxlength}
          value={props.line[remark.key] as string | null}
          onChange={(text: string) => set(remark.key, text)}
        />
      );
    const tick = () =>
      props.onTick &&
      row("已盘点", <Tick class={css.tick} aria-label="已盘点" value={!!props.ticked} onChange={props.onTick} />);

    return () => {
      const { counting, line, alone = false } = props;
      return (
        <article ref={root} class={[css.goods, alone && css.alone]} {...scans}>
          <GoodsItem
            barcodeLabel={counting.barcodeLabel}
            tag={counting.tag?.(line)}
            goods={{ goodsName: counting.name(line), goodsBarcode: cart.rules.barcode(line) }}
          >
            <p class={css.figures}>{figures(counting.figures(line, alone))}</p>
          </GoodsItem>
          {counting.pairs && (
            <div class={css.pairs}>
              {counting.pairs(line).map((pair, i) => (
                <p key={i} class={css.figures}>
                  {figures(pair)}
                </p>
              ))}
            </div>
          )}
          <div class={!alone && css.entries}>
            {row(count.label, countField())}
            {priceRow()}
            {counting.rows?.(line, alone).map((one) => one && row(one[0], <span>{one[1]}</span>, one[2]))}
            {props.withRemark && remarkRow()}
            {tick()}
          </div>
        </article>
      );
    };
  },
);
