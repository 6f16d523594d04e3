import { openReply } from "#/model/base_resp";
import { id, int, jsonTextList, list, orBlank, part, real, record, sparse, text, wholeRecord } from "#/model/record";

export class Attributes extends wholeRecord({ name: text, details: list(text) }) {}

/** One pair of a specification's name, such as 份量 and 大份. */
export class SpecsDetail extends record({ name: text, value: text }) {}
const pairs = jsonTextList(part(() => SpecsDetail));

/** One specification of a mall goods. */
export class GoodsSpec extends wholeRecord({
  code: text,
  barcode: text,
  unitType: real,
  unit: text,
  stockType: real,
  stock: real,
  maxStock: real,
  price: real,
  memberPrice: real,
  skuWeight: real,
  skuPackFee: real,
  initStock: real,
  exchangePoint: real,
  exchangeCommodity: real,
  /** JSON text of a list of `SpecsDetail`. */
  name: text,
  img: text,
}) {
  /** "份量/大份/辣度/微辣"; "" where the name is no list of pairs. */
  get heading() {
    return (pairs.read(this.name, "name") ?? []).map(({ name, value }) => `${name ?? ""}/${value ?? ""}`).join("/");
  }
}

export const GoodsStatus = { onShelf: 0, offShelf: 1 } as const;
/** A way of delivery is offered at 0, whereas a way to pay is accepted at 1. */
export const DELIVERY_WAY = { on: 0, off: 1 } as const;
export const PAY_WAY = { on: 1, off: 0 } as const;

/** A goods of the online mall. */
export class GoodsBean extends record({
  /** null or 0 until it is saved. */
  goodsId: id,
  categoryId: id,
  goodsName: text,
  goodsSpecType: int,
  goodsPrice: real,
  /** The postage. */
  goodsPackFee: real,
  goodsImgs: sparse(orBlank(list(text))),
  attributes: sparse(list(part(() => Attributes))),
  goodsSpec: list(part(() => GoodsSpec)),
  goodsStock: int,
  goodsStockType: int,
  goodsRequired: int,
  goodsStatus: int,
  buyMinNum: int,
  buyLimitNum: int,
  buyDayLimitNum: int,
  cityDeliveryStatus: int,
  selfPickStatus: int,
  recommendStatus: int,
  expressStatus: int,
  goodsBarcode: text,
  categoryScene: int,
  supportMemberPay: int,
  supportWechatPay: int,
  pointsExchangeCommodity: int,
}) {
  get isOffShelf() {
    return this.goodsStatus === GoodsStatus.offShelf;
  }
  get hasManySpecs() {
    return (this.goodsSpec?.length ?? 0) > 1;
  }
}

/** A page of goods, or a list of the one that was asked for. */
export class GoodsListResp extends openReply({ result: orBlank(list(part(() => GoodsBean))) }) {}
