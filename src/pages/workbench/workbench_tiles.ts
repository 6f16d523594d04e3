import * as Api from "#/api/api";
import type { Tile } from "#/common/widgets/tile_grid";
import { cateringInfo, Global, loginInfo } from "#/global";
import type { PictureName } from "#/resource/pictures";
import * as Application from "#/router/application";
import type { Path, StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { openChannelAuth } from "#/services/channel_auth";
import { isBrandAccount, isStoreOperator } from "#/services/store_scope";
import { checkStore } from "#/widgets/store/account_grouping_widget";
import { CHANNEL } from "./channel";
import * as actions from "./workbench_actions";

export interface WorkbenchTile extends Tile {
  open: () => unknown;
}
interface Section {
  title: string;
  tiles: WorkbenchTile[];
}

const page = (label: string, picture: PictureName, path: Path<StoreParams>): WorkbenchTile => ({
  label,
  picture,
  open: () => Application.push(path, { data: Global.selectedStore }),
});
/** Wraps a tile whose page needs a single store: a brand account has to choose one first. */
const ofStore = ({ open, ...tile }: WorkbenchTile): WorkbenchTile => ({
  ...tile,
  open: () => checkStore(() => {}) && open(),
});

/** A sales channel's tile. A brand account gets a list of stores to bind; a store account binds itself directly. */
const channel = (label: string, picture: PictureName, type: number): WorkbenchTile => ({
  label,
  picture,
  open() {
    if (isBrandAccount()) {
      return Application.push(Routes.takeawayStoreManagerPage, { channelType: String(type), title: label });
    }
    return type === CHANNEL.douyin
      ? Application.push(Routes.tikTokPoiBindPage)
      : openChannelAuth(type, cateringInfo().merchantCode);
  },
});

/** The workbench of whoever is signed in. */
export function workbenchSections(): Section[] {
  const { theme, clientId } = cateringInfo();
  const { merchantType } = loginInfo();
  const stocked = theme === 2;
  const hasFranchisees = clientId === Api.franchiseClientId;
  const hasFunds = hasFranchisees || clientId === Api.assetsExtraClientId;
  const delivers = Global.isHeadOffice || (merchantType !== 0 && merchantType !== 1);
  const shown = (...tiles: (WorkbenchTile | false)[]) => tiles.filter((tile) => tile !== false);

  return [
    {
      title: "门店业务",
      tiles: shown(
        !stocked && ofStore(page("菜品管理", "ic_home_dish_manager", Routes.dishManagerPage)),
        stocked && ofStore(page("售罄管理", "ic_home_inventory", Routes.goodsSkuInventoryPage)),
        !stocked && ofStore(page("菜品沽清", "ic_home_inventory", Routes.dishesInventoryPage)),
        page("到账查询", "ic_home_drrived", Routes.account),
        !stocked && page("外卖商城", "ic_menu_shop", Routes.shopMain),
        page("会员管理", "ic_home_member_manager", Routes.member),
        isStoreOperator() && ofStore(page("桌台管理", "icon_desk_management", Routes.deskManagementPage)),
        isBrandAccount() && hasFranchisees && page("机构管理", "ic_workbench_JGGL", Routes.agencyListPage),
        hasFranchisees && page("管理费", "ic_workbench_GLF", Routes.franchiseListPage),
        hasFunds && { label: "资产", picture: "ic_menu_money", open: actions.openAssets },
        ofStore(page("外卖订单", "ic_workbench_ZYWM", Routes.takeoutOrderPage)),
        !stocked && {
          label: "点餐",
          picture: "ic_workbench_order_meal",
          open: () => {
            void actions.refreshUnDiscount();
            return checkStore(() => {}) && actions.openOrderMeal();
          },
        },
        !isBrandAccount() && { label: "交接班", picture: "ic_menu_shift", open: actions.openShifts },
        {
          label: "视频监控",
          picture: "ic_menu_monitor",
          open: () => Promise.all([actions.startVideo(), checkStore(() => {}) && actions.openVideo()]),
        },
      ),
    },
    {
      title: "网店业务",
      tiles: [
        channel("美团外卖", "ic_workbench_meituan", CHANNEL.meituan),
        channel("饿了么", "ic_workbench_elem", CHANNEL.eleme),
        channel("美团团购", "ic_workbench_MTTG", CHANNEL.meituanGroup),
        channel("抖音团购", "ic_workbench_douyin", CHANNEL.douyin),
      ],
    },
    {
      title: "供应链商品管理",
      tiles: [
        page("原料管理", "ic_workbench_YLGL", Routes.goodsManagerPage),
        page("品牌", "ic_menu_brand", Routes.brandManagerPage),
        page("单位", "ic_menu_unit", Routes.unitManagerPage),
      ],
    },
    {
      title: "供应链库存管理",
      tiles: shown(
        page("自采入库", "ic_menu_stockin", Routes.stockInRecordListPage),
        page("采购退货", "ic_menu_return", Routes.returnGoodsPage),
        page("采购", "ic_workbench_CG", Routes.purchaseRecordListPage),
        delivers && page("采购配送", "ic_workbench_CGPS", Routes.deliveryRecordListPage),
        page("库存查询", "ic_menu_stockquery", Routes.inventoryManagerPage),
        page("库存调整", "ic_menu_stockadjust", Routes.stockAdjustRecordListPage),
        page("库存调拨", "ic_menu_stocktransfer", Routes.stockTransferRecordListPage),
        page("快速盘点", "ic_menu_inventory", Routes.fastInventoryListPage),
        page("实物盘点", "ic_menu_physical", Routes.inventoryPhysicalListPage),
      ),
    },
    {
      title: "更多服务",
      tiles: shown(
        { label: "零售首页", picture: "ic_workbench_retail", open: () => Application.push(Routes.home) },
        page("托管服务", "ic_menu_entrust", Routes.entrustPage),
        page("门控管理", "ic_menu_door", Routes.gatingListPage),
        page("设备管理", "ic_menu_devices", Routes.monitorListPage),
        page("银豹授权", "ic_menu_binding", Routes.ybBindingPage),
        ofStore(page("铺易达", "ic_menu_weshop", Routes.weShopPage)),
        Api.invoiceGoodsId !== "" && {
          label: "电子发票",
          picture: "ic_workbench_invoice",
          open: () => Application.push(Routes.electronicInvoicePage, { data: Api.invoiceGoodsId }),
        },
        { label: "我的订单", picture: "ic_menu_list", open: () => Application.push(Routes.serviceMarketOrderListPage) },
      ),
    },
  ];
}
