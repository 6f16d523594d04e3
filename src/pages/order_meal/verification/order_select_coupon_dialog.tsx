import { defineComponent } from "vue";
import { FlatButton, RaisedButton } from "#/common/widgets/buttons";
import { showAgreeDialog } from "#/common/widgets/comm_dialog";
import { Picture } from "#/common/widgets/picture";
import type { CouponList } from "#/model/coupons/coupon_prepare_resp";
import { open } from "#/overlay/stack";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import type { Payable } from "#/services/order_meal/checkout";
import { guarded } from "#/utils/guarded";
import css from "./coupons.module.css";
import { selectCouponCount } from "./order_select_coupon_count_dialog";
import { CHANNELS, OrderSelectCouponState } from "./order_select_coupon_state";

const PICTURES = { 4: "ic_delivery_meituan", 5: "ic_douyin" } as const;

const OrderSelectCouponDialog = defineComponent((props: { state: OrderSelectCouponState; onClose: () => void }) => {
  const { state } = props;
  const edit = async (coupon: CouponList) => {
    const count = await selectCouponCount(coupon);
    if (count === null) state.selected.splice(state.selected.indexOf(coupon), 1);
    else if (count !== undefined) coupon.useCnt = count;
  };
  const scan = async () => {
    const scanned = await Application.pushForResult(Routes.orderCouponScanPage);
    if (!scanned) return;
    state.selected.push(scanned);
    if (scanned.availableCnt > 1) await edit(state.selected[state.selected.length - 1]!);
  };
  const redeem = guarded(async () => {
    const problems = await state.redeem();
    if (!problems) return;
    props.onClose();
    if (problems.length) {
      const content = () => problems.map((problem) => <p key={problem}>{problem}</p>);
      await showAgreeDialog({ title: "部分优惠券未核销", content, okButton: "知道了", cancelButton: null });
    }
  });

  return () => (
    <div class={css.sheet}>
      <header class={css.bar}>
        <FlatButton onClick={props.onClose}>取消核销</FlatButton>
        <h2 class={css.title}>核券</h2>
        <FlatButton class={css.green} onClick={redeem}>
          确认核销
        </FlatButton>
      </header>
      <div class={css.body}>
        <p class={css.amounts}>
          <span>可用优惠￥{state.usableAmt.toFixed(2)}</span>
          <span>已用优惠￥{state.usedAmt.toFixed(2)}</span>
        </p>
        <div class={css.channels}>
          {CHANNELS.map(({ title, type }) => (
            <button
              key={type}
              type="button"
              aria-pressed={state.channelType === type}
              onClick={() => {
                state.channelType = type;
              }}
            >
              <Picture name={PICTURES[type]} size={32} />
              {title}
              <Picture
                name={state.channelType === type ? "ic_bottom_selected" : "ic_bottom_noselected"}
                size={20}
                class={css.mark}
              />
            </button>
          ))}
        </div>
        {state.selected.map((coupon, i) => (
          <section key={i}>
            <p class={css.caption}>
              <span>优惠券{i + 1}</span>
              <span>可用数量：{coupon.availableCnt}</span>
            </p>
            <button type="button" class={css.coupon} onClick={() => edit(coupon)}>
              <strong>{coupon.title}</strong>
              <span>使用：{coupon.useCnt}张</span>
              <Picture name="ic_mini_arrow_right" size={16} />
            </button>
          </section>
        ))}
        {state.selected.length === 0 && <p class={css.none}>请扫描顾客的券码</p>}
      </div>
      <footer class={css.foot}>
        <RaisedButton icon="ic_scan" onClick={scan}>
          扫码核销
        </RaisedButton>
      </footer>
    </div>
  );
});

/** Takes a guest's vouchers for an order, and redeems them. */
export function selectCoupons(order: string, payable: Payable): Promise<unknown> {
  const state = new OrderSelectCouponState(order, payable);
  const sheet = open({
    look: "sheet",
    tapOutside: false,
    draw: () => <OrderSelectCouponDialog state={state} onClose={() => sheet.close()} />,
  });
  return sheet.result;
}
