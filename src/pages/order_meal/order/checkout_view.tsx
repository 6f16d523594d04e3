import { defineComponent } from "vue";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { Card } from "#/common/widgets/card";
import type { Context } from "#/common/widgets/context";
import { DetailCard } from "#/common/widgets/detail_rows";
import { Hint } from "#/common/widgets/hint";
import { Money } from "#/common/widgets/money";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import { open } from "#/overlay/stack";
import { toast } from "#/overlay/toast";
import { OperateMenu } from "#/pages/order_meal/operate_menu";
import { selectDiscount } from "#/pages/order_meal/order_select_discount_dialog";
import { showConsumes } from "#/pages/order_meal/verification/order_consume_list_dialog";
import { selectCoupons } from "#/pages/order_meal/verification/order_select_coupon_dialog";
import { unDiscountGoodsLoaded } from "#/services/goods/dish_manager";
import { moneyText } from "#/utils/money";
import { type CheckoutState, PAY_METHOD } from "./checkout_state";
import css from "./checkout_view.module.css";

/** What is to be paid, and what was taken off. */
export const Amounts = defineComponent((props: { state: CheckoutState; withAmount?: boolean }) => () => {
  const { state, withAmount } = props;
  const { off, payable, reduction, whyNoPayment } = state;
  const due = whyNoPayment ? null : state.due;
  if (off <= 0 && !withAmount) return null;
  const offValue =
    reduction.kind === "coupons" ? (
      <button type="button" class={css.coupons} onClick={() => showConsumes(reduction.coupons)}>
        <Money value={off} />
        <Picture name="ic_mini_arrow_right" size={16} />
      </button>
    ) : (
      <Money value={off} />
    );
  return (
    <>
      <DetailCard
        data-testid="amounts"
        rows={[
          off > 0 && { label: "应收金额", value: <Money class={css.due} value={due} absent="--" /> },
          withAmount && {
            label: "订单金额",
            value: <Money class={off > 0 ? undefined : css.due} value={payable.amount} format="plain" />,
          },
          off > 0 && { label: "优惠金额", value: offValue },
        ]}
      />
      {whyNoPayment && (
        <Hint below text={`${whyNoPayment}，请通过“操作 → 手动优惠”改为减免${moneyText(payable.base)}`} />
      )}
    </>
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
    <Card rows title="选择支付方式">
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
    </Card>
  );
});

/** The frame of both checkouts: the reductions in the bar, the page's own order details, the pay methods, and 收款. */
export const CheckoutView = defineComponent(
  (props: { state: CheckoutState; isReady: boolean; isPaid?: boolean; onPay: () => unknown }, { slots }: Context) => {
    const { state } = props;
    const discount = async () => {
      const { whyNoGrant, payable, proposal, excluded } = state;
      if (whyNoGrant) return toast(whyNoGrant);
      const granted = await selectDiscount({ payable, granted: proposal, excluded });
      if (granted) state.grant(granted);
    };
    const redeem = async () => (await state.takesCoupons()) && selectCoupons(state);
    const operate = async () => {
      const menu = open<() => unknown>({
        look: "popup",
        name: "操作",
        draw: () => (
          <OperateMenu
            operations={[
              { name: "手动优惠", picture: "icon_price", operate: () => menu.close(discount) },
              { name: "核券", picture: "ic_result_coupon", operate: () => menu.close(redeem) },
            ]}
          />
        ),
      });
      const chosen = await menu.result;
      if (chosen && (await unDiscountGoodsLoaded())) await chosen();
    };
    const actions = () => (
      <Button plain disabled={!props.isReady || props.isPaid} onClick={operate}>
        操作
      </Button>
    );
    const bottom = () => (
      <BottomBar>
        <Button disabled={!props.isReady} onClick={props.onPay}>
          {props.isPaid ? "查看收款凭据" : "收款"}
        </Button>
      </BottomBar>
    );
    return () => (
      <PageFrame title="结账" v-slots={{ actions, bottom }}>
        {slots.default?.()}
        {props.isReady && !props.isPaid && <PayMethods state={state} />}
      </PageFrame>
    );
  },
);
