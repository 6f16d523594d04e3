import * as Requests from "#/api/network/requests/purchase";
import { codeOrOwn, ofHeadOffice } from "#/api/request_data_factory";
import { ONLY_SUCCESS, okOrToast, okOrToastDetail } from "#/common/base/base_presenter";
import { untilEmpty } from "#/common/base/page_readers";
import { passes } from "#/common/form";
import { loginInfo } from "#/global";
import type { PurchaseGoods } from "#/model/goods/purchasegoods_query_resp";
import { MERCHANT_TYPE } from "#/model/merchant_paglist_resp";
import { PurchaseOperate } from "#/model/purchase/purchase_operate_resp";
import { PurchaseGoodsBean, type PurchaseRecordBean } from "#/model/purchase/purchase_record_bean";
import type {
  PurchaseRecordDetail,
  PurchaseRecordGoods,
  PurchaseRecordPackage,
} from "#/model/purchase/purchase_record_detail_resp";
import { PURCHASE_STATE } from "#/model/purchase/purchase_record_list_resp";
import { announced, cut4, openedBy } from "#/services/stock/documents";
import { writeJson } from "#/utils/json";
import { getDoubleByValueStr } from "#/utils/num_util";
import * as StringTool from "#/utils/string_tool";

// Purchase orders on the retail backend. Each function gives its result, or null or false once the refusal has been shown.

export const checkParamsExceptGoods = ({ merchantCode, supplierCode }: PurchaseRecordBean) =>
  passes([
    StringTool.isEmpty(merchantCode) && "请先选择要货机构",
    StringTool.isEmpty(supplierCode) && "请先选择配送机构",
  ]);

/** Checks that no line lacks a price. All such goods are named in one toast, since each toast replaces the previous one. */
const noneUnpriced = (unpriced: readonly { goodsName: string | null }[]) =>
  passes([unpriced.length > 0 && `${unpriced.map(({ goodsName }) => goodsName).join("、")}进货价不能为0`]);

export const checkParams = (bean: PurchaseRecordBean, lines: readonly PurchaseGoods[]) =>
  checkParamsExceptGoods(bean) &&
  passes([lines.length === 0 && "请先选择采购商品"]) &&
  noneUnpriced(lines.filter(({ unit }) => !unit?.wholesalePrice));

const goodsFields = (line: PurchaseGoods | PurchaseRecordGoods) => ({
  goodsId: line.goodsId,
  goodsName: line.goodsName,
  goodsCode: line.goodsCode,
  goodsBarcode: line.goodsBarcode,
  goodsCategoryId: line.goodsCategoryId,
  goodsCategoryName: line.goodsCategoryName,
  goodsBrandId: line.goodsBrandId,
  goodsBrandName: line.goodsBrandName,
});

const unitFields = (unit: PurchaseRecordPackage) => {
  const { goodsUnitId, goodsUnitName, wholesalePrice, purchaseFactor, packageFactor, recentPurchaseCnt } = unit;
  return {
    goodsUnitId,
    goodsUnitName,
    purchasePrice: wholesalePrice,
    purchaseFactor,
    packageFactor,
    recentPurchaseCnt,
  };
};

// Both conversions below run after the price check, so every line has its unit.

const goods2PurchaseGoods = (lines: readonly PurchaseGoods[], supplierCode: string | null) =>
  lines.map((line) => {
    const unit = line.unit!;
    return new PurchaseGoodsBean({
      supplierCode,
      ...goodsFields(line),
      ...unitFields(unit),
      goodsPackageId: unit.goodsPackageId,
      goodsCategoryCode: line.goodsCategoryCode,
      deliveryNumber: cut4(line.stockInCnt / (unit.purchaseFactor || 1)),
      originWholesalePrice: unit.originWholesalePrice,
      purchaseCnt: line.stockInCnt,
      purchaseAmt: line.stockInAmount,
    });
  });

const recordGoods2PurchaseGoods = (lines: readonly PurchaseRecordGoods[], supplierCode: string | null) =>
  lines.map(
    (line) =>
      new PurchaseGoodsBean({
        supplierCode,
        ...goodsFields(line),
        ...unitFields(line.unit!),
        goodsPackageId: line.goodsPackageId,
        deliveryNumber: line.deliveryNumber,
        purchaseCnt: line.purchaseCnt,
        purchaseAmt: getDoubleByValueStr(line.purchaseAmt),
      }),
  );

