import { openReply } from "#/model/base_resp";
import { id, int, list, or, part, real, realOf, record, sparse, text, textOf } from "#/model/record";
import { shopGoods } from "./goods_list_resp";

/** A larger pack of the same goods, with a barcode of its own. */
export class GoodsPackage extends record({ goodsBarcode: text, packageFactor: int, goodsPrice: real }) {}

/** The prices for members, of which the app keeps the first. It is stored as it was typed, so it may be any text. */
export class MemberPriceData extends record({ memberPrice: textOf }) {}

/** Everything that is kept of one goods. */
export class GoodsQuery extends record({
  ...shopGoods,
  goodsStock: textOf,
  goodsCostPrice: textOf,
  goodsPrice: real,
  memberPriceData: sparse(part(() => MemberPriceData)),
  /** 1: sold by weight. */
  goodsUnitType: int,
  /** 0 on sale, 1 sold out, 2 and 3 on the way out. */
  goodsStatus: int,
  goodsPackageList: sparse(list(part(() => GoodsPackage))),
  stock: or(real, 0),
  expirationDay: int,
  expirationWarnDay: int,
  stockWarnLowerLimit: textOf,
  stockWarnUpperLimit: textOf,
  stockControlSwitch: int,
  useBarcodeScale: int,
  weighingCode: text,
  plu: text,
  shortcut: text,
  goodsOriginPlace: text,
  goodsSpecInfo: text,
  inputTaxRate: textOf,
  outputTaxRate: textOf,
  stockInCnt: or(real, 0),
  stockInPrice: realOf,
  inventoryStock: or(int, 0),
}) {}

export class GoodsQueryResp extends openReply({ result: part(() => GoodsQuery) }) {}

/** New goods as they were saved. */
export class GoodsAddResult extends record({ id }) {}
export class GoodsAddResp extends openReply({ result: part(() => GoodsAddResult) }) {}

/** What the public goods library knows of a barcode. */
export class GoodsMiniResp extends record({ productName: text, productPrice: text }) {}
