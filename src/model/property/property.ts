import { openReply } from "#/model/base_resp";
import { int, list, part, real, record, text } from "#/model/record";

/** One of a store's fund accounts. */
export class Property extends record({
  /** 0: to be settled. 1: can be withdrawn. */
  accountType: int,
  accountStatus: int,
  createTime: text,
  availableBalance: real,
  freezenBalance: real,
  totalBalance: real,
}) {}

export class PropertyResponse extends openReply({ list: list(part(() => Property)) }) {}
