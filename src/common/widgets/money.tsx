import { defineComponent } from "vue";
import { type Amount, type AmountStyle, type MoneySign, moneyText } from "#/utils/money";
import css from "./money.module.css";

interface Props {
  value: Amount;
  /** "rounded" (12.00) by default; "cut" (12.00), "real" (12.0) or "plain" (12). */
  format?: AmountStyle["format"];
  /** "￥" by default. */
  sign?: MoneySign;
  /** Shown in place of the digits when the amount is missing. By default a missing amount is shown as 0. */
  absent?: string;
  /** The price before a discount: small, grey and struck through. */
  struck?: boolean;
}

/** An amount on one line, in the font of figures. Size, weight and colour come from its class or its parent. */
export const Money = defineComponent(
  (props: Props) => () =>
    props.struck ? (
      <s class={[css.money, css.struck]}>{moneyText(props.value, props)}</s>
    ) : (
      <span class={css.money}>{moneyText(props.value, props)}</span>
    ),
);
