/*
 * Drives the delivery cart and the presenter together against a fake backend and compares what is
 * posted to the review request. One path fills the cart from a purchase order and saves through
 * deliveryReview; the other loads saved lines and acts through deliveryOrder. The cart is one
 * shared object, so each test fills it anew before counting. Signing in comes first because the
 * request head is built from the session.
 */
import { beforeEach, expect, test } from "vitest";
import { DeliveryRecordGoods, toDeliveryRecordGoods } from "#/model/delivery/delivery_record_detail_resp";
import { DeliveryRecord } from "#/model/delivery/delivery_record_list_resp";
import { RelationPurchaseRecordGoods } from "#/model/delivery/relation_purchase_record_detail_resp";
import { RelationPurchaseRecord } from "#/model/delivery/relation_purchase_record_list_resp";
import { toasts } from "#/overlay/toast";
import { DeliveryGoodsManager as cart } from "#/services/delivery/delivery_goods_manager";
import { fakeBackend } from "#/testing/fake_backend";
import { signInAs } from "#/testing/sign_in";
import { deliveryOrder, deliveryReview } from "./presenter/delivery_record_presenter";

const REVIEW = "retail/distribution/reviewDelivery";
const OK = { [REVIEW]: { code: "SUCCESS", result: [{ deliveryOrderNo: "PS1" }] } };
/**
 * The part of the request head that both paths share. recordId is the purchase order's number; the
 * delivery's own number travels as recordNo.
 */
const HEAD = { appId: "H", superMerchantCode: "H", operatorId: "7", recordId: "CG1" };

function takeOrder(...lines: object[]) {
  const record = new RelationPurchaseRecord({ recordNo: "CG1", merchantCode: "S2", supplierCode: "S1", supplierId: 3 });
  cart.takeOrder({ record, list: lines.map((line) => RelationPurchaseRecordGoods.fromJson(line)) });
}
/**
 * withCount gives the counted line and updateGoods puts it into the cart. The position must exist
 * in goodsList, which the exclamation mark takes for granted.
 */
const count = (at: number, number: number) => cart.updateGoods(cart.withCount(cart.goodsList[at]!, number));

beforeEach(() => signInAs());

test("an order's lines are sent as ordered until they are counted, and one counted to 0 with 0", async () => {
  const backend = fakeBackend(OK);
  const line = {
    purchaseFactor: "12",
    purchaseQuantity: 12,
    deliveryNumber: 1,
    purchasePrice: 0.123456,
    purchaseAmt: 1.5,
  };
  takeOrder(
    { goodsBarcode: "a", purchaseQuantity: 7, purchaseAmt: 9 },
    { ...line, goodsBarcode: "b" },
    { ...line, goodsBarcode: "c" },
  );
  cart.deliveryRecord.remark = "轻放";
  count(1, 2);
  count(2, 0);
  // Counting a line to 0 does not remove it: the third line stays and is sent with 0.
  expect(cart.length).toBe(3);

  expect(await deliveryReview("save", cart.deliveryRecord, cart.linesToSend)).toMatchObject({ deliveryOrderNo: "PS1" });
  const { stockInRecordData, ...head } = backend.sent(REVIEW)[0]!;
  // No recordNo is expected, because a first save has no delivery number to pass.
  expect(head).toEqual({ ...HEAD, supplierId: "3", isChangeStock: "N", remark: "轻放" });
  const blank = { goodsName: null, goodsCode: null, brandName: null, goodsType: null, packageFactor: null };
  // Line a was never counted, so deliveryNumber stays null and the 7 ordered units go out with
  // their amount of 9. Line b is counted to 2 cases of 12, which gives 24 units, and 24 × 0.123456
  // = 2.962944 is sent as 2.9629.
  expect(JSON.parse(stockInRecordData)).toEqual([
    {
      ...blank,
      goodsBarcode: "a",
      purchaseQuantity: 7,
      purchaseFactor: 1,
      deliveryNumber: null,
      stockOutCnt: 7,
      purchaseAmt: 9,
      purchasePrice: null,
      orderAmount: 9,
    },
    {
      ...blank,
      ...line,
      goodsBarcode: "b",
      purchaseFactor: 12,
      deliveryNumber: 2,
      stockOutCnt: 24,
      orderAmount: 2.9629,
      untaxedAmount: 0,
    },
    {
      ...blank,
      ...line,
      goodsBarcode: "c",
      purchaseFactor: 12,
      deliveryNumber: 0,
      stockOutCnt: 0,
      orderAmount: 0,
      untaxedAmount: 0,
    },
  ]);

  // Fields that are left out are reset to null, so the remark of one delivery cannot slip into the
  // next.
  cart.setDeliveryRecord({});
  expect(cart.deliveryRecord).toMatchObject({ remark: null, supplierId: null });
});

