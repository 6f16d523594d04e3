import * as Requests from "#/api/network/requests/dish";
import type { BaseResp } from "#/model/base_resp";
import type { GoodsModel, GoodsShow, GoodsSku } from "#/model/dish/dish_goods_resp";
import type { Id } from "#/model/record";
import * as DishManager from "#/services/goods/dish_manager";
import { type Outcome, sendOrLookUp } from "#/services/lost_answer";
import { writeJson } from "#/utils/json";

/** What is sent of a dish. */
export interface DishBody {
  /** Absent for a new dish. */
  goods_id?: string;
  goods_name: string | null;
  goods_sku: GoodsSku[];
  goods_show?: GoodsShow;
  goods_category_ids: Id[];
  merchant_code?: string;
}

/** Looks for the dish that one request created: its id, undefined when there is none, null when the backend refused to say. */
type Search = () => Promise<string | undefined | null>;

/** For each new dish, the saves that got no response, and its id once one of them is known to have arrived. */
const history = new WeakMap<GoodsModel, { searches: Search[]; goodsId?: string }>();

const PAGE_SIZE = 200;

/**
 * Saves a dish; `judge` says whether the reply is a success, and shows it. When an earlier save of a new dish turns out to have
 * arrived, the retry updates that dish instead of creating a second one.
 */
export async function saveDish(
  dish: GoodsModel,
  body: DishBody,
  judge: (reply: BaseResp) => boolean,
): Promise<Outcome<unknown>["state"]> {
  const send = async (goods_id?: string) => judge(await Requests.requestDishGoodsSave({ ...body, goods_id }));

  const earlier = history.get(dish) ?? { searches: [] };
  history.set(dish, earlier);
  for (const search of earlier.searches) {
    const found = earlier.goodsId ?? (await search());
    if (found === null) return "unknown";
    earlier.goodsId = found;
  }
  // Repeating an update does no harm, so it needs no look-up.
  const goodsId = body.goods_id ?? earlier.goodsId;
  if (goodsId) return (await send(goodsId)) ? "done" : "refused";

  const search = await prepareSearch(body);
  const { state } = await sendOrLookUp({
    what: "保存",
    advice: "菜品可能已经建好。再次保存时会先核对。",
    send: () => send(),
    lookUp: async () => typeof (await search()) === "string",
  });
  if (state === "unknown") earlier.searches.push(search);
  return state;
}

/** Dishes may share a name: prices and photos tell them apart. */
const looksOf = (name: string | null, skus: GoodsSku[] | null, show?: GoodsShow | null) =>
  writeJson([name, skus?.map(({ skuPrice }) => skuPrice?.skuPrice ?? null), show?.goodsImgList ?? []]);

/** Call it before sending: it lists the dishes of that name that exist already, none of which can be the new one. */
async function prepareSearch(body: DishBody): Promise<Search> {
  const looks = looksOf(body.goods_name, body.goods_sku, body.goods_show);
  const wanted = { categoryId: body.goods_category_ids[0], goodsName: body.goods_name ?? "", pageSize: PAGE_SIZE };
  const namesakes = async () => (await DishManager.queryDishPage(body.merchant_code ?? null, 1, wanted))?.rows;

  const before = await namesakes();
  // Without the complete list, no dish can be proved new.
  if (!before || before.length >= PAGE_SIZE) return async () => undefined;
  const older = new Set(before.map(({ goodsId }) => String(goodsId)));
  return async () => {
    const now = await namesakes();
    if (!now) return null;
    const [match, ...others] = now.filter(
      ({ goodsId, goodsName, goodsSku, goodsShow }) =>
        goodsId !== null && !older.has(String(goodsId)) && looksOf(goodsName, goodsSku, goodsShow) === looks,
    );
    return match && others.length === 0 ? String(match.goodsId) : undefined;
  };
}
