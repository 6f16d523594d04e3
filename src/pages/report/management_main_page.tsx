import { h, ref } from "vue";
import { BottomTabs } from "#/common/widgets/bottom_tabs";
import { Card } from "#/common/widgets/card";
import { PageFrame } from "#/common/widgets/page_frame";
import { TileGrid } from "#/common/widgets/tile_grid";
import { WebPage } from "#/common/widgets/web_page";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { StoreParams, WebParams } from "#/router/path";
import { Routes } from "#/router/routes";
import css from "./report.module.css";
import { ReportPage } from "./report_page";

const TABS = [
  { label: "经营报表", picture: "ic_report_business" },
  { label: "经营分析", picture: "ic_report_analysis" },
] as const;

const ANALYSES = [
  { label: "交易汇总", picture: "ic_menu_record", path: Routes.tradeAnalysisPage },
  { label: "付款方式统计", picture: "ic_report_pos", path: Routes.paymentAnalysisPage },
  { label: "商品销售", picture: "ic_menu_goods", path: Routes.goodsAnalysisPage },
] as const;

/** The business report and the menu of analyses. The report keeps its period and store while the menu shows. */
export const ManagementMainPage = page<StoreParams>("ManagementMainPage", (params, self) => {
  const current = ref(0);
  const choose = (index: number) => {
    current.value = index;
  };
  const open = ({ path }: (typeof ANALYSES)[number]) => Application.push(path, params);
  return () => (
    <div class={css.shell}>
      <div class={current.value !== 0 && css.away}>{h(ReportPage, { params, self })}</div>
      {current.value === 1 && (
        <div>
          <PageFrame title="经营分析">
            <Card rows>
              <TileGrid tiles={ANALYSES} columns={3} onOpen={open} />
            </Card>
          </PageFrame>
        </div>
      )}
      <BottomTabs tabs={TABS} value={current.value} onChange={choose} />
    </div>
  );
});

/** A report that the platform serves as a web page. */
export const ReportWebViewPage = page<WebParams>("ReportWebViewPage", ({ url, title }) => () => (
  <WebPage url={url ?? ""} title={title ?? ""} secret />
));
