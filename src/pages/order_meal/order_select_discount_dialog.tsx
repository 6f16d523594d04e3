import { defineComponent } from "vue";
import { Picture } from "#/common/widgets/picture";
import { cateringInfo } from "#/global";
import type { Granted } from "#/model/catering_order/reduction";
import { open } from "#/overlay/stack";
import { toast } from "#/overlay/toast";
import { dueOf, fits, type Payable } from "#/services/order_meal/checkout";
import { OrderMealManager } from "#/services/order_meal/order_meal_manager";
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
/** What can be typed: an amount of money has cents and no less. */
const FORMS = { rate: /^(\d+(\.\d*)?)?$/, relief: /^(\d+(\.\d{0,2})?)?$/ };

/** A rate or a relief, typed on the sheet's own keys. */
export class DiscountEntry extends Observed {
  kind: Kind;
  private readonly texts = { rate: "", relief: "" };

  constructor(
    private readonly payable: Payable,
    granted: Granted,
  ) {
    super();
    this.kind = granted.kind === "relief" ? "relief" : "rate";
    if (granted.kind === "rate" && granted.rate > 0) this.texts.rate = String(granted.rate);
    if (granted.kind === "relief" && granted.relief > 0) this.texts.relief = String(granted.relief);
  }

  get text() {
    return this.texts[this.kind];
  }
  set text(text: string) {
    if (FORMS[this.kind].test(text)) this.texts[this.kind] = text;
  }

  get chosen(): Granted {
    const number = getDoubleByValueStr(this.text);
    return this.kind === "rate" ? { kind: "rate", rate: number } : { kind: "relief", relief: number };
  }
  /** What is left of the order at a rate, and of what can be discounted after a relief. */
  get left() {
    const { amount, base } = this.payable;
    return dueOf({ amount: this.kind === "rate" ? amount : base, base }, this.chosen);
  }

  /** Why it cannot be granted; null when it can. */
  get problem(): string | null {
    const { chosen } = this;
    if (chosen.kind === "rate") {
      if (!this.text) return "请选择折扣";
      return chosen.rate > 10 ? "折扣不能大于10折" : null;
    }
    if (!this.text) return "请输入减免金额";
    return chosen.kind === "relief" && !fits(chosen.relief, this.payable) ? "减免金额不得大于可优惠金额" : null;
  }
}

const OrderSelectDiscountDialog = defineComponent((props: { given: Given; onClose: (granted: Granted) => void }) => {
  const { payable, granted, excluded } = props.given;
  const entry = new DiscountEntry(payable, granted);
  const rates = OrderMealManager.instance.configData?.cashConfig?.cashDiscountConfig ?? [];
  const type = (key: string) => {
    entry.text += key;
  };
  const remove = () => {
    entry.text = entry.text.slice(0, -1);
  };
  const done = () => {
    const { problem } = entry;
    if (problem) toast(problem, { centered: true });
    else props.onClose(entry.chosen);
  };

  const key = (label: string) => (
    <button key={label} type="button" class={css.key} onClick={() => type(label)}>
      {label}
    </button>
  );
  return () => {
    const isRate = entry.kind === "rate";
    return (
      <div class={css.sheet}>
        <header class={css.bar}>
          <h2 class={css.store}>{cateringInfo().merchantName}</h2>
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
        </header>
        <section class={css.detail}>
          <h3 class={css.title}>{isRate ? "折扣" : "减免"}</h3>
          <output class={css.typed}>
            {!isRate && "￥"}
            <span class={css.text}>{entry.text}</span>
            {isRate && "折"}
          </output>
          <p class={css.amounts}>
            <span>{isRate ? `折前：￥${payable.amount}` : `可参与减免：￥${tidy(payable.base)}`}</span>
            <span>
              {isRate ? "折后" : "减后"}：￥{entry.left.toFixed(2)}
            </span>
          </p>
          {excluded.length > 0 && (
            <p class={css.excluded}>
              有{excluded[0]}等{excluded.length}个商品不可{isRate ? "打折" : "参与减免"}
            </p>
          )}
        </section>
        {rates.length > 0 && (
          <section class={css.quick} style={{ visibility: isRate ? undefined : "hidden" }}>
            <h3>快捷折扣</h3>
            {rates.map((rate) => (
              <button
                key={rate}
                type="button"
                onClick={() => {
                  entry.text = String(rate);
                }}
              >
                {rate}折
              </button>
            ))}
          </section>
        )}
        <div class={css.keys}>
          {["1", "2", "3", "4", "5", "6", "7", "8", "9", "0", "."].map(key)}
          <button type="button" class={css.delete} aria-label="删除" onClick={remove}>
            <Picture name="ic_num_del" size={26} />
          </button>
          <button type="button" class={css.done} onClick={done}>
            确定
          </button>
        </div>
      </div>
    );
  };
});

/** Asks what is granted on a whole order; undefined: nothing changes. */
export function selectDiscount(given: Given): Promise<Granted | undefined> {
  const sheet = open<Granted>({
    look: "sheet",
    draw: () => <OrderSelectDiscountDialog given={given} onClose={(granted: Granted) => sheet.close(granted)} />,
  });
  return sheet.result;
}
