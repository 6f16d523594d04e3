import { Button } from "#/common/widgets/button";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import type { ResultParams } from "#/router/routes/app";
import css from "./result_page.module.css";

/** A success or failure page, with a button to go home or back to try again. */
export const ResultPage = page<ResultParams>("ResultPage", ({ result, resultTitle, resultTip, resultMsg }, self) => {
  const gotoHome = () => Application.push(Routes.home, {}, { clearStack: true });
  return () => (
    <PageFrame title={resultTitle ?? ""} background="var(--accent)" onColor>
      <div class={css.card}>
        <Picture name={result ? "ic_result_success" : "ic_result_fail"} size={72} class={result ? css.good : css.bad} />
        <p class={css.tip}>{resultTip}</p>
        <p class={css.message}>{resultMsg}</p>
        {result ? <Button onClick={gotoHome}>确定</Button> : <Button onClick={() => self.close()}>重新发起</Button>}
      </div>
      <button type="button" class={css.home} title="回首页" aria-label="回首页" onClick={gotoHome}>
        <Picture name="ic_tabbar_home" size={24} />
      </button>
    </PageFrame>
  );
});
