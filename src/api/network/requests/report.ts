import * as Api from "#/api/api";
import type { Params } from "#/api/network/encrypt_util";
import * as NetworkHelper from "#/api/network/network_helper";
import { BusinessIncomeResp } from "#/model/report/business_income_statistics";
import { MerchantTradeResp } from "#/model/report/merchant_trade_resp";
import { ZqStatisticsResp } from "#/model/report/zq_statistics_resp";

/** A page of the stores with their takings. */
export const queryMerchantTrade = (params: Params) =>
  NetworkHelper.post(MerchantTradeResp, "statistics/trade/merchant", params);

/** A statement for each day (type 2), week (3) or month (4) of a period. */
export const zqStatementStatistics = (params: Params) =>
  NetworkHelper.post(ZqStatisticsResp, "zq/statement/statistics", params, {
    baseUrl: Api.ZQ_BASE_URL,
    requestLoading: true,
  });

/** A page of what a category's goods sold. */
export const businessIncomeStatistics = (params: Params) =>
  NetworkHelper.post(BusinessIncomeResp, "retail/goods/businessIncomeStatistics", params, { baseUrl: Api.LS_BASE_URL });
