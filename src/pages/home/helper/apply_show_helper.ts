import type { Tile } from "#/common/widgets/tile_grid";
import type { MerchantList } from "#/model/merchant_list_resp";
import type { PictureName } from "#/resource/pictures";
import * as Application from "#/router/application";
import type { Path, StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { getGatingDeviceList } from "#/services/entrust/gating_devices";
import { storeOrOwn } from "#/services/store_scope";

/** A function of the retail home, by the code under which the user's choice is stored. */
export interface Apply extends Tile {
  code: string;
  /** null: the live video, which the device plays itself. */
  path: Path<StoreParams> | null;
}

const TABLE: [code: string, label: string, picture: PictureName, path: Apply["path"]][] = [
  ["TGFW", "托管服务", "ic_menu_entrust", Routes.entrustPage],
  ["TGSJ", "托管数据", "ic_menu_data", Routes.entrustReportPage],
  ["TGJL", "托管记录", "ic_menu_support", Routes.entrustRecordPage],
  ["TGDD", "托管订单", "ic_menu_list", Routes.entrustOrderPage],
  ["SPJK", "视频监控", "ic_menu_monitor", null],
  ["CRJL", "出入记录", "ic_menu_visits", Routes.inAndOutRecordPage],
  ["TKD", "调款单", "ic_menu_list", Routes.entrustRevisePricePage],
  ["SYTM", "收银台码", "ic_menu_codepay", Routes.entrustQrCodePage],
  ["MKGL", "门控管理", "ic_menu_door", Routes.gatingListPage],
  ["SBGL", "设备管理", "ic_menu_devices", Routes.monitorListPage],
  ["ZC", "资产", "ic_menu_money", Routes.propertyPage],
  ["JB", "交班", "ic_menu_shift", Routes.shiftsRecordsPage],
  ["ZXSC", "在线商城", "ic_menu_shop", Routes.shopMain],
  ["HY", "会员", "ic_home_member_manager", Routes.member],
  ["SPGL", "原料管理", "ic_workbench_YLGL", Routes.goodsManagerPage],
  ["PPGL", "品牌", "ic_menu_brand", Routes.brandManagerPage],
  ["DWGL", "单位", "ic_menu_unit", Routes.unitManagerPage],
  ["KCCX", "库存查询", "ic_menu_stockquery", Routes.inventoryManagerPage],
  ["KCTZ", "库存调整", "ic_menu_stockadjust", Routes.stockAdjustRecordListPage],
  ["KCDB", "库存调拨", "ic_menu_stocktransfer", Routes.stockTransferRecordListPage],
  ["KSPD", "快速盘点", "ic_menu_inventory", Routes.fastInventoryListPage],
  ["PD", "实物盘点", "ic_menu_physical", Routes.inventoryPhysicalListPage],
  ["ZCRK", "自采入库", "ic_menu_stockin", Routes.stockInRecordListPage],
  ["CGTH", "采购退货", "ic_menu_return", Routes.returnGoodsPage],
  ["WDT", "铺易达", "ic_menu_weshop", Routes.weShopPage],
  ["YBSQ", "银豹授权", "ic_menu_binding", Routes.ybBindingPage],
  ["EWMSK", "二维码收款", "ic_menu_codepay", Routes.storeCodeList],
  ["SMSK", "扫码收款", "ic_menu_scanpay", Routes.collection],
  ["SMTK", "扫码退款", "ic_menu_refund", Routes.scanCodeRefund],
  ["YZHX", "验证核销", "ic_menu_verification", Routes.verificationPage],
];
const APPLIES = new Map(TABLE.map(([code, label, picture, path]) => [code, { code, label, picture, path }]));

/** The functions behind these codes, in their order. A code that this version doesn't know is left out. */
export const appliesOf = (codes: readonly string[]): Apply[] =>
  codes.map((code) => APPLIES.get(code)).filter((apply) => apply !== undefined);

/** Opens a function for the store that the home shows. */
export function openApply({ path }: Apply, store: MerchantList | null | undefined) {
  if (path) return Application.push(path, { data: store });
  return getGatingDeviceList(storeOrOwn(store) ?? "");
}
