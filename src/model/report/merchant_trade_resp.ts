import { openReply } from "#/model/base_resp";
import { int, list, part, real, record, text } from "#/model/record";

/** What one store received in a period. */
export class MerchantStatistics extends record({ merchantCode: text, merchantName: text, totalTradeAmt: real }) {}

export class MerchantTradeResp extends openReply({
  totalCount: int,
  totalPage: int,
  statisticsList: list(part(() => MerchantStatistics)),
}) {}
