import { goodsEditPage } from "#/widgets/stock/goods_edit";
import { goodsPickerPage } from "#/widgets/stock/goods_picker";
import { goodsSearchPage } from "#/widgets/stock/goods_search";
import { purchaseGoods } from "./purchase_goods";

export const PurchaseGoodsManagerPage = goodsPickerPage("PurchaseGoodsManagerPage", purchaseGoods);
export const PurchaseGoodsSearchPage = goodsSearchPage("PurchaseGoodsSearchPage", purchaseGoods);
export const PurchaseGoodsEditPage = goodsEditPage("PurchaseGoodsEditPage", purchaseGoods);
