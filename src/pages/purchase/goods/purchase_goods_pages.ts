import { goodsEditPage } from "#/widgets/stock/goods_edit";
import { goodsManagerPage } from "#/widgets/stock/goods_manager";
import { goodsSearchPage } from "#/widgets/stock/goods_search";
import { purchaseGoods } from "./purchase_goods";

export const PurchaseGoodsManagerPage = goodsManagerPage("PurchaseGoodsManagerPage", purchaseGoods);
export const PurchaseGoodsSearchPage = goodsSearchPage("PurchaseGoodsSearchPage", purchaseGoods);
export const PurchaseGoodsEditPage = goodsEditPage("PurchaseGoodsEditPage", purchaseGoods);
