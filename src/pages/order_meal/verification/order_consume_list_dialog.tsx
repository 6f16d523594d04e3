import { Picture } from "#/common/widgets/picture";
import type { CouponConsumes } from "#/model/catering_order/coupon_consume_resp";
import { open } from "#/overlay/stack";
import css from "./coupons.module.css";

/** Shows the vouchers that were redeemed for an order. */
export function showConsumes(coupons: readonly CouponConsumes[]) {
  const sheet = open({
    look: "sheet",
    draw: () => (
      <div class={css.sheet}>
        <header class={css.bar}>
          <span />
          <h2 class={css.title}>优惠详情</h2>
          <button type="button" class={css.close} aria-label="关闭" onClick={() => sheet.close()}>
            <Picture name="ic_close" size={22} />
          </button>
        </header>
        <ul class={css.body}>
          {coupons.map((coupon, i) => (
            <li key={i}>
              <p class={css.coupon}>
                <strong>{coupon.couponTitle}</strong>
                <span class={css.red}>-￥{coupon.faceAmt.toFixed(2)}</span>
              </p>
              <p class={css.caption}>券号：{coupon.couponCode}</p>
            </li>
          ))}
        </ul>
      </div>
    ),
  });
}
