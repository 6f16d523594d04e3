import { Goods } from "#/model/goods/goods_list_resp";
import type { GoodsQuery } from "#/model/goods/goods_query_resp";
import type { FastInventoryGoods, InventoryGoods, InventoryGoodsMsg } from "#/model/goods/inventory_goods_resp";
import { PurchaseGoods, PurchaseGoodsPackage } from "#/model/goods/purchasegoods_query_resp";
import type { TransferGoods } from "#/model/goods/transfergoods_msg_resp";
import { PurchaseRecordGoods, PurchaseRecordPackage } from "#/model/purchase/purchase_record_detail_resp";
import type { StockAdjustRecordGoods } from "#/model/stockadjust/stockadjust_record_detail_resp";
import type { StockInRecordGoods } from "#/model/stockin/stockin_record_detail_resp";
import { StockTransferRecordGoods } from "#/model/stocktransfer/stocktransfer_record_detail_resp";
import { getDoubleByValueStr, getNoRoundNumByValueDouble } from "#/utils/num_util";

// Conversions between the goods that a query finds, the lines of a cart and the lines of a saved document. Each makes new records,
// and keeps fractions and prices.

type Members<T> = Exclude<keyof T, "toJson">;

/** Copies the members that both records have. `names` maps a member to its name in the source; null skips it. */
function fill<To extends object, From extends object>(
  to: To,
  from: From,
  names: { [M in Members<To>]?: Members<From> | null } = {},
): To {
  for (const member of Object.keys(to) as Members<To>[]) {
    const name = names[member] === undefined ? member : names[member];
    const value = name && (from as Record<PropertyKey, unknown>)[name];
    if (value != null) to[member] = value as To[Members<To>];
  }
  return to;
}

const each =
  <From, To>(convert: (one: From) => To) =>
  (list: readonly From[] | null | undefined): To[] =>
    (list ?? []).map((one) => convert(one));

/** Without a price of its own, a line takes the goods' cost. */
const priced = (goods: Goods, price: number | null = null) => {
  goods.stockInPrice = price ?? goods.goodsCostPrice;
  return goods;
};
const withAmount = (goods: Goods) => {
  goods.stockInAmount = getNoRoundNumByValueDouble(goods.stockInCnt * goods.stockInPrice, 2) ?? 0;
  return goods;
};

/** The names that stock requests and documents use for the category, unit and brand fields. */
const STOCK_NAMES = {
  categoryId: "goodsCategoryId",
  categoryName: "goodsCategoryName",
  goodsUnit: "goodsUnitName",
  goodsBrand: "goodsBrandName",
} as const;

/** Matches the results of a second request to the goods of a list, by barcode. */
export function addDetails(goodsList: Goods[], details: readonly InventoryGoodsMsg[] | null) {
  const known = new Map(details?.map((detail) => [detail.goodsBarcode, detail]));
  return goodsList.map((goods) => fill(goods, known.get(goods.goodsBarcode) ?? {}, STOCK_NAMES as object));
}

/** Like `addDetails`, for a transfer: it copies only the stock of the two stores. */
export function setGoodsStock(goodsList: Goods[], details: readonly TransferGoods[]) {
  const stocks = new Map(details.map(({ goodsBarcode, stock, askStock }) => [goodsBarcode, { stock, askStock }]));
  return goodsList.map((goods) => fill(goods, stocks.get(goods.goodsBarcode) ?? {}));
}

export const goodsQuery2Goods = (found: GoodsQuery) =>
  priced(
    fill(new Goods({ selected: true, goodsCostPrice: getDoubleByValueStr(found.goodsCostPrice) }), found, {
      goodsCostPrice: null,
    }),
    found.stockInPrice,
  );
export const fastInventoryGoodsQuery2Goods = (found: FastInventoryGoods) =>
  priced(fill(new Goods({ selected: true }), found));
export const inventoryGoodsQuery2Goods = (found: InventoryGoods) =>
  fill(new Goods({ selected: true }), found, STOCK_NAMES);
export const transferGoodsQuery2Goods = (found: TransferGoods) =>
  priced(fill(new Goods({ selected: true }), found, STOCK_NAMES), found.stockInPrice);

/** In a document's line, "stock" is the line's quantity, not the store's stock. */
const COUNTED = { stock: null, stockInCnt: "stock", stockInPrice: "goodsCostPrice" } as const;

export const stockInGoods2GoodsList = each((line: StockInRecordGoods) =>
  withAmount(fill(new Goods(), line, { ...COUNTED, categoryId: "goodsCategoryId", categoryName: "goodsCategory" })),
);
export const stockAdjustGoods2GoodsList = each((line: StockAdjustRecordGoods) =>
  withAmount(fill(new Goods(), line, { ...COUNTED, categoryId: "goodsCategoryId" })),
);

export const stockTransferGoods2GoodsList = each((line: StockTransferRecordGoods) =>
  withAmount(
    fill(new Goods(), line, {
      ...STOCK_NAMES,
      stock: "goodsStock",
      stockInCnt: "purchaseStock",
      stockInPrice: "goodsCostPrice",
    }),
  ),
);
export const goods2StockTransferGoodsList = (transferNo: string | null, goodsList: readonly Goods[] | null) =>
  each((goods: Goods) =>
    fill(new StockTransferRecordGoods({ transferNo, status: 0 }), goods, {
      goodsCategoryId: "categoryId",
      goodsCategoryName: "categoryName",
      goodsUnitName: "goodsUnit",
      goodsBrandName: "goodsBrand",
      goodsStock: "stock",
      purchaseStock: "stockInCnt",
      goodsCostPrice: "stockInPrice",
      totalAmount: "stockInAmount",
    }),
  )(goodsList);

/** Both the cart and the order count in pieces. Of a line's units, only the ordered one is kept. */
export const purchaseGoods2GoodsList = each((line: PurchaseRecordGoods) => {
  const { unit } = line;
  const goods = fill(new PurchaseGoods(), line, { stockInCnt: "purchaseCnt" });
  goods.packageResponseList = unit ? [fill(new PurchaseGoodsPackage(), unit)] : [];
  goods.stockInPrice = unit?.wholesalePrice ?? null;
  goods.stockInAmount = getDoubleByValueStr(line.purchaseAmt);
  return goods;
});
export const goods2PurchaseGoodsList = each((goods: PurchaseGoods) => {
  const { unit } = goods;
  const line = fill(new PurchaseRecordGoods(), goods, { purchaseCnt: "stockInCnt" });
  // A stored unit without a price must not come back priced at 0.
  const wholesalePrice = goods.stockInPrice === null ? null : unit?.wholesalePrice;
  line.packageResponseList = unit ? [new PurchaseRecordPackage({ ...unit, wholesalePrice })] : [];
  line.purchaseAmt = String(goods.stockInAmount);
  line.deliveryNumber = getNoRoundNumByValueDouble(goods.stockInCnt / (unit?.purchaseFactor || 1), 4);
  line.goodsPackageId = unit?.goodsPackageId ?? null;
  line.packageFactor = unit?.packageFactor ?? null;
  line.deliveryPrice = unit?.originWholesalePrice ?? null;
  line.originWholesalePrice = unit?.originWholesalePrice ?? null;
  return line;
});
