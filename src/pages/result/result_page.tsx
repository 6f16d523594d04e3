import { Button } from "#/common/widgets/button";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import { ResultCard } from "#/common/widgets/result_card";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import type { ResultParams } from "#/router/routes/app";
import css from "./result_page.module.css";

/** A success or failure page, with a button to go home or back to try again. */
export const ResultPage = page<ResultParams>("ResultPage", ({ result, resultTitle, resultTip, resultMsg }, self) => {
  const gotoHome = () => Application.push(Routes.home, {}, { clearStack: true });
  return () => (
    <PageFrame title={resultTitle ?? ""} background="var(--accent-fill)" onColor>
      <ResultCard title={resultTip ?? ""} failed={!result}>
        <p class={css.message}>{resultMsg}</p>
        {result ? <Button onClick={gotoHome}>确定</Button> : <Button onClick={() => self.close()}>重新发起</Button>}
      </ResultCard>
      <button type="button" class={css.home} title="回首页" aria-label="回首页" onClick={gotoHome}>
        <Picture name="ic_tabbar_home" size={24} />
      </button>
    </PageFrame>
  );
});
