import {
  type Field,
  id,
  int,
  jsonTextList,
  list,
  or,
  part,
  readOnly,
  real,
  record,
  sparse,
  text,
  textOf,
} from "#/model/record";

/** The discount of one goods line. */
export class ShopOrderDiscountDetail extends record({
  cardType: readOnly(int),
  /** The discount of each piece, joined by ",". */
  singleDiscountPriceStr: text,
  discountTotal: real,
  /** The price of one piece after the discount. */
  price: real,
}) {}

/** The backend writes "" where a line has no detail. */
const discountDetailBean: Field<ShopOrderDiscountDetail | null> = {
  read: (json) => (typeof json === "object" && json !== null ? ShopOrderDiscountDetail.fromJson(json) : null),
  write: (value) => value?.toJson() ?? "",
};

export class ShopOrderGoodsAttr extends record({ name: text, value: text }) {}
/** One item of a set meal. */
export class ShopOrderGoodsPackage extends record({ goodsName: text, goodsSpec: text, goodsQuantity: int }) {}
/** An add-on. */
export class ShopOrderGoodsMaterials extends record({
  materialId: id,
  materialName: text,
  materialPrice: real,
  materialCount: int,
}) {}

/** A goods line of a mall order. */
export class ShopOrderGoods extends record({
  goodsId: id,
  /** This line within the order. */
  goodsOrderId: id,
  goodsName: text,
  discountAmount: real,
  /** The discount's detail, as JSON text. */
  discountDetail: text,
  goodsQuantity: int,
  /** How many can still be refunded. */
  surplusQuantity: int,
  goodsPrice: real,
  /** The price that refunds are reckoned with. */
  goodsSellPrice: real,
  spec: text,
  skuId: id,
  totalAmount: real,
  receiptAmount: real,
  /** How many were chosen for a refund. */
  refundNum: or(int, 0),
  discountDetailBean,
  attributes: sparse(list(part(() => ShopOrderGoodsAttr))),
  packageGoodsList: sparse(list(part(() => ShopOrderGoodsPackage))),
  materials: sparse(list(part(() => ShopOrderGoodsMaterials))),
}) {}

class Pair extends record({ name: textOf, value: textOf }) {}
const pairs = jsonTextList(part(() => Pair));

/** A line's specification to read. It comes as plain text, or as JSON text of name and value pairs. */
export function getGoodsSpecVal(spec: string) {
  const read = spec.startsWith("[") && spec.endsWith("]") ? pairs.read(spec, "spec") : null;
  if (!read) return spec;
  return read.length ? `【  ${read.map(({ name, value }) => `${name ?? ""}:${value ?? ""}  `).join("")}】` : "";
}

const goodsLines = sparse(list(part(() => ShopOrderGoods)));

/** An order of the online mall, to be fetched or delivered. */
export class ShopOrderTakeout extends record({
  /** 0: by the store, 1: fetched, 2: by a courier of the city, 5: by the platform. */
  deliveryType: int,
  orderType: int,
  expectTime: text,
  // Who wrote the order off, and when.
  operatorName: text,
  operatorTime: text,
  receiveName: text,
  receiveTel: text,
  receiveAddress: text,
  totalAmount: real,
  deliveryStatus: int,
  orderStatus: int,
  /** 0: unpaid, 1: paid, 2: failed. */
  payStatus: int,
  orderMallGoodsList: goodsLines,
  /** The same lines, under the key that the order detail uses. */
  goodsList: goodsLines,
  refundOrderMallGoodsList: goodsLines,
  /** What a customer asks to have refunded. */
  refundApprovalOrderMallGoodsList: goodsLines,
  orderNo: text,
  /** What the customer shows to fetch the order. */
  fetchCode: text,
  /** What the courier shows to fetch it. */
  pickupCode: int,
  orderRemark: text,
  discountAmount: real,
  receiptAmount: real,
  refundAmount: real,
  packageFee: real,
  deliveryFeeAmount: real,
  mermberTotalAmount: real,
  otherTotalAmount: real,
  couponTotalAmount: real,
  activityTotalAmount: real,
  /** yyyyMMddHHmmss. */
  createTime: text,
  payType: text,
  deliveryTypeDetail: text,
  carrierName: text,
  carrierTel: text,
  transportNo: text,
  refundTime: text,
  refundRefuseReason: text,
  clientRefundTime: text,
  clientRefundReason: text,
  /** 4: a customer's refund awaits the merchant. */
  refundStatus: int,
  applyRefundAmount: real,
  allReturn: int,
  orderAndDeliveryCode: int,
}) {}
