import { openReply } from "#/model/base_resp";
import { int, list, part, real, record, sparse, text } from "#/model/record";

/** A movement of one goods' stock: what a document or a sale put in or took out, and what was left. */
export class Items extends record({
  /** 0 in, 1 out. */
  type: int,
  /** The kind of document. */
  typeSource: int,
  stock: real,
  lastStock: real,
  createTime: text,
}) {}

export class Result extends record({
  pageCount: int,
  totalCount: int,
  items: sparse(list(part(() => Items))),
}) {}

export class IntoOutDetailResp extends openReply({ result: part(() => Result) }) {}
