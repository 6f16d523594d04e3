import { STORE } from "../journey";
import type { Tour } from "./visit";

const store = { data: null };
const part = { data: null, goodsName: "招牌仙草奶茶", merchant: null };

export default [
  {
    account: STORE,
    visits: [
      ["/dishManagerPage", store],
      ["/dishCategoryManagerPage", { ...store, source: "manage" }],
      ["/dishCategoryEditPage", { ...store, id: 21 }],
      ["/dishTypePage", store],
      ["/dishesAddPage", store],
      ["/dishesAddWeighPage", store],
      ["/dishesAddPackagePage", store],
      ["/dishesEditPage", { ...store, goodsId: 14 }],
      ["/dishesEditPackagePage", { ...store, goodsId: 17 }],
      ["/dishBatchCreatePage", store],
      ["/dishSkuPage", { ...part, source: "normal" }],
      ["/dishAttributePage", part],
      ["/dishAddComboPage", part],
      ["/dishSelectPage", part],
      ["/mealGoodsSearchPage", { ...part, barcode: "沙茶面" }],
      ["/dishesInventoryPage", store],
      ["/goodsSkuInventoryPage", store],
    ],
  },
] satisfies Tour[];
