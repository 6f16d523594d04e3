import { RaisedButton } from "#/common/widgets/buttons";
import { Picture } from "#/common/widgets/picture";
import { open } from "#/overlay/stack";
import { backHome } from "#/platform/one_page";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import css from "./coupon_consume_success_page.module.css";

/** Tells that an outside platform's coupon was written off, and leads on to the next or home. */
export function showConsumeSuccess(): Promise<void> {
  const goOn = () => {
    sheet.close();
    return Application.push(Routes.couponConsumeScanPage);
  };
  const home = async () => {
    if (!(await backHome())) await Application.push(Routes.homeMain, {}, { clearStack: true });
  };
  const sheet = open({
    look: "sheet",
    draw: () => (
      <div class={css.sheet}>
        <Picture name="ic_success" size={96} />
        <h2>核销成功!</h2>
        <footer class={css.buttons}>
          <RaisedButton class={css.next} onClick={goOn}>
            继续核销
          </RaisedButton>
          <RaisedButton onClick={home}>返回首页</RaisedButton>
        </footer>
      </div>
    ),
  });
  return sheet.result;
}
