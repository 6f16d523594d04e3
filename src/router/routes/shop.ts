import { Path, type StoreParams } from "#/router/path";

/** The online mall. */
export const shop = {
  shopMain: new Path<StoreParams>("/shopMain"),
  shopSetting: new Path("/shopSetting"),
  shopManagement: new Path<StoreParams>("/shopManagement"),
  shopManagementTimePage: new Path<StoreParams>("/shopManagementTimePage"),
  shopManagementTimeSelectPage: new Path<StoreParams>("/shopManagementTimeSelectPage"),
  goodsPage: new Path<StoreParams>("/goodsPage"),
  shopOrderRefundPage: new Path<StoreParams>("/shopOrderRefundPage"),
  shopBuyCode: new Path("/shopBuyCode"),
  shopOrderPrintPage: new Path("/shopOrderPrintPage"),
  classificationManagerPage: new Path<StoreParams>("/classificationManagerPage"),
  selectCateGoryPage: new Path<StoreParams>("/selectCateGoryPage"),
  addGoodsPage: new Path<StoreParams>("/addGoodsPage"),
  updateGoodsSpecsPage: new Path<StoreParams>("/updateGoodsSpecsPage"),
};