const linesText = (lines: PurchaseGoodsBean[]) => writeJson(lines.map((line) => line.toJson()));

/** Saves or submits the cart's order. Without a number, the backend makes a new one. */
export async function purchaseOperate(
  bean: PurchaseRecordBean,
  lines: readonly PurchaseGoods[],
  status: number,
  recordNo?: string | null,
) {
  if (!checkParams(bean, lines)) return null;
  const reply = await Requests.purchaseOperate({
    ...ofHeadOffice(),
    merchantCode: bean.merchantCode,
    supplierCode: bean.supplierCode,
    recordNo,
    operatorId: loginInfo().operatorId,
    status,
    auditStatus: status,
    orderMoney: bean.earnestMoney,
    procurementOrderJson: linesText(goods2PurchaseGoods(lines, bean.supplierCode)),
    remark: bean.remark,
  });
  return announced(okOrToast(reply, ONLY_SUCCESS), reply.msg) ? (reply.result ?? new PurchaseOperate()) : null;
}

/** Sends a stored order back with these lines and this state. It keeps its original operator. */
export async function purchaseRecordUpdate(
  detail: PurchaseRecordDetail,
  status: number,
  lines = detail.detailResponseList ?? [],
) {
  if (!noneUnpriced(lines.filter(({ unit }) => unit?.wholesalePrice == null))) return false;
  const reply = await Requests.purchaseOperate({
    ...ofHeadOffice(detail.superMerchantCode),
    merchantCode: detail.merchantCode,
    supplierCode: detail.supplierCode,
    recordNo: detail.recordNo,
    operatorId: detail.operatorId,
    status,
    auditStatus: status,
    shopDate: detail.validityDate,
    orderMoney: detail.orderMoney,
    procurementOrderJson: linesText(recordGoods2PurchaseGoods(lines, detail.supplierCode)),
    remark: detail.remark,
  });
  return announced(okOrToast(reply, ONLY_SUCCESS), reply.msg);
}

export async function purchaseDelete(recordNo: string | null) {
  const reply = await Requests.purchaseDelete({
    appId: loginInfo().appId,
    recordNo,
    status: PURCHASE_STATE.deleted,
    auditStatus: PURCHASE_STATE.deleted,
    notReturnProcurementFlag: false,
    includeDirectDelivery: false,
    includeShopStockInRecord: false,
  });
  return announced(okOrToastDetail(reply, ONLY_SUCCESS), reply.msg);
}

interface ListFilter {
  /** None: the head office's view. */
  merchantCode: string | undefined;
  recordNo: string;
  startTime: string;
  endTime: string;
  status: number | null;
}

/** The list ends at its first empty page. */
export async function queryRecordList(filter: ListFilter, page: number) {
  const flag = filter.merchantCode === undefined;
  const reply = await Requests.purchaseRecordList({
    ...ofHeadOffice(),
    ...filter,
    flag,
    currentPage: page,
    pageSize: 20,
  });
  return okOrToast(reply, ONLY_SUCCESS) ? untilEmpty(reply.result?.items) : null;
}

export async function purchaseRecordDetail(merchantCode: string | null | undefined, recordNo: string | null) {
  const reply = await Requests.purchaseRecordDetail({
    ...ofHeadOffice(),
    merchantCode: codeOrOwn(merchantCode),
    recordNo,
  });
  return okOrToast(reply, ONLY_SUCCESS) ? openedBy(reply.result, { recordNo }) : null;
}

const SUPPLYING: readonly (number | null)[] = Object.values(MERCHANT_TYPE);

/** The institutions that can supply, or those that can order. A page without any of them does not end the list. */
export async function queryMerchantPagList(groupMemberCode: string, isSupplier: boolean, page: number) {
  const reply = await Requests.queryMerchantPaglist({
    ...ofHeadOffice(),
    groupMemberCode,
    merchantTypeInfo: "“SUPPLIER_INFO”", // the curly quotes are sent too
    status: 0,
    currentPage: page,
    pageSize: 40,
  });
  if (!okOrToast(reply, ONLY_SUCCESS)) return null;
  const all = reply.result?.merchantInfoList ?? [];
  const rows = all.filter(({ merchantType }) =>
    isSupplier ? SUPPLYING.includes(merchantType) : merchantType !== MERCHANT_TYPE.supplier,
  );
  return { ...untilEmpty(all), rows };
}
