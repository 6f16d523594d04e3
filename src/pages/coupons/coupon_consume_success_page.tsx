import { Button } from "#/common/widgets/button";
import { Picture } from "#/common/widgets/picture";
import { SheetFrame, showSheet } from "#/common/widgets/sheet";
import { backHome } from "#/platform/one_page";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import css from "./coupon_consume_success_page.module.css";

/** Shows that an outside platform's coupon was written off, and offers to scan the next one or go home. */
export const showConsumeSuccess = () =>
  showSheet((sheet) => {
    const goOn = () => {
      sheet.close();
      return Application.push(Routes.couponConsumeScanPage);
    };
    const home = async () => {
      if (!(await backHome())) await Application.push(Routes.homeMain, {}, { clearStack: true });
    };
    const bottom = () => (
      <>
        <Button look="second" onClick={goOn}>
          继续核销
        </Button>
        <Button onClick={home}>返回首页</Button>
      </>
    );
    return () => (
      <SheetFrame title="核销成功!" v-slots={{ bottom }}>
        <div class={css.mark}>
          <Picture name="ic_success" size={96} />
        </div>
      </SheetFrame>
    );
  });
