import type { Params } from "#/api/network/encrypt_util";
import * as NetworkHelper from "#/api/network/network_helper";
import { BaseResp } from "#/model/base_resp";
import { AuthenticationResponse } from "#/model/property/authentication_info";
import { PropertyResponse } from "#/model/property/property";
import { SettlementRecordResponse } from "#/model/property/settlement_record";
import { AccountSettlement } from "#/model/property/settlement_resp";
import { WithdrawalRecordResponse } from "#/model/property/withdrawal_record";

/** A store's fund accounts. */
export const getProperty = (params: Params) => NetworkHelper.post(PropertyResponse, "/settle/account", params);

/** The bank account for withdrawals, and its review. */
export const settleAccreditation = (params: Params) =>
  NetworkHelper.post(AuthenticationResponse, "/settle/accreditation", params, { requestLoading: true });

export const settleAccreditationSave = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "/settle/accreditationSave", params, { requestLoading: true });

export const withdrawal = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "/settle/withdraw/submit", params, { requestLoading: true });

export const withdrawalList = (params: Params) =>
  NetworkHelper.post(WithdrawalRecordResponse, "/settle/withdraw", params);

export const settlementRecordPage = (params: Params) =>
  NetworkHelper.post(SettlementRecordResponse, "/settle/bills", params);

/** The payouts of a period. */
export const settlementQuery = (params: Params) =>
  NetworkHelper.post(AccountSettlement, "settlement/query", params, { requestLoading: true });
