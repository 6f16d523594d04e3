import { openReply } from "#/model/base_resp";
import { int, list, part, real, record, text } from "#/model/record";
import { sumOf } from "#/utils/money";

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

const ACCOUNT_TYPE = { pending: 0, withdrawable: 1 };

/** The total counts every account of the two types. Of several accounts of one type, the last gives that type's figure. */
export function balancesOf(accounts: readonly Property[]) {
  const ofType = (type: number) => accounts.filter(({ accountType }) => accountType === type);
  const pending = ofType(ACCOUNT_TYPE.pending);
  const withdrawable = ofType(ACCOUNT_TYPE.withdrawable);
  const lastBalance = (some: Property[]) => some[some.length - 1]?.availableBalance ?? 0;
  return {
    total: sumOf([...pending, ...withdrawable], ({ availableBalance }) => availableBalance),
    pending: lastBalance(pending),
    withdrawable: lastBalance(withdrawable),
  };
}
