import { Button } from "#/common/widgets/button";
import { Money } from "#/common/widgets/money";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import { TimerView } from "#/common/widgets/timer_view";
import type { PictureName } from "#/resource/pictures";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import type { CouponParams } from "#/router/routes/catering_order";
import css from "./coupon_consume_result_page.module.css";

/** The voucher of a write-off. */
export const CouponConsumeResultPage = page<CouponParams>("CouponConsumeResultPage", ({ data }, self) => {
  const row = (picture: PictureName, title: string, text: string | null | undefined) => (
    <div class={css.row}>
      <Picture name={picture} size={24} />
      <p>
        <strong>{title}</strong>
        <span>{text}</span>
      </p>
    </div>
  );
  const home = () => Application.push(Routes.homeMain, {}, { clearStack: true });
  return () => (
    <PageFrame background="var(--accent)">
      <h1 class={css.heading}>核销凭据</h1>
      <div class={css.paper}>
        <section class={css.done}>
          <Picture name="ic_result_icon" size={64} />
          <h2>核销成功</h2>
          <p>实收金额</p>
          <Money class={css.amount} value={0} format="real" />
        </section>
        <section class={css.details}>
          <p>核销信息</p>
          {data?.memberName && row("ic_result_memberIcon", data.memberName, data.memberMobile)}
          {row("ic_result_coupon", "优惠券", data?.couponName)}
          <TimerView label="继续核销" onDone={() => self.close()} />
          <Button plain look="main" onClick={home}>
            返回主页
          </Button>
        </section>
      </div>
    </PageFrame>
  );
});
