import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { ListView } from "#/common/widgets/list_view";
import { PageFrame } from "#/common/widgets/page_frame";
import type { Items } from "#/model/member/coupon_resp";
import shared from "#/pages/member/member.module.css";
import { page } from "#/router/page";
import type { MemberParams } from "#/router/routes/member";
import { CouponGiveCell } from "./coupon_cell";
import { MemberGiveCouponPageState } from "./member_give_coupon_page_state";

const header = () => <div class={shared.spaced} />;

/** Gives coupons to a member. Whoever opens it has checked the operator's right. */
export const MemberGiveCouponPage = page<MemberParams>("MemberGiveCouponPage", ({ member }) => {
  const state = new MemberGiveCouponPageState(member.memberId);
  const row = (coupon: Items, i: number) => (
    <CouponGiveCell
      key={`${coupon.cardTemplate?.cardId ?? `row ${i}`}`}
      coupon={coupon}
      onCount={(count: number, typed: boolean) => state.setCount(coupon, count, typed)}
    />
  );
  const bottom = () => (
    <BottomBar>
      <Button onClick={state.send}>确认</Button>
    </BottomBar>
  );
  return () => (
    <PageFrame title="发优惠券" v-slots={{ bottom }}>
      <ListView list={state.coupons} row={row} empty="暂无可赠送的优惠券" v-slots={{ header }} />
    </PageFrame>
  );
});
