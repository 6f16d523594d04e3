import { type Answers, ok, pageOf, type Question, refused } from "../answer";
import { storeOf } from "../data/accounts";
import { type Category, type Dish, flat, menuOf } from "../data/menu";

const UNKNOWN = "门店不存在";

/** Whether a dish is what the list asks for. */
const fits = (dish: Dish, { goods_name, goods_status, sell_out, goods_channel }: Question["params"]) =>
  dish.goods_name.includes(goods_name ?? "") &&
  (goods_status == null || dish.goods_status === goods_status) &&
  (sell_out !== 0 || (dish.goods_status !== 2 && dish.goods_stock.goods_stock > 0)) &&
  (goods_channel !== 0 || dish.goods_sell.goods_table_status === 0);

/** A category with its dishes, and the categories below it with theirs. */
interface Group {
  category_id: number;
  category_name: string;
  goods_list: Dish[];
  children_category: Group[];
}

/** With a category, that one with its own dishes. Without, every first-level one, with those below it. */
function dishList({ account, params }: Question) {
  const store = storeOf(account, params.merchant_code);
  if (!store) return refused(UNKNOWN);
  const menu = menuOf(store);
  const wanted = params.goods_category_id;
  const categories = flat(menu.categories).filter(({ id }) => wanted == null || String(id) === String(wanted));
  const found = categories.flatMap(({ id }) => menu.dishesIn(id).filter((dish) => fits(dish, params)));
  const { rows, frame } = pageOf(found, params);
  const sold = (dish: Dish) =>
    params.sell_out === 0 ? { ...dish, goods_sku: dish.goods_sku.filter(({ sku_status }) => sku_status === 0) } : dish;
  const group = (one: Category): Group => ({
    category_id: one.id,
    category_name: one.name,
    goods_list: menu
      .dishesIn(one.id)
      .filter((dish) => rows.includes(dish))
      .map(sold),
    children_category: wanted == null ? one.children_category.map(group) : [],
  });
  const groups = (wanted == null ? menu.categories : categories).map(group);
  return ok({
    ...frame,
    // The page count may be absent: dish management gets none for a single category.
    total_page: wanted != null && params.sell_out == null ? undefined : frame.total_page,
    list: groups.filter((one) => [one, ...one.children_category].some(({ goods_list }) => goods_list.length > 0)),
  });
}

export default {
  "catering goods/category/list": ({ account, params }) => {
    const store = storeOf(account, params.merchant_code);
    return store ? ok(menuOf(store).categories) : refused(UNKNOWN);
  },

  "catering goods/list": dishList,
  "catering goods/store/list": ({ account, params }) =>
    dishList({ account, params: { merchant_code: params.merchant_code, goods_name: params.keyword } }),
} satisfies Answers;
