import type { Params } from "#/api/network/encrypt_util";
import * as NetworkHelper from "#/api/network/network_helper";
import { TradeResp } from "#/model/trade_resp";

/** A period's trade: all of it, by payment channel, and the online mall's. */
export const queryTrade = (params: Params) => NetworkHelper.post(TradeResp, "statistics/trade", params);
