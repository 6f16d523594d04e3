import { catalogueOf } from "./goods";
import { goodsByBarcode, roundStock } from "./stock";
import { supplierOf } from "./suppliers";

/** 0 直营店, 2 供应商, 3 总仓: a head office keeps the warehouse. */
export const merchantTypeOf = (code: string | null) => (supplierOf(code) ? 2 : catalogueOf(code ?? "") ? 3 : 0);

/** How a barcode is bought. Single pieces come by the case, weighed goods from 2 kg up; a pack's own barcode counts packs. */
export function purchaseUnitOf(store: string, goodsBarcode: string) {
  const goods = goodsByBarcode(store, goodsBarcode);
  if (!goods) return undefined;
  const pack = goods.packages.find((one) => one.goodsBarcode === goodsBarcode);
  const packageFactor = pack?.packageFactor ?? 1;
  return {
    goodsBarcode,
    goodsPackageId: pack?.goodsPackageId ?? null,
    packageName: pack?.packageName ?? null,
    goodsUnitId: (pack ?? goods).goodsUnitId,
    packageFactor,
    purchaseFactor: pack ? 1 : (goods.packages[0]?.packageFactor ?? 1),
    minQuantity: goods.isWeighed ? 2 : 0,
    wholesalePrice: roundStock(goods.goodsCostPrice * packageFactor),
  };
}

/** A line, which is kept in pieces, in the unit of its barcode. */
export function inUnits(store: string, line: { goodsBarcode: string; count: number; price: number }) {
  const {
    goodsPackageId = null,
    packageFactor = 1,
    purchaseFactor = 1,
  } = purchaseUnitOf(store, line.goodsBarcode) ?? {};
  const count = roundStock(line.count / packageFactor);
  return {
    goodsPackageId,
    packageFactor,
    purchaseFactor,
    count,
    deliveryNumber: roundStock(count / purchaseFactor),
    price: roundStock(line.price * packageFactor),
    amount: roundStock(line.count * line.price),
  };
}

/** The other way round. */
export function inPieces(store: string, goodsBarcode: string, count: number, price: number | null) {
  const pieces = purchaseUnitOf(store, goodsBarcode)?.packageFactor ?? 1;
  return { goodsBarcode, count: roundStock(count * pieces), price: (price ?? Number.NaN) / pieces };
}
