import { Button } from "#/common/widgets/button";
import { DetailHead } from "#/common/widgets/detail_rows";
import { Money } from "#/common/widgets/money";
import { PageFrame } from "#/common/widgets/page_frame";
import { ResultCard, ResultRow, ResultRows } from "#/common/widgets/result_card";
import { TimerView } from "#/common/widgets/timer_view";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import type { CouponParams } from "#/router/routes/catering_order";

/** The voucher of a write-off. */
export const CouponConsumeResultPage = page<CouponParams>("CouponConsumeResultPage", ({ data }, self) => {
  const home = () => Application.push(Routes.homeMain, {}, { clearStack: true });
  const noArrow = () => <span />;
  return () => (
    <PageFrame title="核销凭据" background="var(--accent-fill)" onColor v-slots={{ leading: noArrow }}>
      <ResultCard title="核销成功">
        <DetailHead caption="实收金额">
          <Money value={0} format="real" />
        </DetailHead>
        <ResultRows title="核销信息">
          {data?.memberName && (
            <ResultRow picture="ic_result_memberIcon" title={data.memberName} text={data.memberMobile ?? ""} />
          )}
          <ResultRow picture="ic_result_coupon" title="优惠券" text={data?.couponName ?? ""} />
        </ResultRows>
        <TimerView label="继续核销" onDone={() => self.close()} />
        <Button plain look="main" onClick={home}>
          返回主页
        </Button>
      </ResultCard>
    </PageFrame>
  );
});
