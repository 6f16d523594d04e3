import * as NetworkHelper from "#/api/network/network_helper";
import { BusinessRechargeResp } from "#/model/catering_report/business_recharge_resp";
import { BusinessTotalResp } from "#/model/catering_report/business_total_resp";
import { DataSalesResp } from "#/model/catering_report/data_sales_resp";
import { GoodsSalesResp } from "#/model/catering_report/goods_sales_resp";

/** A period's order totals. */
export const requestBusinessTotal = (body: object) =>
  NetworkHelper.postJson(BusinessTotalResp, "/data/business/total", body);

/** A period's stored value. */
export const requestBusinessRecharge = (body: object) =>
  NetworkHelper.postJson(BusinessRechargeResp, "/data/business/recharge", body);

/** What was sold of each article, with its share in set meals. */
export const getGoodsStatisticsGoodsSales = (body: object) =>
  NetworkHelper.postJson(GoodsSalesResp, "/goods/statistics/goods/sales", body);

/** What was sold of one kind of goods. */
export const getGoodsDataSales = (body: object) => NetworkHelper.postJson(DataSalesResp, "/goods/data/sales", body);
