import { onMounted, shallowReactive } from "vue";
import { keepsFresh, keepsToday, today } from "#/common/keeps_fresh";
import { Loaded } from "#/common/loaded";
import { Button } from "#/common/widgets/button";
import { PageFrame } from "#/common/widgets/page_frame";
import { RefreshView } from "#/common/widgets/refresh_view";
import { type Tile, TileGrid } from "#/common/widgets/tile_grid";
import { Global, onSessionEnd } from "#/global";
import type { MerchantList } from "#/model/merchant_list_resp";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { Path, StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { ApplyShowProvider } from "#/services/db/shown_provider";
import * as PushService from "#/services/push/push_service";
import { getMerchant } from "#/services/store_list";
import * as DateUtil from "#/utils/date_util";
import { StoreTitle, showMerchantBottomDialog } from "#/widgets/store/account_grouping_widget";
import { HomeCommonApplyPage } from "./home_common_apply_page";
import css from "./home_page.module.css";
import { HomeDataState } from "./widget/home_data_state";
import { HomeDataWidget } from "./widget/home_data_widget";

/** The store that the retail home acts for; it has nothing to do with the one of the catering home. */
const retail = shallowReactive<{ selectedStore: MerchantList | null }>({ selectedStore: null });
onSessionEnd(() => {
  retail.selectedStore = null;
});

const TILES: (Tile & { path: Path<StoreParams> })[] = [
  { label: "订单管理", picture: "ic_home_order_manager", path: Routes.order },
  { label: "到账查询", picture: "ic_home_drrived", path: Routes.account },
  { label: "经营报表", picture: "ic_home_operate_report", path: Routes.homeManagementMainPage },
  { label: "商品销量", picture: "ic_home_sales", path: Routes.goodsStatisticsSalesPage },
  { label: "菜品管理", picture: "ic_home_dish_manager", path: Routes.dishManagerPage },
];

/** The home of the retail screens: today's trade, and the functions that its user has arranged. */
export const HomePage = page("HomePage", (_, self) => {
  const figures = new HomeDataState();
  const applyCodes = new Loaded(() => ApplyShowProvider.query());
  const reloadChoices = () => Promise.all([applyCodes.reload(), figures.loadKeys()]);
  const showStore = () => figures.refresh(retail.selectedStore);
  const refresh = () => Promise.all([showStore(), Global.isHeadOffice && getMerchant()]);
  const switchStore = async () => {
    const store = await showMerchantBottomDialog(retail.selectedStore);
    if (!store) return;
    retail.selectedStore = store;
    await showStore();
  };
  const open = ({ path }: (typeof TILES)[number]) => Application.push(path, { data: retail.selectedStore });
  // The retail screens open this page with the stack cleared, so there may be nothing to go back to.
  const leave = () => Application.push(Routes.homeMain, {}, { clearStack: true });

  PushService.resetBadge();
  void figures.start();
  void applyCodes.load();
  onMounted(refresh);
  keepsFresh({ reload: showStore });
  keepsToday({ reload: showStore });

  return () => (
    <PageFrame>
      <RefreshView onRefresh={() => void Promise.all([refresh(), reloadChoices()])}>
        <header class={css.header}>
          {self.canLeave && (
            <Button
              plain
              icon="ic_arrow_left"
              aria-label="返回"
              data-waits={undefined}
              data-back=""
              class={css.back}
              onClick={() => self.leave()}
            />
          )}
          <div class={css.titles}>
            <p class={css.date}>
              {DateUtil.formatDateStr(today(), "MM月dd日")} {DateUtil.getWeekday(DateUtil.localDate(today()))}
            </p>
            <h1 class={css.store}>
              <StoreTitle store={retail.selectedStore} onChoose={switchStore} />
            </h1>
          </div>
          {/* The main shell needs a catering session, which a retail sign-in alone does not bring. */}
          {Global.cateringLoginResp && <Button plain icon="ic_tabbar_home" aria-label="回到首页" onClick={leave} />}
        </header>
        <HomeDataWidget state={figures} />
        <h2 class={css.heading}>门店经营</h2>
        <div class={css.tiles}>
          <TileGrid tiles={TILES} onOpen={open} columns={TILES.length} />
        </div>
        <h2 class={css.heading}>常用功能</h2>
        <div class={css.tiles}>
          <HomeCommonApplyPage store={retail.selectedStore} codes={applyCodes} onReload={reloadChoices} />
        </div>
      </RefreshView>
    </PageFrame>
  );
});
