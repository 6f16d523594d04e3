import { TradeResp } from "../../../model/trade_resp";
import type { Params } from "../encrypt_util";
import * as NetworkHelper from "../network_helper";

/** A period's trade: all of it, by payment channel, and the online mall's. */
export const queryTrade = (params: Params) => NetworkHelper.post(TradeResp, "statistics/trade", params);
