import * as Api from "#/api/api";
import type { Params } from "#/api/network/encrypt_util";
import * as NetworkHelper from "#/api/network/network_helper";
import { BaseResp } from "#/model/base_resp";
import { AutoDistributeListResp } from "#/model/entrust/auto_distribute";
import { DeviceResp } from "#/model/entrust/device_resp";
import { EntrustHotGoodsResp } from "#/model/entrust/entrust_hot_goods";
import { EntrustOrderListResp } from "#/model/entrust/entrust_order";
import { EntrustRecordListResp, EntrustRecordResp } from "#/model/entrust/entrust_record";
import { EntrustRevisePriceDetailsResp, EntrustRevisePriceListResp } from "#/model/entrust/entrust_revise_price";
import { EntrustShopDetailsResp } from "#/model/entrust/entrust_shop_details";
import { InAndOutRecordListResp, InoutRecordDetailsResp } from "#/model/entrust/in_out_record";
import { ManagedMarketingInfoResp } from "#/model/entrust/managed_marketing_info";

const FORM = { baseUrl: Api.ZQ_BASE_URL };
const MASKED = { ...FORM, requestLoading: true };
const JSON_BODY = { ...FORM, useJsonRequest: true };

export const shopDetails = (params: Params) =>
  NetworkHelper.post(EntrustShopDetailsResp, "zq/shop/shopDetails", params, MASKED);

/** Starts or ends an unattended period. */
export const distribute = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "zq/distribute/distribute", params, MASKED);

/** Switches the time slots on or off. */
export const shopUpdate = (params: Params) => NetworkHelper.postChange(BaseResp, "/zq/shop/updateShop", params, MASKED);

export const autoDistributeList = (params: Params) =>
  NetworkHelper.post(AutoDistributeListResp, "zq/distribute/selectAutoDistributeList", params, {
    ...JSON_BODY,
    requestLoading: true,
  });

/** Replaces the time slots of the store that the rows name. */
export const autoDistributeSet = (slots: object[]) =>
  NetworkHelper.postJsonChange(BaseResp, "zq/distribute/autoSetting", slots, MASKED);

export const getInOutRecord = (params: Params) =>
  NetworkHelper.post(InAndOutRecordListResp, "zq/inOutRecord/list", params, FORM);

export const getInOutRecordDetails = (params: Params) =>
  NetworkHelper.post(InoutRecordDetailsResp, "zq/inOutRecord/getInOutRecordDetails", params, FORM);

/** A store's cameras, for playback. */
export const requestDeepCamDeviceList = (params: Params) =>
  NetworkHelper.post(DeviceResp, "zq/device/getDeepCamDeviceListByExample", params, {
    ...JSON_BODY,
    requestLoading: true,
  });

export const getEntrustRecord = (params: Params) =>
  NetworkHelper.post(EntrustRecordListResp, "zq/distribute/selectDistributeByExample", params, FORM);

export const getEntrustRecordDetails = (params: Params) =>
  NetworkHelper.post(EntrustRecordResp, "zq/distribute/selectDistributeById", params, FORM);

export const recordMarketingInfo = (params: Params) =>
  NetworkHelper.post(ManagedMarketingInfoResp, "zq/managedMarketing/getDataByDistribute", params, FORM);

export const getEntrustHotGoods = (params: Params) =>
  NetworkHelper.post(EntrustHotGoodsResp, "zq/managedMarketing/popularProduct", params, FORM);

export const recordEntrustHotGoods = (params: Params) =>
  NetworkHelper.post(EntrustHotGoodsResp, "zq/managedMarketing/popularProductForDistribution", params, FORM);

export const entrustQrCodeBind = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "zq/qrcode/bind", params, JSON_BODY);

export const entrustQrCodeUnBind = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "zq/qrcode/Unbind", params, JSON_BODY);

export const getRevisePriceList = (params: Params) =>
  NetworkHelper.post(EntrustRevisePriceListResp, "zq/transferReceipt/getTransferReceiptList", params, JSON_BODY);

export const getRevisePriceDetails = (params: Params) =>
  NetworkHelper.post(EntrustRevisePriceDetailsResp, "zq/transferReceipt/transferReceiptDetail", params, JSON_BODY);

export const operateTransferReceipt = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "zq/transferReceipt/operateTransferReceipt", params, JSON_BODY);

export const entrustOrderList = (params: Params) =>
  NetworkHelper.post(EntrustOrderListResp, "zq/order/selectOrder", params, JSON_BODY);
