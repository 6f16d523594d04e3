import * as Api from "#/api/api";
import type { Tile } from "#/common/widgets/tile_grid";
import { cateringInfo, Global, loginInfo } from "#/global";
import type { PictureName } from "#/resource/pictures";
import * as Application from "#/router/application";
import type { Path, StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { openChannelAuth } from "#/services/channel_auth";
import { checkStore } from "#/widgets/store/account_grouping_widget";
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
/** The same, for what belongs to one store: a brand account has to choose it first. */
const ofStore = ({ open, ...tile }: WorkbenchTile): WorkbenchTile => ({
  ...tile,
  open: () => checkStore(() => {}) && open(),
});

/** A sales channel. A brand account binds store by store, a store itself at once. */
const channel = (label: string, picture: PictureName, type: number): WorkbenchTile => ({
  label,
  picture,
  open() {
    const { role, merchantCode } = cateringInfo();
    if (role === 0) {
      return Application.push(Routes.takeawayStoreManagerPage, { channelType: String(type), title: label });
    }
    return type === 5 ? Application.push(Routes.tikTokPoiBindPage) : openChannelAuth(type, merchantCode);
  },
});

/** The workbench of whoever is signed in. */
export function workbenchSections(): Section[] {
  const { role, theme, clientId } = cateringInfo();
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
        !stocked && page("外卖商城", "ic_workbench_online_store", Routes.shopMain),
        page("会员管理", "ic_home_member_manager", Routes.member),
        role === 1 && ofStore(page("桌台管理", "icon_desk_management", Routes.deskManagementPage)),
        role === 0 && hasFranchisees && page("机构管理", "ic_workbench_JGGL", Routes.agencyListPage),
        hasFranchisees && page("管理费", "ic_workbench_GLF", Routes.franchiseListPage),
        hasFunds && { label: "资产", picture: "ic_workbench_ZC", open: actions.openAssets },
        ofStore(page("外卖订单", "ic_workbench_ZYWM", Routes.takeoutOrderPage)),
        !stocked && {
          label: "点餐",
          picture: "ic_workbench_order_meal",
          open: () => {
            void actions.refreshUnDiscount();
            return checkStore(() => {}) && actions.openOrderMeal();
          },
        },
        role !== 0 && { label: "交接班", picture: "ic_workbench_JJB", open: actions.openShifts },
        {
          label: "视频监控",
          picture: "ic_workbench_spjk",
          open: () => Promise.all([actions.startVideo(), checkStore(() => {}) && actions.openVideo()]),
        },
      ),
    },
    {
      title: "网店业务",
      tiles: [
        channel("美团外卖", "ic_workbench_meituan", 2),
        channel("饿了么", "ic_workbench_elem", 3),
        channel("美团团购", "ic_workbench_MTTG", 4),
        channel("抖音团购", "ic_workbench_douyin", 5),
      ],
    },
    {
      title: "供应链商品管理",
      tiles: [
        page("原料管理", "ic_workbench_YLGL", Routes.goodsManagerPage),
        page("品牌", "ic_workbench_PP", Routes.brandManagerPage),
        page("单位", "ic_workbench_DW", Routes.unitManagerPage),
      ],
    },
    {
      title: "供应链库存管理",
      tiles: shown(
        page("自采入库", "ic_workbench_ZCRK", Routes.stockInRecordListPage),
        page("采购退货", "ic_workbench_CGTH", Routes.returnGoodsPage),
        page("采购", "ic_workbench_CG", Routes.purchaseRecordListPage),
        delivers && page("采购配送", "ic_workbench_CGPS", Routes.deliveryRecordListPage),
        page("库存查询", "ic_workbench_KCCX", Routes.inventoryManagerPage),
        page("库存调整", "ic_workbench_KCTZ", Routes.stockAdjustRecordListPage),
        page("库存调拨", "ic_workbench_KCDB", Routes.stockTransferRecordListPage),
        page("快速盘点", "ic_workbench_KSPD", Routes.fastInventoryListPage),
        page("实物盘点", "ic_workbench_SWPD", Routes.inventoryPhysicalListPage),
      ),
    },
  ];
}
