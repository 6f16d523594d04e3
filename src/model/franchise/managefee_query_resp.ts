import { openReply } from "#/model/base_resp";
import { jsonText, part, record, text } from "#/model/record";

/** `is_success` ("S" or "F") is about the call; how the trade stands is in `trade_status`. */
class Trade extends record({ is_success: text, trade_status: text, total_amount: text }) {}

class RespFrontRsp extends record({ body: part(() => Trade) }) {}

class Result extends record({ returnMessage: text, respFrontRsp: jsonText(part(() => RespFrontRsp)) }) {}

/** The reply to a fee's payment and to its query. The retail backend passes on what the payment front said. */
export class ManageFeeQueryResp extends openReply({ result: part(() => Result) }) {
  get trade() {
    return this.result?.respFrontRsp?.body ?? null;
  }
}
