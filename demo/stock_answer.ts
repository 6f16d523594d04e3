import { failed, type Question, success } from "./answer";
import type { Paper } from "./data/stock_papers";

export type Params = Question["params"];

/** An endpoint of the retail backend that the app calls without a signature. */
export const unsigned = (answer: (params: Params) => unknown) => ({
  signedWith: "optional" as const,
  answer: ({ params }: Question) => answer(params),
});

/** The reply to `create` or `change`. */
export const replyTo = (paper: Paper | string, msg: string, result?: (paper: Paper) => unknown) =>
  typeof paper === "string" ? failed(paper) : success({ msg, result: result?.(paper) });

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
