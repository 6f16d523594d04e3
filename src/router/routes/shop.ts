import type { Id } from "#/model/record";
import type { GoodsCategoryBean, GoodsCategoryGroup } from "#/model/shop/goods/goods_category_resp";
import type { GoodsSpec } from "#/model/shop/goods/goods_resp";
import type { TableOpenTimeList } from "#/model/shop/management/shop_management_setting_bean";
import type { ShopOrderTakeout } from "#/model/shop/shop_order_takeout";
import { Path, type StoreParams } from "#/router/path";

/** Which operating modes are open, and the first rule of the delivery hours. */
export interface ShopModes {
  selfRaisingSwitch: boolean;
  takeoutSwitch: boolean;
  selfLocalSwitch: boolean;
  takeoutSwitchVal: TableOpenTimeList | null;
}
/** The current hours of one mode. */
export interface HoursParams {
  data?: TableOpenTimeList[];
}
export interface CategoryParams {
  /** None: the signed-in merchant's. */
  merchantCode?: string | null;
  /** The categories as far as they are known already. */
  dataGroup?: GoodsCategoryGroup[];
}
export interface SelectCategoryParams extends CategoryParams {
  data?: GoodsCategoryBean | null;
}
export interface AddGoodsParams extends CategoryParams {
  /** None: a new goods. */
  goodsId?: Id;
  /** The category in which a new goods begins. */
  selectGroup?: GoodsCategoryBean | null;
}
export interface SpecParams {
  goodsSpecs?: GoodsSpec;
  goodsName?: string | null;
}
/** The edited specification, or "remove" to delete it. */
export type SpecResult = GoodsSpec | "remove";

/** The online mall. */
export const shop = {
  shopMain: new Path<StoreParams>("/shopMain"),
  shopSetting: new Path("/shopSetting"),
  shopManagement: new Path<StoreParams, ShopModes>("/shopManagement"),
  shopManagementTimePage: new Path<HoursParams, TableOpenTimeList[]>("/shopManagementTimePage"),
  shopManagementTimeSelectPage: new Path<HoursParams, TableOpenTimeList>("/shopManagementTimeSelectPage"),
  goodsPage: new Path<StoreParams>("/goodsPage"),
  /** Closes with true when the order was refunded, or may have been. */
  shopOrderRefundPage: new Path<{ data?: ShopOrderTakeout }, true>("/shopOrderRefundPage"),
  shopBuyCode: new Path("/shopBuyCode"),
  shopOrderPrintPage: new Path("/shopOrderPrintPage"),
  classificationManagerPage: new Path<StoreParams>("/classificationManagerPage"),
  selectCateGoryPage: new Path<SelectCategoryParams, GoodsCategoryBean>("/selectCateGoryPage"),
  /** Closes without a result. The goods may have changed even without a save: they can be taken off the shelf there. */
  addGoodsPage: new Path<AddGoodsParams>("/addGoodsPage"),
  updateGoodsSpecsPage: new Path<SpecParams, SpecResult>("/updateGoodsSpecsPage"),
};
