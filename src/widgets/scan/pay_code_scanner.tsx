import { defineComponent } from "vue";
import { Money } from "#/common/widgets/money";
import { CodeScanner } from "./code_scanner";
import css from "./pay_code_scanner.module.css";

interface Props {
  title: string;
  /** What the payer is about to be charged, in yuan. */
  amount?: number | null;
  /** Replaces the default check, `payCodeFault`. */
  faultOf?: (code: string) => string | false;
  /** Call `onSend` just before the code is charged: until then it is not used up. */
  onCode: (code: string, onSend: () => void) => Promise<unknown>;
}

/** Accepts the pay codes of WeChat, Alipay, member cards and UnionPay. Only the prefix is checked. */
export const payCodeFault = (code: string) => !/^(1[0-5]|2[5-9]|30|81|18|62)/.test(code) && "支付码不合法";

/** Wallets show a new code after this long. */
const CODE_LIFE = 60_000;

/** The scan page of a payment. The payer's phone often stays in front of the lens, so the code just charged is not taken again. */
export const PayCodeScanner = defineComponent((props: Props) => {
  let last = { code: "", until: 0 };
  const faultOf = (code: string) =>
    (props.faultOf ?? payCodeFault)(code) ||
    (code === last.code && Date.now() < last.until && "该付款码已扫过，请顾客刷新付款码");
  const take = async (code: string) => {
    let isSent = false;
    const onSend = () => {
      isSent = true;
    };
    try {
      await props.onCode(code, onSend);
    } finally {
      if (isSent) last = { code, until: Date.now() + CODE_LIFE };
    }
  };
  return () => (
    <CodeScanner data-pays title={props.title} placeholder="也可以手动输入付款码" faultOf={faultOf} onCode={take}>
      {props.amount != null && (
        <p class={css.amount}>
          <Money value={props.amount} sign="¥" />
        </p>
      )}
    </CodeScanner>
  );
});
