import { MerchantList } from "#/model/merchant_list_resp";
import type { ReturnStockRecord, ReturnStockRecordDetail } from "#/model/return/return_stock_record";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import { announced, openedBy } from "#/services/stock/documents";
import * as StringTool from "#/utils/string_tool";
import { obtainDetailsGoodsVal } from "./helper/return_helper";
import * as ReturnPresenter from "./presenter/return_presenter";

// What the list and the document's page do to a stored return. It is always done for the document's own store.

export const ASK_VOID = "确定作废单据？";
export const ASK_AUDIT = "确定通过审核？";

export const formTitle = (isEdit: boolean) => (isEdit ? "编辑采购退货申请" : "新建采购退货申请");

/** Loads the full document of a list row. Header fields that the reply lacks are taken from the row. */
export async function loadDocument(record: ReturnStockRecord) {
  const { recordId, recordNo } = record;
  const document = openedBy(await ReturnPresenter.returnStockDetail(recordNo), { recordId, recordNo });
  if (!document) return null;
  if (StringTool.isEmpty(document.merchantCode)) document.merchantCode = record.merchantCode;
  document.merchantName = record.merchantName ?? document.merchantName;
  return document;
}

const isUntied = (document: ReturnStockRecordDetail) => StringTool.isEmpty(document.relationRecordNo);

async function rewrite(document: ReturnStockRecordDetail, operation: "audit" | "void") {
  const { recordId: id, recordNo, supplierId, supplierName, amount } = document;
  const stockInRecordData = obtainDetailsGoodsVal(document.stockInRecordDetailList);
  const operationType = ReturnPresenter.OPERATION[operation];
  const untied = { operationType, id, recordNo, supplierId, supplierName, stockInRecordData, amount };
  return (await ReturnPresenter.returnGoodsStock(document, untied)) !== null;
}

export const voidReturn = (document: ReturnStockRecordDetail) =>
  isUntied(document) ? rewrite(document, "void") : ReturnPresenter.returnStockVoid(document, document.recordId);

export const auditReturn = async (document: ReturnStockRecordDetail) =>
  announced(
    await (isUntied(document) ? rewrite(document, "audit") : ReturnPresenter.returnStockAudit(document, document)),
    "审核成功！",
  );

/** Opens the form; true when the return was audited there. */
export async function editReturn(document: ReturnStockRecordDetail) {
  const store = new MerchantList({ merchantCode: document.merchantCode, merchantName: document.merchantName });
  return (await Application.pushForResult(Routes.returnAddPage, { store, document })) === true;
}
