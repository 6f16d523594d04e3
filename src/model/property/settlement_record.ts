import { openReply } from "#/model/base_resp";
import { id, int, list, part, real, record, text } from "#/model/record";

const obtainTime = (date: string | null) => (date ?? "").split(" ")[0];

/** The bill of one billing period. */
export class SettlementRecord extends record({
  settleBillId: id,
  startDate: text,
  endDate: text,
  totalAmount: real,
  /** 0: open. 1: settled. */
  billStatus: int,
  goodsAmount: real,
  oweGoodsAmount: real,
  rcGoodsAmount: real,
  billSettleAmount: real,
  billWsSuccAmount: real,
}) {
  get period() {
    return `${obtainTime(this.startDate)}至${obtainTime(this.endDate)}`;
  }
}

export class SettlementRecordResponse extends openReply({ bills: list(part(() => SettlementRecord)) }) {}
