/*
 * Sends the mall's requests for goods and categories and reduces the replies to plain values for
 * the caller. Most replies pass through `okOrToast`, and a refused one becomes `null` or `false`;
 * the search by barcode hands its reply back unchecked. Nothing is kept between calls, but
 * `toggleShelf` changes the goods object it is given.
 */
import * as Requests from "#/api/network/requests/shop";
import { createOwnRequest, createRequest } from "#/api/request_data_factory";
import { ANY_SUCCESS, okOrToast } from "#/common/base/base_presenter";
import { loginInfo } from "#/global";
import type { Id } from "#/model/record";
import { type GoodsBean, GoodsStatus, PAY_WAY } from "#/model/shop/goods/goods_resp";
import { toast } from "#/overlay/toast";
import { writeJson } from "#/utils/json";
import { realText } from "#/utils/num_util";
import { noteShown } from "#/utils/second_tap";

/** The store whose mall is meant; none: the signed-in merchant. */
export type MerchantCode = string | null | undefined;

/** The scene of the online mall, for goods and categories alike. */
export const MALL_SCENE = 2;

export async function getGoodsCategory(merchantCode: MerchantCode) {
  const reply = await Requests.getGoodsCategory(createRequest({ merchantCode }, { categoryScene: MALL_SCENE }));
  // `null` stands for a failed request, so a caller can tell it from a category list that is
  // merely empty.
  return okOrToast(reply, ANY_SUCCESS) ? reply.result : null;
}

/** A list of the new category; an empty one where the backend does not send it back. */
export async function addGoodsCategory(merchantCode: MerchantCode, categoryName: string, parentId: Id) {
  const reply = await Requests.addGoodsCategory(
    createRequest({ merchantCode }, { categoryScene: MALL_SCENE, categoryName, parentId }),
  );
  return okOrToast(reply, ANY_SUCCESS) ? reply.result : null;
}

/**
 * Shows no message on success, unlike `deleteGoods`, so a caller that wants one has to show it.
 */
export const deleteGoodsCategory = async (merchantCode: MerchantCode, categoryId: Id) =>
  okOrToast(
    await Requests.deleteGoodsCategory(createRequest({ merchantCode }, { categoryScene: MALL_SCENE, categoryId })),
    ANY_SUCCESS,
  );

export async function getGoodsList(page: number, categoryId: Id, merchantCode: MerchantCode) {
  // The page size is fixed at 20, so a caller that pages through the list can take a shorter page
  // as its end.
  const fields = { page, pageSize: 20, goodsScene: MALL_SCENE, categoryScene: MALL_SCENE, searchType: 0, categoryId };
  const reply = await Requests.getGoods(createRequest({ merchantCode }, fields));
  // A success without a result becomes an empty list, which keeps `null` for failure alone.
  return okOrToast(reply, ANY_SUCCESS) ? (reply.result ?? []) : null;
}

export async function selectGoodsDetails(merchantCode: MerchantCode, goodsId: Id) {
  const fields = { goodsId, categoryScene: MALL_SCENE, goodsScene: MALL_SCENE };
  const reply = await Requests.selectGoodsDetails(createRequest({ merchantCode }, fields));
  if (!okOrToast(reply, ANY_SUCCESS)) return null;
  // The reply holds a list even for a single id, and its first entry is taken. An empty list gives
  // `null` like a failure, but with a message of its own.
  const goods = reply.result?.[0];
  if (!goods) toast("未查到该商品");
  return goods ?? null;
}

/**
 * The whole reply is returned, so the caller has to check its code and decide what a failure
 * means.
 */
export const queryCodeGoods = (barcode: string, merchantCode: MerchantCode) =>
  Requests.getCodeSelectGoods(createOwnRequest({ barcode, merchantCode }));

/** Creates the goods, or replaces the one with its id. */
export async function addGoods(merchantCode: MerchantCode, goods: GoodsBean) {
  // Lists travel as JSON text and amounts as decimal text. Missing attributes are sent as an empty
  // list, and a missing packing fee as 0. A missing price stays `null`, so that goods without a
  // price are not sent as costing 0.
  const fields = {
    goodsId: goods.goodsId,
    goodsScene: MALL_SCENE,
    categoryId: goods.categoryId,
    goodsName: goods.goodsName,
    goodsStatus: goods.goodsStatus,
    goodsSpec: writeJson(goods.goodsSpec?.map((spec) => spec.toJson()) ?? null),
    goodsRequired: goods.goodsRequired ?? 0,
    buyMinNum: goods.buyMinNum ?? 1,
    buyLimitNum: goods.buyLimitNum,
    buyDayLimitNum: goods.buyDayLimitNum,
    attributes: writeJson(goods.attributes?.map((attribute) => attribute.toJson()) ?? []),
    expressStatus: goods.expressStatus,
    cityDeliveryStatus: goods.cityDeliveryStatus,
    recommendStatus: goods.recommendStatus,
    selfPickStatus: goods.selfPickStatus,
    goodsBarcode: goods.goodsBarcode,
    categoryScene: goods.categoryScene ?? MALL_SCENE,
    supportMemberPay: goods.supportMemberPay ?? PAY_WAY.on,
    supportWechatPay: goods.supportWechatPay ?? PAY_WAY.on,
    pointsExchangeCommodity: goods.pointsExchangeCommodity,
    goodsStockType: goods.goodsStockType,
    goodsSpecType: goods.goodsSpecType,
    goodsPackFee: realText(goods.goodsPackFee ?? 0),
    goodsImgs: writeJson(goods.goodsImgs),
    goodsStock: goods.goodsStock ?? 0,
    goodsPrice: goods.goodsPrice === null ? null : realText(goods.goodsPrice),
  };
  const reply = await Requests.addGoodsShoppingMall(createRequest({ merchantCode }, fields));
  return okOrToast(reply, ANY_SUCCESS);
}

export async function deleteGoods({ goodsId }: GoodsBean, merchantCode: MerchantCode) {
  const isDone = okOrToast(await Requests.deleteGoods(createOwnRequest({ merchantCode, goodsId })), ANY_SUCCESS);
  // Only success is announced here, since `okOrToast` has dealt with a refusal.
  if (isDone) toast("删除成功!");
  return isDone;
}

/** What `toggleShelf` will do. */
export const shelfAction = (goods: GoodsBean) => (goods.isOffShelf ? "上架" : "下架");

/** Takes a goods off the shelf or puts it back, and updates its record. The request carries the signed-in merchant's code. */
export async function toggleShelf(goods: GoodsBean) {
  // One reading decides the request, the new status and the message, so the three agree even after
  // `goodsStatus` has been changed below.
  const { isOffShelf } = goods;
  const send = isOffShelf ? Requests.batchOnShelfGoods : Requests.batchOffShelfGoods;
  const reply = await send(createOwnRequest({ operatorId: loginInfo().operatorId, goodsIds: goods.goodsId }));
  // On a refusal the record stays as it was, and `shelfAction` goes on offering the same step.
  if (!okOrToast(reply, ANY_SUCCESS)) return false;
  noteShown("record"); // its button now does the opposite
  // The caller's own object is updated, so the new status shows without reading the list again.
  goods.goodsStatus = isOffShelf ? GoodsStatus.onShelf : GoodsStatus.offShelf;
  toast(isOffShelf ? "上架成功!" : "下架成功!");
  return true;
}
