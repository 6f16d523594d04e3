import { defineComponent, onMounted } from "vue";
import { keepsFresh, keepsToday } from "#/common/keeps_fresh";
import { Button } from "#/common/widgets/button";
import { RefreshView } from "#/common/widgets/refresh_view";
import { type Tile, TileGrid } from "#/common/widgets/tile_grid";
import { cateringInfo, Global } from "#/global";
import * as Application from "#/router/application";
import type { Path, StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import * as PushService from "#/services/push/push_service";
import { getMerchant } from "#/services/store_list";
import { isBrandAccount } from "#/services/store_scope";
import { checkStore, chooseStore, StoreTitle } from "#/widgets/store/account_grouping_widget";
import css from "./catering_home_page.module.css";
import { CateringHomeDataState } from "./widget/catering_home_data_state";
import { CateringHomeDataWidget } from "./widget/catering_home_data_widget";

interface HomeTile extends Tile {
  path: Path<StoreParams>;
  /** The page that it opens needs a single store. */
  ofStore?: boolean;
  /** Shown only to stores that sell stocked goods (theme 2), or only to the others. */
  stocked?: boolean;
}

const TILES: HomeTile[] = [
  { label: "订单管理", picture: "ic_home_order_manager", path: Routes.orderManagerPage, ofStore: true },
  { label: "菜品管理", picture: "ic_home_dish_manager", path: Routes.dishManagerPage, ofStore: true, stocked: false },
  { label: "会员管理", picture: "ic_home_member_manager", path: Routes.member },
  { label: "到账查询", picture: "ic_home_drrived", path: Routes.account },
  { label: "经营报表", picture: "ic_home_operate_report", path: Routes.homeManagementMainPage },
  { label: "商品销量", picture: "ic_home_sales", path: Routes.goodsStatisticsSalesPage },
  { label: "售罄管理", picture: "ic_home_inventory", path: Routes.goodsSkuInventoryPage, ofStore: true, stocked: true },
  { label: "菜品沽清", picture: "ic_home_inventory", path: Routes.dishesInventoryPage, ofStore: true, stocked: false },
];

/** The first tab: the day's figures of the selected store, and the most used functions. */
export const CateringHomePage = defineComponent(() => {
  const { theme } = cateringInfo();
  const tiles = TILES.filter(({ stocked }) => stocked === undefined || stocked === (theme === 2));
  const figures = new CateringHomeDataState();

  const showStore = () => figures.refresh(Global.selectedStore);
  const refresh = () => Promise.all([showStore(), Global.isHeadOffice && getMerchant()]);
  const switchStore = async () => {
    if (await chooseStore()) await showStore();
  };
  const open = ({ path, ofStore }: HomeTile) => {
    if (!ofStore || checkStore(showStore)) return Application.push(path, { data: Global.selectedStore });
  };
  const scan = () => Application.push(Routes.couponConsumeScanPage, { data: Global.selectedStore });

  PushService.resetBadge();
  onMounted(refresh);
  keepsFresh(figures);
  keepsToday(figures);

  return () => (
    // The pull-down spinner ends at once: the loading mask takes over.
    <RefreshView class={css.page} onRefresh={() => void refresh()}>
      <div class={css.top}>
        <header class={css.bar}>
          <h1 class={css.store}>
            <StoreTitle store={Global.selectedStore} onChoose={switchStore} />
          </h1>
          {!isBrandAccount() && <Button plain icon="ic_home_scan_consume" aria-label="扫码核销" onClick={scan} />}
        </header>
        <CateringHomeDataWidget state={figures} />
      </div>
      <section class={css.services}>
        <h2 class={css.heading}>经营概览</h2>
        <TileGrid tiles={tiles} onOpen={open} />
      </section>
    </RefreshView>
  );
});
