import * as Requests from "#/api/network/requests/dish";
import type { BaseResp } from "#/model/base_resp";
import type { GoodsModel, GoodsShow, GoodsSku } from "#/model/dish/dish_goods_resp";
import type { Id } from "#/model/record";
import * as DishManager from "#/services/goods/dish_manager";
import { type Outcome, sendOrLookUp } from "#/services/lost_answer";
import { forget, recall, remember, type Unanswered } from "#/services/unanswered";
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

/** What is remembered of a new dish until its save has a response. */
interface Sent {
  looks: string;
  wanted: { categoryId: Id | undefined; goodsName: string; pageSize: number };
  merchantCode: string | null;
  /** The dishes of that name that existed before, none of which can be the new one; null if they could not all be listed. */
  older: string[] | null;
}
const DISH = "dish";

/** For each new dish, the saves that got no response, and its id once one of them is known to have arrived. */
const history = new WeakMap<GoodsModel, { sent: Unanswered<Sent>[]; goodsId?: string }>();

const PAGE_SIZE = 200;

/**
 * Saves a dish; `judge` says whether the reply is a success, and shows it. When an earlier save of a new dish turns out to have
 * arrived, the retry updates that dish instead of creating a second one, also from another form if name, price and category are equal.
 */
export async function saveDish(
  dish: GoodsModel,
  body: DishBody,
  judge: (reply: BaseResp) => boolean,
): Promise<Outcome<unknown>["state"]> {
  const send = async (goods_id?: string) => judge(await Requests.requestDishGoodsSave({ ...body, goods_id }));
  const update = async (goodsId: string) =>
    (await sendOrLookUp({ what: "保存", advice: "请检查网络后再保存一次。", send: () => send(goodsId) })).state;
  if (body.goods_id) return update(body.goods_id);

  const subject = writeJson([body.merchant_code, body.goods_name, pricesOf(body.goods_sku), body.goods_category_ids]);
  const earlier = history.get(dish) ?? { sent: [] };
  history.set(dish, earlier);
  const known = earlier.sent.map(({ key }) => key);
  earlier.sent.push(...(await recall<Sent>(DISH, subject)).filter(({ key }) => !known.includes(key)));
  for (const { content } of earlier.sent) {
    const found = earlier.goodsId ?? (await find(content));
    if (found === null) return "unknown";
    earlier.goodsId = found;
  }
  if (earlier.goodsId) {
    const state = await update(earlier.goodsId);
    if (state === "done") await forget(...earlier.sent);
    return state;
  }

  const sent = await remember(DISH, subject, await prepareSearch(body));
  const { state } = await sendOrLookUp({
    what: "保存",
    advice: "菜品可能已经建好。再次保存时会先核对。",
    send: () => send(),
    lookUp: async () => typeof (await find(sent.content)) === "string",
  });
  if (state === "unknown") earlier.sent.push(sent);
  else await forget(sent, ...(state === "done" ? earlier.sent : []));
  return state;
}

const pricesOf = (skus: GoodsSku[] | null) => skus?.map(({ skuPrice }) => skuPrice?.skuPrice ?? null);

/** Dishes may share a name: prices and photos tell them apart. */
const looksOf = (name: string | null, skus: GoodsSku[] | null, show?: GoodsShow | null) =>
  writeJson([name, pricesOf(skus), show?.goodsImgList ?? []]);

const namesakes = async ({ merchantCode, wanted }: Pick<Sent, "merchantCode" | "wanted">) =>
  (await DishManager.queryDishPage(merchantCode, 1, wanted))?.rows;

/** Call it before sending: it notes which dishes of that name exist already. */
async function prepareSearch(body: DishBody): Promise<Sent> {
  const looks = looksOf(body.goods_name, body.goods_sku, body.goods_show);
  const wanted = { categoryId: body.goods_category_ids[0], goodsName: body.goods_name ?? "", pageSize: PAGE_SIZE };
  const merchantCode = body.merchant_code ?? null;
  const before = await namesakes({ merchantCode, wanted });
  const isComplete = before && before.length < PAGE_SIZE;
  return { looks, wanted, merchantCode, older: isComplete ? before.map(({ goodsId }) => String(goodsId)) : null };
}

/** Looks for the dish that one request created: its id, undefined when there is none, null when the backend refused to say. */
async function find(sent: Sent): Promise<string | undefined | null> {
  const { looks, older } = sent;
  if (!older) return undefined;
  const now = await namesakes(sent);
  if (!now) return null;
  const [match, ...others] = now.filter(
    ({ goodsId, goodsName, goodsSku, goodsShow }) =>
      goodsId !== null && !older.includes(String(goodsId)) && looksOf(goodsName, goodsSku, goodsShow) === looks,
  );
  return match && others.length === 0 ? String(match.goodsId) : undefined;
}
