/*
 * Shows the written-off card coupons as a single list. The page's PagedList asks the presenter for
 * the rows, and ListView draws a Coupon card for each one it holds. The presenter has already
 * shown a refusal by the time its null arrives here.
 */
import { defineComponent } from "vue";
import { wholeList } from "#/common/base/page_readers";
import { PagedList } from "#/common/paged_list";
import { Card } from "#/common/widgets/card";
import { ListView } from "#/common/widgets/list_view";
import { PageFrame } from "#/common/widgets/page_frame";
import type { CardCoupon } from "#/model/verification/coupon";
import { page } from "#/router/page";
import * as VerificationPresenter from "./verification_presenter";
import css from "./verification_record_page.module.css";

const Coupon = defineComponent((props: { coupon: CardCoupon }) => () => (
  <Card>
    <h2 class={css.name}>{props.coupon.couponName}</h2>
    <p class={css.number}>优惠券编号：{String(props.coupon.couponId ?? "")}</p>
  </Card>
));

/** The card coupons that were written off, in one list. */
export const VerificationRecordPage = page("VerificationRecordPage", () => {
  const records = new PagedList(async () => {
    // An empty array is truthy, so having no records still counts as a whole list. Null, which
    // stands for a refusal, is passed on unwrapped.
    const rows = await VerificationPresenter.getRecordList();
    return rows && wholeList(rows);
  });
  return () => (
    <PageFrame title="核销记录">
      <ListView
        list={records}
        empty="暂无核销记录"
        row={(coupon: CardCoupon, i) => <Coupon key={i} coupon={coupon} />}
      />
    </PageFrame>
  );
});
