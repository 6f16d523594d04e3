import { failed, type Question, success } from "./answer";
import { amountOf, nameOf, type Paper } from "./data/stock_papers";
import { supplierOf } from "./data/suppliers";

export type Params = Question["params"];

/** An endpoint of the retail backend that the app calls without a signature. */
export const unsigned = (answer: (params: Params) => unknown) => ({
  signedWith: "optional" as const,
  answer: ({ params }: Question) => answer(params),
});

/** The reply to `create` or `change`. */
export const replyTo = (paper: Paper | string, msg: string, result?: (paper: Paper) => unknown) =>
  typeof paper === "string" ? failed(paper) : success({ msg, result: result?.(paper) });

/** The store and the other side of a purchase order, a delivery or a transfer. */
export const partiesOf = (paper: Paper) => ({
  id: paper.id,
  superMerchantCode: paper.appId,
  merchantCode: paper.store,
  merchantName: nameOf(paper.store),
  supplierCode: paper.other,
  supplierName: nameOf(paper.other),
});

/** What the heads of a stock-in, a return and an adjustment have in common. */
export const recordOf = (paper: Paper) => ({
  recordId: paper.id,
  recordNo: paper.no,
  merchantCode: paper.store,
  merchantName: nameOf(paper.store),
  status: paper.state,
  operatorId: paper.operatorId,
  operatorName: paper.operatorName,
  createTime: paper.createTime,
});

/** The same for a stock-in and a return, which have a supplier and an amount. */
export const supplierRecordOf = (paper: Paper) => ({
  ...recordOf(paper),
  supplierId: supplierOf(paper.other)?.supplierId ?? null,
  supplierName: nameOf(paper.other),
  amount: amountOf(paper),
});

/** A page of a list, as the retail backend sends it. */
export function retailPageOf<T>(rows: T[], { currentPage = "1", pageSize = "20" }: Params) {
  const [page, size] = [Number(currentPage), Number(pageSize)];
  return {
    pageCount: Math.ceil(rows.length / size),
    totalCount: rows.length,
    currentPage: page,
    pageSize: size,
    items: rows.slice((page - 1) * size, page * size),
  };
}
