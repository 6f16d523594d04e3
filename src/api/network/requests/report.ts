import { BusinessRechargeResp } from "../../../model/catering/business_recharge_resp";
import { BusinessTotalResp } from "../../../model/catering/business_total_resp";
import * as NetworkHelper from "../network_helper";

/** A period's order totals. */
export const requestBusinessTotal = (body: string) =>
  NetworkHelper.postJson(BusinessTotalResp, "/data/business/total", body);

/** A period's stored value. */
export const requestBusinessRecharge = (body: string) =>
  NetworkHelper.postJson(BusinessRechargeResp, "/data/business/recharge", body);
