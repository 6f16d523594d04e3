import * as Requests from "#/api/network/requests/return";
import type { Store } from "#/api/request_data_factory";
import { createOwnRequest, createRequest } from "#/api/request_data_factory";
import { ANY_SUCCESS, okOrToast } from "#/common/base/base_presenter";
import { untilEmpty } from "#/common/base/page_readers";
import { loginInfo } from "#/global";
import type { MerchantList } from "#/model/merchant_list_resp";
import type { Id } from "#/model/record";
import { ReturnStock, type ReturnStockResp } from "#/model/return/return_stock";
import { isHeadOfficeByCode } from "#/services/common_util";

// Purchase returns on the retail backend. Each function gives its result, or null or false once the refusal has been shown.

/** The "operationType" of an untied return. Saving it submits it too. */
export const OPERATION = { save: "1", audit: "2", void: "3" } as const;

const CENTERED = { centered: true };

const changeFor = (store: Store, more: object) => createRequest(store, { ...more, operatorId: loginInfo().operatorId });

/** A document that was accepted exists, even where the reply does not name it. */
const savedOf = (reply: ReturnStockResp) =>
  okOrToast(reply, ANY_SUCCESS) ? (reply.result ?? new ReturnStock()) : null;

interface Content {
  stockInRecordData: string;
  amount: number;
  reason?: string;
}
interface Known {
  recordId: Id;
  recordNo: string | null;
}

/** Saves a tied return. */
export const returnStock = async (store: Store, tied: Content & { relationRecordId: Id }) =>
  savedOf(await Requests.returnStock(changeFor(store, { ...tied, operationType: 0, status: 0 })));

/** Submits a tied return, saved or not. */
export const returnStockUpdate = async (store: Store, tied: Content & Known & { relationRecordId: Id }) =>
  savedOf(await Requests.returnStockUpdate(changeFor(store, { ...tied, operationType: 1, status: 1 })));

export const returnStockAudit = async (store: Store, { recordId, recordNo }: Known) =>
  okOrToast(await Requests.returnStockAudit(changeFor(store, { recordId, recordNo })), ANY_SUCCESS);

export const returnStockVoid = async (store: Store, recordId: Id) =>
  okOrToast(await Requests.returnStockVoid(changeFor(store, { recordId })), ANY_SUCCESS);

interface Untied extends Content {
  operationType: (typeof OPERATION)[keyof typeof OPERATION];
  /** None before the first save. */
  id: Id;
  recordNo: string | null;
  supplierId: Id;
  supplierName: string | null;
}

/** Every step of an untied return writes the whole document. */
export async function returnGoodsStock(store: Store, untied: Untied) {
  const { appId, operatorId } = loginInfo();
  return savedOf(
    await Requests.returnGoodsStock(
      changeFor(store, { superMerchantCode: appId, ...untied, auditOperator: operatorId }),
    ),
  );
}

export async function returnStockDetail(recordNo: string | null) {
  const reply = await Requests.returnStockDetail(createOwnRequest({ superMerchantCode: loginInfo().appId, recordNo }));
  return okOrToast(reply, ANY_SUCCESS) ? reply.result : null;
}

export interface ListFilter {
  recordNo: string;
  supplierCode: string | null | undefined;
  startTime: string;
  endTime: string;
}

/** The head office sees the returns of all its stores. The list ends at its first empty page. */
export async function returnGoodsRecords(
  store: MerchantList | null,
  filter: ListFilter & { recordStatus: number | null },
  page: number,
) {
  const params = createRequest(store, {
    recordType: "1",
    superMerchantCode: loginInfo().appId,
    recordSource: "3",
    currentPage: page,
    pageSize: 20,
    ...filter,
  });
  if (isHeadOfficeByCode(store)) params.merchantCode = "";
  const reply = await Requests.returnGoodsRecords(params);
  return okOrToast(reply, ANY_SUCCESS) ? untilEmpty(reply.result?.items) : null;
}

/** The store's completed stock-in documents. */
export async function queryRecordList(store: Store, filter: ListFilter, page: number) {
  const params = createRequest(store, { ...filter, status: "2", currentPage: page, pageSize: "20" });
  const reply = await Requests.returnStockInRecordList(params);
  return okOrToast(reply, ANY_SUCCESS, CENTERED) ? untilEmpty(reply.result?.items) : null;
}

export async function queryRecordDetails(store: Store, recordId: Id) {
  const reply = await Requests.returnStockInRecord(createRequest(store, { recordId }));
  return okOrToast(reply, ANY_SUCCESS, CENTERED) ? reply.result : null;
}
