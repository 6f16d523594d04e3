import { type Answers, HANG_UP, ok, type Question, refused } from "../answer";
import { DISH_UNITS } from "../data/dish_units";
import { type Dish, flat, type Menu, type Sku } from "../data/menu";
import { keepPhoto } from "../data/photos";
import { ofStore } from "../menu_answer";

const UNKNOWN = "菜品不存在";
const idOf = (text: unknown) => Number(text);

/** What a dish is for ordering. A set meal that is there stays what it was. */
function specTypeOf(spuType: number, skus: Sku[], before?: Dish) {
  if (spuType === 1) return before?.goods_spec_type ?? 3;
  if (spuType === 2) return 4;
  return skus.length > 1 ? 1 : 0;
}

/** The dish that is stored: what is sent takes the place of what was there, and the rest stays. */
function dishOf(menu: Menu, sent: Question["params"], before?: Dish): Dish {
  const goods_id = before?.goods_id ?? Math.max(...menu.dishes.map((one) => one.goods_id)) + 1;
  const known = before?.goods_sku ?? [];
  const lastSku = Math.max(goods_id * 10, ...known.map(({ sku_id }) => sku_id));
  const skus = (sent.goods_sku as Sku[]).map((sku, i) => ({
    ...known.find(({ sku_id }) => sku_id === sku.sku_id),
    ...sku,
    sku_id: sku.sku_id ?? lastSku + i + 1,
    sku_status: sku.sku_status ?? 0,
  }));
  const cheapest = skus.reduce((a, b) => (b.sku_price.sku_price < a.sku_price.sku_price ? b : a)).sku_price;
  const spuType = sent.goods_spu_type ?? before?.goods_spu_type ?? 0;
  const categories = flat(menu.categories).filter(({ id }) => sent.goods_category_ids.includes(id));
  const groups = (sent.goods_meal ?? before?.goods_meal ?? []) as Dish["goods_meal"];
  return {
    goods_id,
    goods_name: sent.goods_name,
    goods_spec_type: specTypeOf(spuType, skus, before),
    goods_spu_type: spuType,
    goods_status: sent.goods_status,
    goods_price: {
      goods_price: cheapest.sku_price,
      goods_member_price: cheapest.sku_member_price,
      goods_cost_price: cheapest.sku_cost_price,
      goods_pack_fee: cheapest.sku_pack_fee,
      goods_level_member_price: cheapest.sku_level_member_price ?? [],
    },
    goods_sku: skus,
    goods_attr: sent.goods_attr ?? before?.goods_attr ?? [],
    goods_plus: before?.goods_plus ?? [],
    goods_meal: groups.map((group) => ({
      ...group,
      goods_list: group.goods_list.map((one) => ({
        ...one,
        goods_name: one.goods_name || (menu.find(idOf(one.goods_id))?.goods_name ?? ""),
      })),
    })),
    goods_show: sent.goods_show ?? before?.goods_show ?? { goods_img_list: [], goods_unit: "" },
    // Set meals are made of other dishes, and weighed ones come with a stock that nobody entered.
    goods_stock: { goods_stock: skus.reduce((sum, { sku_stock }) => sum + (sku_stock?.sku_stock ?? 9999), 0) },
    goods_sell: sent.goods_sell ??
      before?.goods_sell ?? { goods_table_status: 0, goods_take_status: 0, goods_fetch_status: 0 },
    goods_limit: sent.goods_limit ?? before?.goods_limit ?? { goods_discount_type: 0, goods_need_status: 1 },
    goods_category: categories.map(({ id, name }) => ({ category_id: id, category_name: name })),
  };
}

export default {
  "catering goods": ofStore((menu, { goods_id }) => {
    const dish = menu.find(idOf(goods_id));
    if (!dish) return refused(UNKNOWN);
    // Lists may hold nulls.
    const goods_attr = dish.goods_attr.map((attr) => ({ ...attr, value_list: [null, ...attr.value_list] }));
    return ok({ ...dish, goods_attr: [...goods_attr, null] });
  }),

  "catering goods/save": ofStore((menu, sent) => {
    const before = sent.goods_id == null ? undefined : menu.find(idOf(sent.goods_id));
    if (sent.goods_id != null && !before) return refused(UNKNOWN);
    if (!sent.goods_name) return refused("菜品名称不能为空");
    if (!sent.goods_category_ids?.length) return refused("菜品分类不能为空");
    const prices = (sent.goods_sku ?? []).map((sku: Sku) => sku.sku_price?.sku_price);
    if (!prices.length || prices.some((price: unknown) => typeof price !== "number" || price < 0)) {
      return refused("请填写正确的售价");
    }
    const dish = dishOf(menu, sent, before);
    if (before) Object.assign(before, dish);
    else menu.dishes.push(dish);
    // A new dish whose name ends in 断网 is saved, and the response is lost.
    return !before && dish.goods_name.endsWith("断网") ? HANG_UP : { code: 200, msg: "保存成功" };
  }),

  "catering goods/del": ofStore((menu, { goods_ids }) => {
    const at = menu.dishes.findIndex((one) => one.goods_id === idOf(goods_ids));
    if (at < 0) return refused(UNKNOWN);
    menu.dishes.splice(at, 1);
    return { code: 200, msg: "删除成功" };
  }),

  "catering goods/unit/list": ({ params }) => ok(DISH_UNITS.filter(({ type }) => type === params.type)),

  "catering upload/img": ({ params }) => {
    const [, picture] = /^data:image\/png;base64,(.+)$/.exec(params.base64_string) ?? [];
    return picture ? { code: 200, msg: "上传成功", data: { url: keepPhoto(picture) } } : refused("图片无法识别");
  },
} satisfies Answers;
