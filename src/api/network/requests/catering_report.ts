import * as NetworkHelper from "#/api/network/network_helper";
import { BaseResp } from "#/model/base_resp";
import { BusinessRechargeResp } from "#/model/catering_report/business_recharge_resp";
import { BusinessStatisticsResp } from "#/model/catering_report/business_statistics_resp";
import { BusinessTotalResp } from "#/model/catering_report/business_total_resp";
import { DataBusinessGoods } from "#/model/catering_report/data_business_goods_resp";
import { DataBusinessListResp } from "#/model/catering_report/data_business_list_resp";
import { DataSalesHourResp } from "#/model/catering_report/data_sales_hour_resp";
import { DataSalesResp } from "#/model/catering_report/data_sales_resp";
import { GoodsSalesResp } from "#/model/catering_report/goods_sales_resp";
import { MemberOrderListResp } from "#/model/catering_report/member_order_resp";
import { OrderDiscountList } from "#/model/catering_report/order_discount_resp";
import { OrderStatisticsResp } from "#/model/catering_report/order_statistics_resp";

/** A period's order totals. */
export const requestBusinessTotal = (body: object, requestLoading = true) =>
  NetworkHelper.postJson(BusinessTotalResp, "/data/business/total", body, { requestLoading });

/** A period's stored value. */
export const requestBusinessRecharge = (body: object, requestLoading = true) =>
  NetworkHelper.postJson(BusinessRechargeResp, "/data/business/recharge", body, { requestLoading });

/** What was sold of each article, with its share in set meals. */
export const getGoodsStatisticsGoodsSales = (body: object) =>
  NetworkHelper.postJson(GoodsSalesResp, "/goods/statistics/goods/sales", body);

/** What was sold of one kind of goods. */
export const getGoodsDataSales = (body: object) => NetworkHelper.postJson(DataSalesResp, "/goods/data/sales", body);

/** The turnover of each hour, or of each store. */
export const requestBusinessList = (body: object) =>
  NetworkHelper.postJson(DataBusinessListResp, "/data/business/list", body);

/** The rankings of dishes, categories and returned dishes. */
export const requestBusinessGoods = (body: object) =>
  NetworkHelper.postJson(DataBusinessGoods, "/data/business/goods", body);

/** A period's takings by pay method. */
export const requestStatisticsOrder = (body: object) =>
  NetworkHelper.postJson(OrderStatisticsResp, "/statistics/order", body);

/** A period's sales by meal time. */
export const requestGoodsDataSalesHour = (body: object) =>
  NetworkHelper.postJson(DataSalesHourResp, "/goods/data/sales/hour", body);

/** A period's business with members and with others. */
export const requestStoreBusinessStatistics = (body: object) =>
  NetworkHelper.postJson(BusinessStatisticsResp, "/store/business/statistics", body);

/** The settlement summary. Nothing but its outcome is read. */
export const requestStatisticsBusiness = (body: object) =>
  NetworkHelper.postJson(BaseResp, "/statistics/business", body);

/** A page of the orders with a discount. */
export const getOrderDiscountList = (body: object) =>
  NetworkHelper.postJson(OrderDiscountList, "/order/discount/list", body);

/** A page of the members' recharges. */
export const requestOrderList = (body: object) => NetworkHelper.postJson(MemberOrderListResp, "/order/list", body);
