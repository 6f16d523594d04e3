import { Money } from "#/common/widgets/money";
import { SheetFrame, showSheet } from "#/common/widgets/sheet";
import type { CouponConsumes } from "#/model/catering_order/coupon_consume_resp";
import css from "./coupons.module.css";

/** Shows the vouchers that were redeemed for an order. */
export const showConsumes = (coupons: readonly CouponConsumes[]) =>
  showSheet(() => () => (
    <SheetFrame title="优惠详情" padded>
      <ul>
        {coupons.map((coupon, i) => (
          <li key={i}>
            <p class={css.coupon}>
              <strong>{coupon.couponTitle}</strong>
              <Money class={css.off} sign="-￥" value={coupon.faceAmt} />
            </p>
            <p class={css.caption}>券号：{coupon.couponCode}</p>
          </li>
        ))}
      </ul>
    </SheetFrame>
  ));
