import * as Requests from "#/api/network/requests/goods";
import * as PurchaseRequests from "#/api/network/requests/purchase";
import * as TransferRequests from "#/api/network/requests/stocktransfer";
import { atStore, ofHeadOffice } from "#/api/request_data_factory";
import { ONLY_SUCCESS, okOrToastDetail } from "#/common/base/base_presenter";
import { loginInfo } from "#/global";
import type { Goods } from "#/model/goods/goods_list_resp";
import type { PurchaseGoods } from "#/model/goods/purchasegoods_query_resp";
import { writeJson } from "#/utils/json";
import * as Lines from "./goods_lines";
import { type AtStore, ON_SALE, type Paged, pageOf, uncountedPageOf } from "./goods_manager";

// The goods that can be put on a stocktaking task, a transfer and a purchase order. Each request fetches a page of goods and merges in
// the details that a second one returns for them; it gives null after a refusal that has been shown.

interface CheckTask extends Paged {
  checkNo: string | null;
}

/** A page of a stocktaking task's goods, with their book stock. */
export async function queryInventoryGoodsList({ merchantCode, checkNo, categoryId, page }: CheckTask) {
  const { appId } = loginInfo();
  const list = { ...atStore(merchantCode), superMerchantCode: appId, goodsCategoryId: categoryId, checkNo };
  const goods = uncountedPageOf(await Requests.queryGoodsMessageList({ ...list, currentPage: page, pageSize: 20 }));
  if (!goods?.rows.length) return goods;
  const rows = goods.rows.map(({ goodsBarcode }) => ({ merchantCode: merchantCode ?? "", goodsBarcode }));
  const details = await Requests.queryGoodsMessage({ ...ofHeadOffice(), objectByJson: writeJson(rows) });
  return okOrToastDetail(details, ONLY_SUCCESS)
    ? { ...goods, rows: Lines.addDetails(goods.rows, details.result) }
    : null;
}

/** Goods that go from one store or supplier (supplierCode) to another store (merchantCode). */
interface Delivery extends AtStore {
  supplierCode: string | null;
}

/** What one store can send another, with the stock of both. */
export async function queryTransferGoodsList({ categoryId, page, ...stores }: Delivery & Paged) {
  const { merchantCode, supplierCode } = stores;
  const list = { ...atStore(merchantCode), supplierCode, queryStock: true, categoryId, currentPage: page, pageSize: 5 };
  const goods = pageOf(await TransferRequests.stockTransferGoodsList(list), page);
  if (!goods?.rows.length) return goods;
  const details = await queryTransferGoodsMsg(goods.rows, stores);
  return details && { ...goods, rows: Lines.setGoodsStock(goods.rows, details) };
}

export async function queryTransferGoodsMsgByBarcode({ barcode, ...stores }: Delivery & { barcode: string }) {
  const details = await queryTransferGoodsMsg([{ goodsBarcode: barcode }], stores);
  return details?.map((goods) => Lines.transferGoodsQuery2Goods(goods));
}

async function queryTransferGoodsMsg(goods: readonly Pick<Goods, "goodsBarcode">[], stores: Delivery) {
  const { merchantCode, supplierCode } = stores;
  const rows = goods.map(({ goodsBarcode }) => ({ merchantCode: merchantCode ?? "", supplierCode, goodsBarcode }));
  const reply = await TransferRequests.stockTransferGoodsMsg({
    ...atStore(merchantCode),
    superMerchantCode: loginInfo().appId,
    supplierCode,
    goodsJsonData: writeJson(rows),
    currentPage: 1,
    pageSize: 5,
  });
  return okOrToastDetail(reply, ONLY_SUCCESS) ? (reply.result ?? []) : null;
}

interface Purchase extends Delivery {
  supplierMerchantType: number | null;
}
/** The merchant type of a supplier, as opposed to a store or warehouse. */
const SUPPLIER = 2;

/** What a supplier, store or warehouse offers, with its units, prices and recent sales. */
export async function queryPurchaseGoodsList(asked: Purchase & Paged & { goodsInfo?: string }) {
  const { categoryId, goodsInfo, page, ...order } = asked;
  const ask =
    order.supplierMerchantType === SUPPLIER
      ? PurchaseRequests.purchaseSupplierGoodsQueryList
      : PurchaseRequests.purchaseGoodsQueryList;
  const goods = pageOf(await ask({ ...offered(order), categoryId, goodsInfo, currentPage: page }), page);
  const rows = goods && (await queryPurchaseGoodsMsg(goods.rows, order));
  return rows && { ...goods, rows };
}

export async function queryPurchaseGoodsListByBarcode({ barcode, ...order }: Purchase & { barcode: string }) {
  const ask =
    order.supplierMerchantType === SUPPLIER
      ? PurchaseRequests.purchaseSupplierGoodsQueryListByBarcode
      : PurchaseRequests.purchaseGoodsQueryListByBarcode;
  const goods = pageOf(await ask({ ...offered(order), goodsInfo: barcode, currentPage: 1 }), 1);
  return goods && queryPurchaseGoodsMsg(goods.rows, order);
}

const offered = ({ supplierCode }: Purchase) => ({
  appId: loginInfo().appId,
  merchantCode: supplierCode,
  goodsStatus: ON_SALE,
  pageSize: 5,
});

/** Loads the purchase details. Goods without a unit are dropped: they have no price or order step, and cannot be bought. */
async function queryPurchaseGoodsMsg(goods: readonly Goods[], order: Purchase): Promise<PurchaseGoods[] | null> {
  if (!goods.length) return [];
  const { merchantCode, supplierCode } = order;
  const rows = goods.map(({ goodsCode, goodsBarcode }) => ({
    merchantCode: merchantCode ?? "",
    supplierCode,
    goodsCode,
    goodsBarcode,
  }));
  const reply = await PurchaseRequests.purchaseGoodsMessageList({
    ...atStore(merchantCode),
    superMerchantCode: loginInfo().appId,
    supplierCode,
    procurementOrderJson: writeJson(rows),
  });
  if (!okOrToastDetail(reply, ONLY_SUCCESS)) return null;
  return (reply.result ?? []).filter(({ packageResponseList }) => packageResponseList?.length);
}
