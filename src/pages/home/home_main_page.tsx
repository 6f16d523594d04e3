import { ref } from "vue";
import { bind } from "#/common/form";
import { BottomTabs } from "#/common/widgets/bottom_tabs";
import { PageFrame } from "#/common/widgets/page_frame";
import { Global } from "#/global";
import { preload, RouteView } from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import * as SharedPreHelper from "#/services/sharedpre_helper";
import { CateringHomePage } from "./catering_home_page";

const TABS = [
  { label: "首页", picture: "ic_tabbar_home", view: () => <CateringHomePage /> },
  { label: "报表", picture: "ic_tabbar_report", view: () => <RouteView key={1} path={Routes.overviewReportsPage} /> },
  { label: "工作台", picture: "ic_tabbar_work", view: () => <RouteView key={2} path={Routes.workbench} /> },
  { label: "我的", picture: "ic_tabbar_mine", view: () => <RouteView key={3} path={Routes.setting} /> },
] as const;

/** The delay in ms before the other tabs are preloaded. By then the home has loaded its figures. */
const HOME_SETTLED = 700;

/** The main shell with its four tabs. Only the visible tab is mounted, so each starts afresh when it is selected. */
export const HomeMainPage = page<{ index?: number }>("HomeMainPage", ({ index = 0 }) => {
  const current = ref(index);
  void SharedPreHelper.getInstance().then((settings) => {
    Global.userName = settings.getString("user_name");
  });
  setTimeout(() => preload([Routes.overviewReportsPage, Routes.workbench, Routes.setting]), HOME_SETTLED);

  const bar = () => <BottomTabs tabs={TABS} {...bind(current, "value")} />;
  return () => <PageFrame v-slots={{ default: () => TABS[current.value]?.view(), bottom: bar }} />;
});
