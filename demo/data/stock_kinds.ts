import { purchaseUnitOf } from "./purchase";
import { SOURCE } from "./stock";
import { GONE, NEW, Papers } from "./stock_papers";
import { supplierOf } from "./suppliers";

// The eight kinds of stock document. In each `from`, the usual predecessor stands last.

/** 0 盘点中, 1 已审核, 2 已完成, 3 已作废. Auditing and completing are done in the head office's own system. */
export const stocktakings = new Papers({
  prefix: "PD",
  counts: true,
  states: {
    0: { from: [NEW] },
    1: { from: [0] },
    2: { from: [1], books: { side: "store", way: "counted", source: SOURCE.stocktaking } },
    3: { from: [0] },
  },
  editable: [0],
  seed: [
    [6, 2, { checkArea: "后仓" }],
    [1, 3],
    [0, 2, { checkArea: "冷柜" }],
    [0, 1],
    [0, 0, { checkArea: "A区货架" }],
  ],
});

/** 0 待提交, 1 待审核, 2 已审核, 3 已删除. */
export const fastStocktakings = new Papers({
  prefix: "KP",
  counts: true,
  states: {
    0: { from: [0, NEW] },
    1: { from: [0] },
    2: { from: [1], books: { side: "store", way: "counted", source: SOURCE.fastStocktaking } },
    3: { from: [1, 0] },
  },
  editable: [0, 1],
  seed: [
    [3, 2],
    [0, 2],
    [0, 1],
    [0, 0],
  ],
});

/** 0 待提交, 1 待入库, 2 已完成. The other side is the supplier. */
export const stockIns = new Papers({
  prefix: "RK",
  states: {
    0: { from: [NEW] },
    1: { from: [0, 1, NEW] },
    2: { from: [0, 1], books: { side: "store", way: "in", source: SOURCE.stockIn } },
    [GONE]: { from: [0, 1] },
  },
  editable: [0, 1],
  other: "supplier",
  seed: [
    [12, 2],
    [2, 2],
    [0, 2],
    [0, 0],
    [0, 1],
  ],
});

/** 0 待提交, 1 待审核, 2 已完成. `more.recordType`: 0 into stock, 1 out of it. */
export const adjustments = new Papers({
  prefix: "TZ",
  states: {
    0: { from: [NEW] },
    1: { from: [0, 1, NEW] },
    2: {
      from: [0, 1],
      books: ({ more }) => ({ side: "store", way: more.recordType === 0 ? "in" : "out", source: SOURCE.adjustment }),
    },
    [GONE]: { from: [0, 1] },
  },
  editable: [0, 1],
  seed: [
    [4, 2, { adjustmentType: 1, recordType: 0 }],
    [0, 2, { adjustmentType: 0, recordType: 1 }],
    [0, 0, { adjustmentType: 2, recordType: 1 }],
    [0, 1, { adjustmentType: 0, recordType: 1 }],
  ],
});

/** 0 待提交, 1 未审核, 2 待发货, 3 已删除, 6 待收货, 7 已收货. The other side supplies; an order itself moves no stock. */
export const purchaseOrders = new Papers({
  prefix: "CG",
  states: {
    0: { from: [0, NEW] },
    1: { from: [NEW, 1, 0] },
    2: { from: [NEW, 0, 1] },
    3: { from: [1, 0] },
    6: { from: [2] },
    7: { from: [6] },
  },
  editable: [0, 1],
  other: "headOffice",
  seed: [
    [5, 7],
    [0, 6],
    [0, 2],
    [0, 2],
    [0, 1],
    [0, 0],
  ],
  sown: ({ store, lines }) => ({
    lines: lines.map((line) => {
      const { purchaseFactor, minQuantity } = purchaseUnitOf(store, line.goodsBarcode)!;
      return { ...line, count: Math.ceil(Math.max(line.count, minQuantity) / purchaseFactor) * purchaseFactor };
    }),
  }),
});

/**
 * 0 待提交, 1 未审核, 2 待调出, 3 待调入, 4 已完成, 5 已驳回, 6 已作废. The store receives, the other side sends. Within one store
 * (`more.transferType` 1) the audit completes it, and no stock moves.
 */
export const transfers = new Papers({
  prefix: "DB",
  states: {
    0: { from: [0, NEW] },
    1: { from: [NEW, 5, 0] },
    2: { from: [1] },
    3: { from: [2], books: { side: "other", way: "out", source: SOURCE.transfer } },
    4: {
      from: [1, 3],
      books: ({ more }) => (more.transferType === 1 ? null : { side: "store", way: "in", source: SOURCE.transfer }),
    },
    5: { from: [1] },
    6: { from: [5, 0] },
  },
  editable: [0, 2, 3, 5],
  other: "store",
  seed: [
    [3, 4, { transferType: 0 }],
    [0, 5, { transferType: 0 }],
    [0, 3, { transferType: 0 }],
    [0, 2, { transferType: 0 }],
    [0, 1, { transferType: 0 }],
    [0, 0, { transferType: 0 }],
  ],
});

/**
 * 4 待发货, 0 已发货, 1 已完成. The store has ordered, the other side delivers; a supplier's goods leave through the head office's
 * warehouse. `more.orderNo` names the purchase order.
 */
export const deliveries = new Papers({
  prefix: "PS",
  keepsZero: true,
  states: {
    4: { from: [4, NEW] },
    0: {
      from: [4],
      books: ({ other }) => ({ side: supplierOf(other) ? "appId" : "other", way: "out", source: SOURCE.delivery }),
    },
    1: { from: [0], books: { side: "store", way: "in", source: SOURCE.delivery } },
    [GONE]: { from: [4] },
  },
  editable: [4],
  other: "headOffice",
  seed: [
    [5, 1],
    [0, 0],
    [0, 4],
  ],
  sown({ appId, store, state }) {
    const order = purchaseOrders.search({ appId, store, state: { 1: "7", 0: "6", 4: "2" }[state] }).pop()!;
    return { lines: order.lines, more: { orderNo: order.no } };
  },
});

/** 0 待提交, 1 未审核, 2 审核通过, 3 voided. The other side is the supplier. */
export const purchaseReturns = new Papers({
  prefix: "TH",
  states: {
    0: { from: [0, NEW] },
    1: { from: [NEW, 1, 0] },
    2: { from: [0, 1], books: { side: "store", way: "out", source: SOURCE.purchaseReturn } },
    3: { from: [1, 0] },
  },
  editable: [0, 1],
  other: "supplier",
  seed: [
    [2, 3],
    [0, 2],
    [0, 1],
    [0, 0],
  ],
});
