import { defineComponent } from "vue";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { ButtonTips } from "#/common/widgets/button_tips";
import { FlatButton } from "#/common/widgets/buttons";
import type { Context } from "#/common/widgets/context";
import { showLinePop } from "#/common/widgets/line_pop";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import { toast } from "#/overlay/toast";
import { selectDiscount } from "#/pages/order_meal/order_select_discount_dialog";
import { showConsumes } from "#/pages/order_meal/verification/order_consume_list_dialog";
import { selectCoupons } from "#/pages/order_meal/verification/order_select_coupon_dialog";
import { unDiscountGoodsLoaded } from "#/services/goods/dish_manager";
import { type CheckoutState, PAY_METHOD } from "./checkout_state";
import css from "./checkout_view.module.css";
import { Caption } from "./order_parts";

/** What is to be paid, and what was taken off. */
export const Amounts = defineComponent((props: { state: CheckoutState; withAmount?: boolean }) => () => {
  const { state, withAmount } = props;
  const { off, due, payable, reduction } = state;
  if (off <= 0 && !withAmount) return null;
  const value = `￥${off.toFixed(2)}`;
  return (
    <dl class={css.amounts} data-testid="amounts">
      {off > 0 && (
        <div class={css.due}>
          <dt>应收金额</dt>
          <dd>￥{due.toFixed(2)}</dd>
        </div>
      )}
      {withAmount && (
        <div>
          <dt>订单金额</dt>
          <dd>￥{payable.amount}</dd>
        </div>
      )}
      {off > 0 && (
        <div>
          <dt>优惠金额</dt>
          <dd>
            {reduction.kind === "coupons" ? (
              <button type="button" class={css.coupons} onClick={() => showConsumes(reduction.coupons)}>
                {value}
                <Picture name="ic_mini_arrow_right" size={16} />
              </button>
            ) : (
              value
            )}
          </dd>
        </div>
      )}
    </dl>
  );
});

const METHODS = [
  { title: "扫码支付", picture: "ic_pay_scan", method: PAY_METHOD.scan },
  { title: "会员支付", picture: "ic_pay_member", method: PAY_METHOD.member },
  { title: "现金支付", picture: "ic_pay_cash", method: PAY_METHOD.cash },
] as const;

const PayMethods = defineComponent((props: { state: CheckoutState }) => () => {
  const { state } = props;
  const offered = METHODS.filter(({ method }) => method !== PAY_METHOD.member || state.memberId !== null);
  return (
    <div class={css.methods} role="radiogroup" aria-label="支付方式">
      {offered.map(({ title, picture, method }) => (
        <label key={method}>
          <Picture name={picture} size={22} class={css.picture} />
          <span>{title}</span>
          <input
            type="radio"
            name="payMethod"
            checked={state.payMethod === method}
            onChange={() => {
              state.payMethod = method;
            }}
          />
        </label>
      ))}
    </div>
  );
});

/** The frame of both checkouts: the reductions in the bar, the page's own account of the order, how it is paid, and the payment. */
export const CheckoutView = defineComponent(
  (
    props: { state: CheckoutState; isReady: boolean; isPaid?: boolean; onPay: () => unknown; onLeave?: () => void },
    { slots }: Context,
  ) => {
    const { state } = props;
    const discount = async () => {
      if (state.reduction.kind === "coupons") return toast("已核销优惠券，不能再使用手动优惠");
      const { payable, granted, excluded } = state;
      state.granted = (await selectDiscount({ payable, granted, excluded })) ?? granted;
    };
    const operate = async ({ currentTarget }: MouseEvent) => {
      const chosen = await showLinePop(["手动优惠", "核券"], currentTarget as Element);
      if (chosen !== undefined) await unDiscountGoodsLoaded();
      if (chosen === 0) await discount();
      if (chosen === 1) await selectCoupons(state.subject, state.payable);
    };
    const systemBack = () => {
      props.onLeave?.();
      return !props.onLeave;
    };
    const actions = () => (
      <FlatButton disabled={!props.isReady || props.isPaid} onClick={operate}>
        操作
      </FlatButton>
    );
    const bottom = () => (
      <BottomBar>
        <ButtonTips title={props.isPaid ? "查看收款凭据" : "收款"} disabled={!props.isReady} onClick={props.onPay} />
      </BottomBar>
    );
    return () => (
      <PageFrame title="结账" onBack={props.onLeave} onSystemBack={systemBack} v-slots={{ actions, bottom }}>
        {slots.default?.()}
        {props.isReady && !props.isPaid && (
          <>
            <Caption>选择支付方式</Caption>
            <PayMethods state={state} />
          </>
        )}
      </PageFrame>
    );
  },
);
