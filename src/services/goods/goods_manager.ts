import type { Params } from "#/api/network/encrypt_util";
import * as Requests from "#/api/network/requests/goods";
import { atStore } from "#/api/request_data_factory";
import { isSuccess, ONLY_SUCCESS, okOrToastDetail } from "#/common/base/base_presenter";
import { untilEmpty, untilPageCount } from "#/common/base/page_readers";
import { loginInfo } from "#/global";
import type { Reply } from "#/model/base_resp";
import type { Goods } from "#/model/goods/goods_list_resp";
import type { GoodsPackage, GoodsQuery } from "#/model/goods/goods_query_resp";
import type { Items } from "#/model/goods/into_out_detail_resp";
import type { Unit } from "#/model/goods/unit_list_resp";
import type { Id } from "#/model/record";
import { toast } from "#/overlay/toast";
import { writeJson } from "#/utils/json";
import * as Lines from "./goods_lines";

export * from "./goods_lines";

// Requests about the shop's goods. Each function returns its data, or null after a refusal that has been shown; an unknown barcode
// gives an empty list. Without a store, a request is for the signed-in merchant.

/** Goods found by a code: a line that fits any cart, and the packages that the goods are also sold in. */
export interface FoundGoods {
  goods: Goods;
  goodsSpecInfo: string | null;
  packages: readonly GoodsPackage[];
}

/**
 * How many pieces a code represents: 1, or the size of a package; 0 if the goods were matched by something else, such as their
 * name.
 */
export function piecesOf(code: string, { goods, packages }: FoundGoods) {
  if (code === goods.goodsBarcode) return 1;
  // Of several packages with this barcode, the last counts.
  const unit = packages.filter(({ goodsBarcode }) => goodsBarcode === code).pop();
  return unit ? unit.packageFactor || 1 : 0;
}

/** How many pieces a scan adds. Goods that come back under another barcode count as their weight, if they have one, else as a piece. */
export const scannedPieces = (code: string, found: FoundGoods) =>
  piecesOf(code, found) || Math.max(found.goods.inventoryStock, 0) || 1;

export interface AtStore {
  merchantCode?: string | null;
}
export interface Paged extends AtStore {
  page: number;
  categoryId?: Id;
}

type PageReply<T> = Reply & {
  result: { items: T[] | null; pageCount: number | null; totalCount: number | null } | null;
};

/** A page of a list that ends by its page count. */
export function pageOf<T>(reply: PageReply<T>, page: number) {
  if (!okOrToastDetail(reply, ONLY_SUCCESS)) return null;
  const { items, pageCount, totalCount } = reply.result ?? {};
  return untilPageCount(page, items, { totalPage: pageCount, totalCount });
}

/** A page of a list that ends at its first empty page, whatever page count the reply gives. */
export const uncountedPageOf = <T>(reply: PageReply<T>) =>
  okOrToastDetail(reply, ONLY_SUCCESS) ? untilEmpty(reply.result?.items, reply.result?.totalCount) : null;

// --- the catalogue ----------------------------------------------------------------------------

/** The status of new goods, and of those that can be bought. */
export const ON_SALE = 0;

/** The fields that both the create and the edit form send. Prices are sent as typed. */
export interface GoodsFields {
  categoryId: Id;
  goodsBrandId: Id;
  goodsUnitId: Id;
  goodsName: string;
  goodsPrice: string;
  goodsCostPrice: string;
  memberPrice: string;
  isWeighed: boolean;
  expirationDay: number | null;
  expirationWarnDay: number | null;
  stockWarnLowerLimit: number | null;
  stockWarnUpperLimit: number | null;
  weighingCode: string;
  plu: string;
  shortcut: string;
  useBarcodeScale: boolean;
  inputTaxRate: string | null;
  outputTaxRate: string | null;
  goodsOriginPlace: string;
  goodsSpecInfo: string;
}

function fieldsOf({ memberPrice, isWeighed, useBarcodeScale, ...fields }: GoodsFields): Params {
  return {
    ...fields,
    categoryId: fields.categoryId ?? 0,
    goodsBrandId: fields.goodsBrandId ?? 0,
    goodsUnitId: fields.goodsUnitId ?? 0,
    goodsMemberPrice: memberPrice === "" ? null : writeJson({ memberPrice }),
    goodsUnitType: isWeighed ? 1 : 0,
    useBarcodeScale: useBarcodeScale ? 1 : 0,
    stockControlSwitch: 0,
  };
}

/** Creates goods and returns their id. */
export async function addGoods(given: { fields: GoodsFields; goodsBarcode: string } & AtStore): Promise<Id> {
  const { fields, goodsBarcode, merchantCode } = given;
  const reply = await Requests.addGoods({
    ...atStore(merchantCode),
    ...fieldsOf(fields),
    goodsBarcode,
    goodsStatus: ON_SALE,
  });
  if (!okOrToastDetail(reply, ONLY_SUCCESS)) return null;
  if (!reply.result) toast(reply.getErrMsg()); // without an id, nothing was saved
  return reply.result?.id ?? null;
}

/** Overwrites the goods with these fields. The barcode cannot be changed. */
export async function updateGoods(given: { fields: GoodsFields; goodsId: Id; goodsStatus: number | null } & AtStore) {
  const { fields, merchantCode, ...goods } = given;
  const { operatorId } = loginInfo();
  return okOrToastDetail(
    await Requests.updateGoods({ ...atStore(merchantCode), operatorId, ...fieldsOf(fields), ...goods }),
    ONLY_SUCCESS,
  );
}

