import { goodsOf, LIBRARY } from "../../data/goods";
import type { PanelFeature } from "../feature";

export default {
  codes: {
    商品条码: ({ store }) => [
      ...(goodsOf(store.merchantCode) ?? [])
        .slice(0, 6)
        .flatMap((goods) => [
          { code: goods.goodsBarcode, note: goods.goodsName },
          ...goods.packages.map((one) => ({ code: one.goodsBarcode, note: `${goods.goodsName}（大包装）` })),
        ]),
      ...Object.entries(LIBRARY).map(([code, { productName }]) => ({ code, note: `${productName}（未建档）` })),
    ],
  },
} satisfies PanelFeature;
