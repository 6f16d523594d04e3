import { ref } from "vue";
import { keepsFresh } from "#/common/keeps_fresh";
import { Loaded } from "#/common/loaded";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { LoadedView } from "#/common/widgets/loaded_view";
import { Nothing } from "#/common/widgets/nothing";
import { PageFrame } from "#/common/widgets/page_frame";
import { TabBar } from "#/common/widgets/tab_bar";
import { VirtualRows } from "#/common/widgets/virtual_rows";
import type { Items } from "#/model/member/coupon_resp";
import shared from "#/pages/member/member.module.css";
import * as MemberPresenter from "#/pages/member/member_presenter";
import { page } from "#/router/page";
import type { MemberParams } from "#/router/routes/member";
import { CouponCell } from "./coupon_cell";
import css from "./coupon_cell.module.css";
import { giveCoupons } from "./give_coupons";

/** Each tab with the template types that it shows; null for all. */
const TABS: [title: string, types: (number | null)[] | null][] = [
  ["全部卡券", null],
  ["兑换券", [2]],
  ["单品券", [5, 7, 8]],
  ["全场券", [0, 1, 3, 9]],
];
const TITLES = TABS.map(([title]) => title);

const row = (coupon: Items, i: number) => (
  <div key={i} class={css.row}>
    <CouponCell coupon={coupon} />
  </div>
);

/** The coupons that a member holds. */
export const MemberCouponPage = page<MemberParams>("MemberCouponPage", ({ member }) => {
  const tab = ref(0);
  const coupons = new Loaded(() => MemberPresenter.requestCouponList(member.memberId, 1000));
  void coupons.load();
  keepsFresh(coupons);

  const showTab = (index: number) => {
    tab.value = index;
  };
  const draw = (all: Items[]) => {
    const types = TABS[tab.value]![1];
    const shown = all.filter(({ cardTemplate }) => types?.includes(cardTemplate?.type ?? null) ?? true);
    return shown.length ? <VirtualRows items={shown} row={row} /> : <Nothing text="暂无优惠券" />;
  };
  const bottom = () => (
    <BottomBar>
      <Button onClick={() => giveCoupons(member)}>发优惠券</Button>
    </BottomBar>
  );
  return () => (
    <PageFrame title="优惠券" background="var(--card)" v-slots={{ bottom }}>
      <div class={shared.column}>
        <TabBar titles={TITLES} current={tab.value} onChange={showTab} />
        <div key={tab.value} class={[shared.rest, shared.scrolls, css.rows]} tabindex={0}>
          <LoadedView loaded={coupons} what="优惠券" draw={draw} />
        </div>
      </div>
    </PageFrame>
  );
});
