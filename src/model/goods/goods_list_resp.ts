import { openReply } from "#/model/base_resp";
import { bool, id, int, list, or, part, real, record, sparse, text } from "#/model/record";

/** The goods fields that the shop's records have in common. */
export const shopGoods = {
  goodsId: id,
  categoryId: id,
  categoryName: text,
  goodsUnitId: id,
  goodsUnit: text,
  goodsBrandId: id,
  goodsBrand: text,
  /** Pieces in a package. */
  packageFactor: int,
  goodsCode: text,
  goodsBarcode: text,
  goodsName: text,
};

/** The shop's goods, as its lists give them, and the line of every stock document: what is counted, bought, moved or written off. */
export class Goods extends record({
  ...shopGoods,
  goodsImg: text,
  goodsCostPrice: or(real, 0),
  goodsPrice: real,
  goodsStatus: int,
  stock: real,
  /** The stock of the store that asks for the goods. */
  askStock: real,

  // The line of a document.
  stockInCnt: or(real, 0),
  /** What stocktaking counted, and how far that is from the book. */
  inventoryStock: or(int, 0),
  profitStock: or(int, 0),
  profitType: or(int, 0),
  selected: or(bool, false),
  stockInPrice: or(real, ({ goodsCostPrice }) => (goodsCostPrice as number | null) ?? 0),
  stockInAmount: or(real, 0),
}) {}

/** A page of goods. */
export class GoodsList extends record({
  pageCount: int,
  totalCount: int,
  items: sparse(list(part(() => Goods))),
}) {}

export class GoodsResp extends openReply({ result: part(() => GoodsList) }) {}
