import * as Requests from "#/api/network/requests/entrust";
import * as ReportRequests from "#/api/network/requests/report";
import { codesOf, createOwnRequest, createRequest } from "#/api/request_data_factory";
import { ANY_SUCCESS, okOrNotMoved, okOrToast, toastEitherWay } from "#/common/base/base_presenter";
import { loginInfo } from "#/global";
import type { Reply } from "#/model/base_resp";
import type { AutoDistribute } from "#/model/entrust/auto_distribute";
import type { HotGoodsOrder } from "#/model/entrust/entrust_hot_goods";
import type { EntrustRecord } from "#/model/entrust/entrust_record";
import { EntrustShopDetails } from "#/model/entrust/entrust_shop_details";
import { ManagedMarketingInfo } from "#/model/entrust/managed_marketing_info";
import type { BindType, EntrustQRCode } from "#/model/entrust/qr_code";
import type { MerchantList } from "#/model/merchant_list_resp";
import type { Id } from "#/model/record";
import { storeOrAll, storeOrOwn } from "#/services/store_scope";
import type { Amount } from "#/utils/money";

// Each function gives null or false after a refusal, which it has shown.

/** None: the signed-in merchant. */
export type Store = MerchantList | null | undefined;

/** A store and some days, as "yyyy-MM-dd". */
export interface Period {
  store: Store;
  startDate: string;
  endDate: string;
}

const paging = (currentPage: number) => ({ currentPage, pageSize: "20" });

const times = ({ startDate, endDate }: Period) => ({
  startTime: `${startDate} 00:00:00`,
  endTime: `${endDate} 23:59:59`,
});

/** The parameters for an unattended period. They name the period's own store instead of the signed-in merchant. */
const paramsOf = ({ id, merchantCode }: EntrustRecord, fields: Record<string, unknown> = {}) =>
  createOwnRequest({ distributeId: id, merchantCode, ...fields });

const accepted = (reply: Reply) => okOrToast(reply, ANY_SUCCESS);
const resultOf = <T>(reply: Reply & { result: T | null }) => (accepted(reply) ? reply.result : null);
const rowsOf = <T>(reply: Reply & { result: T[] | null }) => (accepted(reply) ? (reply.result ?? []) : null);

export const getShopDetails = async (store: Store) => resultOf(await Requests.shopDetails(createRequest(store)));

/** For the pages: a store without a record has no mode and no code plates yet, and can be given them. */
export async function getShopOrNew(store: Store) {
  const reply = await Requests.shopDetails(createRequest(store));
  return accepted(reply) ? (reply.result ?? new EntrustShopDetails()) : null;
}

/** Starts or ends an unattended period. */
export const distribute = async (flag: boolean, store: Store) =>
  accepted(await Requests.distribute(createRequest(store, { flag: flag ? "1" : "0", isTurn: 0 })));

/** Switches the time slots on or off. */
export const autoDistribute = async (on: boolean, store: Store) =>
  accepted(await Requests.shopUpdate(createRequest(store, { autoDistribute: on ? "1" : "0" })));

export const autoDistributeList = async (store: Store) => rowsOf(await Requests.autoDistributeList(codesOf(store)));

export const autoDistributeSetList = async (slots: AutoDistribute[], store: Store) =>
  accepted(await Requests.autoDistributeSet(slots.map((slot) => ({ ...codesOf(store), ...slot.toParams() }))));

/** `isCheck` null: the visits in every state. */
export const getInOutRecord = async (page: number, period: Period, isCheck: number | null) =>
  rowsOf(await Requests.getInOutRecord(createRequest(period.store, { ...paging(page), isCheck, ...times(period) })));

export const getInOutRecordDetails = async (id: Id) =>
  resultOf(await Requests.getInOutRecordDetails(createOwnRequest({ id })));

export const getEntrustRecord = async (page: number, store: Store) =>
  rowsOf(await Requests.getEntrustRecord(createRequest(store, paging(page))));

/** The running period. Its `record` is null where the backend knows none. */
export async function getEntrustRecordDetails(store: Store) {
  const reply = await Requests.getEntrustRecordDetails(createRequest(store));
  return accepted(reply) ? { record: reply.result } : null;
}

export async function recordMarketingInfo(record: EntrustRecord) {
  const reply = await Requests.recordMarketingInfo(paramsOf(record));
  return accepted(reply) ? (reply.result ?? new ManagedMarketingInfo()) : null;
}

/** A head office that asks for itself gets the figures of all its stores. */
export async function zqStatementStatistics({ store, startDate, endDate }: Period) {
  const params = createRequest(store, {
    superMerchantCode: loginInfo().appId,
    merchantCode: storeOrAll(store) ?? "",
    beginDate: `${startDate.replaceAll("-", "")}000000`,
    endDate: `${endDate.replaceAll("-", "")}235959`,
    type: 2,
  });
  return rowsOf(await ReportRequests.zqStatementStatistics(params));
}

export const getEntrustHotGoods = async (page: number, period: Period, orderBy: HotGoodsOrder) =>
  rowsOf(
    await Requests.getEntrustHotGoods(createRequest(period.store, { ...times(period), ...paging(page), orderBy })),
  );

export const recordEntrustHotGoods = async (page: number, record: EntrustRecord, orderBy: HotGoodsOrder) =>
  rowsOf(await Requests.recordEntrustHotGoods(paramsOf(record, { ...paging(page), orderBy })));

/** Where a plate goes. `doorId` and `yn` tell the two doors apart. */
export interface BindTarget {
  bindType: BindType;
  doorId?: string;
  yn?: string;
}

/** The backend reads the common parameters, and with them the key, from the nested object. The request has no sign. */
export async function entrustQrCodeBind(scanned: string, orId: string, target: BindTarget, store: Store) {
  const { bindType, doorId = "", yn = "" } = target;
  const fields = { superMerchantCode: loginInfo().appId, bindType, bindOrCodeUrl: scanned, orId };
  const reply = await Requests.entrustQrCodeBind({ yn, doorId, zqProduceQRCode: createRequest(store, fields) });
  return toastEitherWay(reply, ANY_SUCCESS);
}

export async function entrustQrCodeUnBind({ orId, bindType }: EntrustQRCode, store: Store) {
  const params = createRequest(store, { superMerchantCode: loginInfo().appId, orId, bindType });
  return toastEitherWay(await Requests.entrustQrCodeUnBind(params), ANY_SUCCESS);
}

/** `receiptStatus` null: the receipts in every state. */
export async function getRevisePriceList(page: number, period: Period, receiptStatus: number | null) {
  const fields = { ...paging(page), shopId: storeOrOwn(period.store), receiptStatus, ...times(period) };
  return rowsOf(await Requests.getRevisePriceList(createRequest(period.store, fields)));
}

export const getRevisePriceDetails = async (id: Id, store: Store) =>
  resultOf(await Requests.getRevisePriceDetails(createRequest(store, { id })));

/** `refunded` is the amount that goes back to the customer with the new status, if any does. */
export async function operateTransferReceipt(id: Id, receiptStatus: number, store: Store, refunded?: Amount) {
  const { operatorId, operatorName } = loginInfo();
  const fields = { id, customerId: operatorId, receiptStatus, operatorName, source: "1" };
  const reply = await Requests.operateTransferReceipt(createRequest(store, fields));
  return refunded === undefined ? accepted(reply) : okOrNotMoved(reply, ANY_SUCCESS, refunded);
}

export const getEntrustOrderList = async (page: number, period: Period) =>
  rowsOf(await Requests.entrustOrderList(createRequest(period.store, { ...paging(page), ...times(period) })));
