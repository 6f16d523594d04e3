import * as Requests from "#/api/network/requests/dish";
import { ONLY_200, okOrToast } from "#/common/base/base_presenter";
import { untilEmpty } from "#/common/base/page_readers";
import { onSessionEnd } from "#/global";
import { Discount } from "#/model/order_meal/order_menu_bean";
import type { Id } from "#/model/record";
import { withMask } from "#/overlay/loading_mask";
import { unlessFailed } from "#/services/lost_answer";

/** A page of a store's dishes. Only the first page shows the loading mask, so the list stays usable while more load. */
export const queryDishList = (
  merchantCode: string | null,
  page: number,
  wanted: {
    categoryId?: Id;
    /** 0: sold at tables. */
    goodsChannel?: number;
    goodsName?: string;
    /** 0: on sale. */
    goodsStatus?: number;
    pageSize?: number;
    /** 0: not sold out. */
    sellOut?: number;
  } = {},
  requestLoading = page === 1,
) => {
  const body = {
    merchant_code: merchantCode,
    goods_category_id: wanted.categoryId ?? null,
    page,
    limit: wanted.pageSize ?? 20,
    goods_name: wanted.goodsName ?? null,
    goods_status: wanted.goodsStatus ?? null,
    sell_out: wanted.sellOut ?? null,
    goods_weight_show: null,
    goods_channel: wanted.goodsChannel ?? null,
    discount: null,
  };
  return Requests.requestDishGoodsList(body, { requestLoading });
};

/** `queryDishList` for a `PagedList`: the dishes directly in the category, or all dishes without one. null after a refusal. */
export async function queryDishPage(...asked: Parameters<typeof queryDishList>) {
  const reply = await queryDishList(...asked);
  if (!okOrToast(reply, ONLY_200)) return null;
  const [, , wanted] = asked;
  const dishes = wanted?.categoryId == null ? reply.data?.dishes : reply.data?.list?.[0]?.goodsList;
  return { ...untilEmpty(reply.data?.dishes), rows: dishes ?? [] };
}

/** The dishes that a store leaves out of whole-order discounts. */
interface UnDiscount {
  merchantCode: string | null;
  /** null until they have been loaded. */
  goodsIds: Set<Id> | null;
  /** The latest request; it resolves to whether it succeeded. */
  request?: Promise<boolean>;
}
let unDiscount: UnDiscount | null = null;
onSessionEnd(() => {
  unDiscount = null;
});

/**
 * Loads the store's dishes that are excluded from discounts. This fetches the whole menu, so it runs in the background while the
 * order is taken. After a failure the previous result is kept, provided it is for the same store.
 */
export function refreshUnDiscountGoods(merchantCode: string | null) {
  if (unDiscount?.merchantCode !== merchantCode) unDiscount = { merchantCode, goodsIds: null };
  unDiscount.request = loadUnDiscountGoods(unDiscount);
  return unDiscount.request;
}

/**
 * Await this before offering a discount or a voucher; it retries a failed request. If it returns false, the excluded dishes are
 * unknown and neither may be offered.
 */
export const unDiscountGoodsLoaded = () =>
  withMask(async () => {
    const store = unDiscount;
    if (!store) return true;
    return (await store.request) || (await refreshUnDiscountGoods(store.merchantCode)) || store.goodsIds !== null;
  });

async function loadUnDiscountGoods(store: UnDiscount) {
  const reply = await unlessFailed(queryDishList(store.merchantCode, 1, { pageSize: 1000 }, false));
  if (!reply || !okOrToast(reply, ONLY_200)) return false;
  const dishes = (reply.data?.dishes ?? []).filter((dish) => dish.goodsLimit?.goodsDiscountType === 1);
  store.goodsIds = new Set(dishes.map((dish) => dish.goodsId));
  return true;
}

export const checkUnDiscountWithGoodsId = (goodsId: Id) => unDiscount?.goodsIds?.has(goodsId) ?? false;

/** The fields of an order that a discount is calculated from. */
interface Ordered {
  orderAmt: number | null;
  orderGoods: { goodsId: Id; goodsCnt: number | null; goodsPrice: number | null }[] | null;
}

/**
 * Calculates the discount at `rate` (8 means paying 80%), and the part of the amount that is excluded from it. At rate 0,
 * `discountAmt` is the whole discountable amount.
 */
export function calculateUnDiscount({ orderAmt, orderGoods }: Ordered, rate: number): Discount {
  const amount = orderAmt ?? 0;
  let base = 0;
  for (const { goodsId, goodsCnt, goodsPrice } of orderGoods ?? []) {
    if (!checkUnDiscountWithGoodsId(goodsId)) base += (goodsPrice ?? 0) * Math.max(goodsCnt ?? 0, 0);
  }
  base = Math.min(base, amount); // never more than is to be paid
  return new Discount({ discountAmt: base - base * (rate * 0.1), unDiscountAmt: amount - base });
}

/** The ordered dishes that a discount leaves out. */
export const getUnDiscountGoods = <T extends { goodsId: Id }>({ orderGoods }: { orderGoods: T[] | null }) =>
  (orderGoods ?? []).filter(({ goodsId }) => checkUnDiscountWithGoodsId(goodsId));