/** A larger pack of existing goods. */
export interface BigPackage {
  unit: Unit | null;
  goodsBarcode: string;
  packageName: string;
  /** The last name from the goods library. The form needs it; it is not sent. */
  libraryName: string;
  goodsPrice: string;
  packageFactor: number | null;
}

export async function addPackageGoods(given: { goodsId: Id; bigPackage: BigPackage } & AtStore) {
  const { goodsId, bigPackage, merchantCode } = given;
  const { unit, libraryName: _, ...fields } = bigPackage;
  const asked = { ...atStore(merchantCode), goodsId, goodsUnitId: unit?.unitId ?? 0, ...fields };
  return okOrToastDetail(await Requests.addPackageGoods(asked), ONLY_SUCCESS);
}

export async function queryGoods({ goodsId, merchantCode }: { goodsId: Id } & AtStore): Promise<GoodsQuery | null> {
  const reply = await Requests.queryGoods({ ...atStore(merchantCode), goodsId });
  if (!okOrToastDetail(reply, ONLY_SUCCESS)) return null;
  if (!reply.result) toast("未查到该商品");
  return reply.result;
}

/** A page of a category's goods, with their stock. */
export async function queryGoodsList({ categoryId, page, merchantCode }: Paged) {
  const asked = { ...atStore(merchantCode), queryStock: true, categoryId, currentPage: page, pageSize: 5 };
  return uncountedPageOf(await Requests.requestGoodsList(asked));
}

interface StockFilter extends AtStore {
  categoryId?: Id;
  goodsBrandId?: Id;
  /** Part of a name or barcode. */
  goodsInfo?: string | null;
  /** null and -1: every status. */
  goodsStatus?: number | null;
  minStock?: number | null;
  maxStock?: number | null;
  page?: number;
  pageSize?: number;
}
/** A page of goods with their stock, filtered by the fields that are given. */
export async function requestStockStatistics(filter: StockFilter) {
  const { merchantCode, categoryId, goodsStatus, maxStock, page = 1, pageSize = 20, ...others } = filter;
  const asked = {
    ...atStore(merchantCode),
    superMerchantCode: loginInfo().appId,
    ...others,
    pageSize,
    currentPage: page,
    goodsCategoryId: categoryId,
    goodsStatus: goodsStatus === -1 ? null : goodsStatus,
    maxStock: maxStock && maxStock > 0 ? maxStock : null,
  };
  return pageOf(await Requests.requestStockStatistics(asked), page);
}

/** Looks a barcode up in the public goods library. Most barcodes are not in it. */
export const queryGoodsMini = Requests.queryGoodsMini;

// --- goods by their code ----------------------------------------------------------------------

interface ByBarcode extends AtStore {
  barcode: string;
}

const found = (
  goods: Goods,
  { goodsSpecInfo = null }: { goodsSpecInfo?: string | null },
  packages: readonly GoodsPackage[] | null = null,
): FoundGoods[] => [{ goods, goodsSpecInfo, packages: packages ?? [] }];

/** Finds goods by their own barcode. */
export async function queryGoodsByBarcode({ barcode, merchantCode }: ByBarcode) {
  const reply = await Requests.queryGoodsByBarcode({ ...atStore(merchantCode), goodsBarcode: barcode });
  if (!okOrToastDetail(reply, ONLY_SUCCESS)) return null;
  const { result } = reply;
  return result ? found(Lines.goodsQuery2Goods(result), result, result.goodsPackageList) : [];
}

/** Fetches the full record to check whether a save went through. A refusal may just mean "not found", so it is not shown. */
export async function lookUpGoods({ barcode, merchantCode }: ByBarcode): Promise<GoodsQuery | null> {
  const reply = await Requests.queryGoodsByBarcode({ ...atStore(merchantCode), goodsBarcode: barcode });
  return isSuccess(reply, ONLY_SUCCESS) ? reply.result : null;
}

/** Finds goods by their own barcode or that of a package. */
export async function queryFastInventoryGoodsByBarcode({ barcode, merchantCode }: ByBarcode) {
  const reply = await Requests.getAllPackageByBarcode({ ...atStore(merchantCode), goodsBarcode: barcode });
  if (!okOrToastDetail(reply, ONLY_SUCCESS)) return null;
  const { result } = reply;
  return result ? found(Lines.fastInventoryGoodsQuery2Goods(result), result, result.packageGoodsInfo) : [];
}

/** Finds goods within a stocktaking task, by barcode or text. */
export async function queryInventoryGoodsByBarcode(given: { checkNo: string | null; goodsInfo: string } & AtStore) {
  const { merchantCode, ...asked } = given;
  const reply = await Requests.queryGoodsMessageByBarcode({ ...atStore(merchantCode), ...asked });
  if (!okOrToastDetail(reply, ONLY_SUCCESS)) return null;
  const { result } = reply;
  return result ? found(Lines.inventoryGoodsQuery2Goods(result), result, result.packageResponseList) : [];
}

// --- stock movements ---------------------------------------------------------------------------

interface Movements extends AtStore {
  /** The goods' barcode. */
  goodsInfo: string | null;
  page: number;
  type?: number | null;
  typeSource?: number | null;
  startTime?: string;
  endTime?: string;
}
/** A page of the stock movements of one product. */
export async function requestRetailBatchNumberPage({ merchantCode, page, ...asked }: Movements) {
  const list = { ...atStore(merchantCode), currentPage: page, pageSize: 20, ...asked };
  return uncountedPageOf<Items>(await Requests.requestRetailBatchNumberPage(list));
}
