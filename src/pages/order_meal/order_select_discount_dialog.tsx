/*
 * Lets the user grant a manual discount on an order, as a rate or as a fixed amount, and resolves
 * with the choice. One DiscountEntry holds the input while the sheet is open. The number pad and
 * the quick rates both write to its text, whose setter drops malformed input, and the sheet
 * renders the text and the remaining amount from it. Confirming checks the entry's problem first
 * and closes the sheet only when there is none.
 */
import { bind } from "#/common/form";
import { refuse } from "#/common/refused_digits";
import { NumberPad, PadDisplay } from "#/common/widgets/number_pad";
import { SheetFrame, showSheet } from "#/common/widgets/sheet";
import { cateringInfo } from "#/global";
import type { Granted } from "#/model/catering_order/reduction";
import { toast } from "#/overlay/toast";
import { dueOf, fits, type Payable, TOO_MUCH } from "#/services/order_meal/checkout";
import { OrderMealManager } from "#/services/order_meal/order_meal_manager";
import { moneyText } from "#/utils/money";
import { getDoubleByValueStr, tidy } from "#/utils/num_util";
import { Observed } from "#/utils/observed";
import css from "./order_select_discount_dialog.module.css";

interface Given {
  payable: Payable;
  granted: Granted;
  /** The dishes that take no discount. */
  excluded: string[];
}

const KINDS = ["rate", "relief"] as const;
type Kind = (typeof KINDS)[number];
/** The allowed input. An amount has at most two decimals. */
const FORMS = { rate: /^(\d+(\.\d*)?)?$/, relief: /^(\d+(\.\d{0,2})?)?$/ };

/** A rate or a relief, typed on the sheet's own keys. */
export class DiscountEntry extends Observed {
  kind: Kind;
  /**
   * One text per kind, so switching between rate and relief and back brings back what was typed.
   */
  private readonly texts = { rate: "", relief: "" };

  constructor(
    private readonly payable: Payable,
    granted: Granted,
  ) {
    super();
    this.kind = granted.kind === "relief" ? "relief" : "rate";
    // Zero means nothing was granted yet: the text stays empty, and confirming then asks for a
    // value instead of granting 0.
    if (granted.kind === "rate" && granted.rate > 0) this.texts.rate = String(granted.rate);
    if (granted.kind === "relief" && granted.relief > 0) this.texts.relief = String(granted.relief);
  }

  get text() {
    return this.texts[this.kind];
  }
  set text(text: string) {
    // Input that does not fit leaves the old text standing. Typing ".8.5." key by key gives "8.5",
    // since the first and the last point are dropped. For a relief of "12.34", a further 5 is
    // dropped too and reported through refuse.
    if (FORMS[this.kind].test(text)) this.texts[this.kind] = text;
    else if (/\.\d+$/.test(text)) refuse(text, { decimals: 2 });
  }

  get chosen(): Granted {
    const number = getDoubleByValueStr(this.text);
    return this.kind === "rate" ? { kind: "rate", rate: number } : { kind: "relief", relief: number };
  }
  /** The remaining amount: of the whole order for a rate, of the discountable part for a fixed amount. */
  get left() {
    const { amount, base } = this.payable;
    // With amount 100 and base 80, a rate of 8.5 leaves 20 + 80 × 0.85 = 88, while a relief of
    // 12.34 leaves 80 − 12.34 = 67.66.
    return dueOf({ amount: this.kind === "rate" ? amount : base, base }, this.chosen);
  }

  /** Why it cannot be granted; null when it can. */
  get problem(): string | null {
    // Empty text is tested before the number, so a missing value gets its own message. A rate of
    // exactly 10 passes and leaves the full amount.
    const { chosen } = this;
    if (chosen.kind === "rate") {
      if (!this.text) return "请选择折扣";
      return chosen.rate > 10 ? "折扣不能大于10折" : null;
    }
    if (!this.text) return "请输入减免金额";
    // The kind is already known to be relief here; testing it again only narrows the type for
    // chosen.relief.
    return chosen.kind === "relief" && !fits(chosen.relief, this.payable) ? TOO_MUCH.relief : null;
  }
}

/** Opens the sheet for a manual discount on the whole order. Resolves to undefined if nothing changes. */
export const selectDiscount = ({ payable, granted, excluded }: Given) =>
  showSheet<Granted>((sheet) => {
    // Created once per opening, outside the render function, so that rendering again keeps the
    // input.
    const entry = new DiscountEntry(payable, granted);
    const rates = OrderMealManager.instance.configData?.cashConfig?.cashDiscountConfig ?? [];
    const done = () => {
      const { problem } = entry;
      if (problem) toast(problem, { centered: true });
      else sheet.close(entry.chosen);
    };

    const action = () => (
      <div class={css.kinds}>
        {KINDS.map((kind) => (
          <button
            key={kind}
            type="button"
            aria-pressed={entry.kind === kind}
            onClick={() => {
              entry.kind = kind;
            }}
          >
            {kind === "rate" ? "打折" : "减免"}
          </button>
        ))}
      </div>
    );
    const pad = () => <NumberPad {...bind(entry, "text")} point doneText="确定" onDone={done} />;
    return () => {
      const isRate = entry.kind === "rate";
      // The same starting sum that entry.left uses for this kind, so the two amounts shown belong
      // together.
      const before = moneyText(tidy(isRate ? payable.amount : payable.base), { format: "plain" });
      return (
        <SheetFrame title="手动优惠" subTitle={cateringInfo().merchantName ?? ""} padded v-slots={{ action, pad }}>
          <h3 class={css.title}>{isRate ? "折扣" : "减免"}</h3>
          <PadDisplay value={entry.text} sign={isRate ? "" : "￥"} unit={isRate ? "折" : ""} />
          <p class={css.amounts}>
            <span>
              {isRate ? "折前" : "可参与减免"}：{before}
            </span>
            <span>
              {isRate ? "折后" : "减后"}：{moneyText(entry.left)}
            </span>
          </p>
          {excluded.length > 0 && (
            <p class={css.excluded}>
              有{excluded[0]}等{excluded.length}个商品不可{isRate ? "打折" : "参与减免"}
            </p>
          )}
          {rates.length > 0 && (
            // Hidden but not removed, so that the sheet keeps its height.
            <section class={css.quick} style={{ visibility: isRate ? undefined : "hidden" }}>
              <h3>快捷折扣</h3>
              {rates.map((rate) => (
                <button
                  key={rate}
                  type="button"
                  onClick={() => {
                    // Replaces the typed text but passes the same setter, so a rate that does not
                    // fit the form changes nothing.
                    entry.text = String(rate);
                  }}
                >
                  {rate}折
                </button>
              ))}
            </section>
          )}
        </SheetFrame>
      );
    };
  });