test("a saved delivery keeps fractions and stored amounts, and is sent without supplier and remark", async () => {
  const backend = fakeBackend(OK);
  const saved = [
    { goodsBarcode: "a", deliveryNumber: 2.7, purchaseFactor: "3", amount: 0.1, orderAmount: 0.6 },
    { goodsBarcode: "b", deliveryNumber: 3, amount: 1.1, orderAmount: 3.3 },
  ];
  cart.setNewGoodsList(saved.map((line) => DeliveryRecordGoods.fromJson(line).toDeliveryGoods()));
  count(1, 1);
  // The untouched line keeps its stored 0.6, although 2.7 × 3 × 0.1 would be 0.81. The recounted
  // one becomes 1 × 1.1, and together they make 1.7.
  expect(cart.totalAmount).toBe(1.7);

  // The lines become saved lines here and are turned back inside deliveryOrder, so fractions and
  // amounts must survive both conversions.
  await deliveryOrder(
    "audit",
    new DeliveryRecord({ recordNo: "CG1", deliveryOrderNo: "PS1" }),
    cart.linesToSend.map(toDeliveryRecordGoods),
  );
  const { stockInRecordData, ...head } = backend.sent(REVIEW)[0]!;
  expect(head).toEqual({ ...HEAD, recordNo: "PS1", isChangeStock: "S" });
  expect(JSON.parse(stockInRecordData)).toMatchObject([
    { deliveryNumber: 2.7, stockOutCnt: 8.1, purchasePrice: 0.1, purchaseAmt: 0.6, orderAmount: 0.6 },
    { deliveryNumber: 1, stockOutCnt: 1, purchaseAmt: 1.1, orderAmount: 1.1 },
  ]);
});

/** Sends a saved delivery as its detail page does, and returns the lines that were sent, if any. */
async function sendSaved(action: "audit" | "delete", line: object, change = () => {}) {
  const backend = fakeBackend(OK);
  const saved = DeliveryRecordGoods.fromJson({ goodsName: "啤酒", purchaseFactor: "12", ...line });
  cart.setNewGoodsList([saved.toDeliveryGoods()]);
  // The change runs after the cart is filled, because count finds its line by position.
  change();
  await deliveryOrder(action, new DeliveryRecord(), cart.linesToSend.map(toDeliveryRecordGoods));
  // When the presenter refuses, no request exists and flatMap gives an empty array.
  return backend.sent(REVIEW).flatMap(({ stockInRecordData }) => JSON.parse(stockInRecordData));
}

// 20 pieces are 1.666… cases, so a rounded count must not be multiplied back: 1.6667 × 12 would be
// 20.0004. Saving the count that is already there keeps the 20 pieces, while a real change to 2
// gives 24. Without a stored count, deliveryQuantity goes before purchaseQuantity.
test.each<[object, number | null | "shown", number | null, number]>([
  // stored, number saved on the line's page, number sent, stock units sent
  [{ deliveryQuantity: 20, purchaseQuantity: 24 }, null, null, 20],
  [{ deliveryNumber: 1.6667, deliveryQuantity: 20 }, null, 1.6667, 20],
  [{ deliveryNumber: 1.6666, purchaseQuantity: 20 }, null, 1.6666, 20],
  [{ deliveryNumber: 1.6667, deliveryQuantity: 20 }, 1.6667, 1.6667, 20],
  [{ deliveryNumber: 1.6667, deliveryQuantity: 20, purchaseQuantity: 20 }, 2, 2, 24],
  [{ deliveryQuantity: 20, purchaseQuantity: 24 }, "shown", 1.6666, 20],
])(
  "in cases of 12, %j saved as %s is audited as %s cases and %d pieces",
  async (line, to, deliveryNumber, stockOutCnt) => {
    const sent = await sendSaved("audit", line, () => {
      if (to !== null) count(0, to === "shown" ? cart.countOf(cart.goodsList[0]!) : to);
    });
    expect(sent).toMatchObject([{ deliveryNumber, stockOutCnt }]);
    // A line without a stored count still adds to the total, with 20 / 12 cut to 1.6666.
    expect(cart.totalCount).toBe(deliveryNumber ?? 1.6666);
  },
);

test("a saved line without any count is named, and only lets the delivery be deleted", async () => {
  expect(await sendSaved("audit", {})).toEqual([]);
  expect(toasts.current?.text).toBe("啤酒缺少配送数量，请先填写");
  // Deleting skips the quantity check, so the same line is sent.
  expect(await sendSaved("delete", {})).toHaveLength(1);
});
