import { type Component, h, ref } from "vue";
import { Loaded } from "#/common/loaded";
import { BottomTabs } from "#/common/widgets/bottom_tabs";
import { LoadedView } from "#/common/widgets/loaded_view";
import { PageFrame } from "#/common/widgets/page_frame";
import { Global } from "#/global";
import { loadPage, preload } from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import * as SharedPreHelper from "#/services/sharedpre_helper";
import { CateringHomePage } from "./catering_home_page";

const HOME = { label: "首页", picture: "ic_tabbar_home" } as const;
const OTHERS = [
  { label: "报表", picture: "ic_tabbar_report", path: Routes.overviewReportsPage },
  { label: "工作台", picture: "ic_tabbar_work", path: Routes.workbench },
  { label: "我的", picture: "ic_tabbar_mine", path: Routes.setting },
] as const;

/** The delay in ms before the other tabs are preloaded. By then the home has loaded its figures. */
const HOME_SETTLED = 700;

/** The main shell with its four tabs. Only the visible tab is mounted, so each starts afresh when it is selected. */
export const HomeMainPage = page<{ index?: number }>("HomeMainPage", ({ index = 0 }, self) => {
  const current = ref(index);
  const pages = OTHERS.map(({ path }) => new Loaded(() => loadPage(path.text)));
  const select = (chosen: number) => {
    current.value = chosen;
    const chosenPage = pages[chosen - 1];
    if (chosenPage?.value === null) void chosenPage.load();
  };
  select(index);
  void SharedPreHelper.getInstance().then((settings) => {
    Global.userName = settings.getString("user_name");
  });
  let areFetched = false;
  setTimeout(async () => {
    const fetched = await preload(OTHERS.map(({ path }) => path));
    areFetched = fetched.every(({ status }) => status === "fulfilled");
  }, HOME_SETTLED);

  const draw = (view: Component) => h(view, { params: {}, self });
  const tab = () => {
    const at = current.value - 1;
    const loaded = pages[at];
    if (!loaded) return <CateringHomePage />;
    if (areFetched && loaded.status === "loading") return null; // it is there a moment later, and a spinner would only flash
    return <LoadedView key={at} loaded={loaded} what={OTHERS[at]?.label ?? ""} draw={draw} />;
  };
  const bar = () => <BottomTabs tabs={[HOME, ...OTHERS]} value={current.value} onChange={select} />;
  return () => <PageFrame v-slots={{ default: tab, bottom: bar }} />;
});
