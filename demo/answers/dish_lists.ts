import { type Answers, ok, refused } from "../answer";
import { setSoldOut } from "../data/dish_stock";
import { type Category, flat, type Menu } from "../data/menu";
import { ofStore } from "../menu_answer";

const UNKNOWN = "菜品不存在";
const NO_CATEGORY = "分类不存在";
const done = (msg: string) => ({ code: 200, msg });

const categoryOf = (menu: Menu, id: unknown) => flat(menu.categories).find((one) => String(one.id) === String(id));
const holdsDishes = (menu: Menu, category: Category) => flat([category]).some(({ id }) => menu.dishesIn(id).length > 0);

export default {
  "catering goods/category": ofStore((menu, { id }) => {
    const category = categoryOf(menu, id);
    return category ? ok(category) : refused(NO_CATEGORY);
  }),

  "catering goods/category/save": ofStore((menu, { id, name, parent_id }, merchant_code) => {
    const all = flat(menu.categories);
    const category = categoryOf(menu, id);
    if (id != null && !category) return refused(NO_CATEGORY);
    if (!name?.trim()) return refused("分类名称不能为空");
    if (all.some((one) => one !== category && one.name === name)) return refused("分类名称已存在");
    const siblings = parent_id ? categoryOf(menu, parent_id)?.children_category : menu.categories;
    if (!siblings) return refused(NO_CATEGORY);
    const changed = category ?? {
      id: Math.max(0, ...all.map((one) => one.id)) + 1,
      merchant_code,
      name,
      parent_id: 0,
      children_category: [],
    };
    if (!siblings.includes(changed)) {
      menu.removeCategory(changed);
      siblings.push(changed);
    }
    Object.assign(changed, { name, parent_id: parent_id ?? 0 });
    for (const dish of menu.dishesIn(changed.id)) {
      for (const one of dish.goods_category) if (one.category_id === changed.id) one.category_name = name;
    }
    return done("保存成功");
  }),

  "catering goods/category/del": ofStore((menu, { category_ids }) => {
    const category = categoryOf(menu, category_ids);
    if (!category) return refused(NO_CATEGORY);
    if (holdsDishes(menu, category)) return refused("分类下还有菜品，不能删除");
    menu.removeCategory(category);
    return done("删除成功");
  }),

  "catering goods/sort": ofStore((menu, { category_id, goods_ids }) => {
    if (!categoryOf(menu, category_id)) return refused(NO_CATEGORY);
    menu.sort(goods_ids);
    return done("排序成功");
  }),

  /** 0: sold out, 1: back on sale. */
  "catering goods/stock/option": ofStore((menu, { goods_ids, option_type }) => {
    const dishes = menu.dishes.filter(({ goods_id }) => goods_ids.includes(goods_id));
    for (const dish of dishes) setSoldOut(dish, option_type === 0);
    return done(option_type === 0 ? "沽清成功" : "置满成功");
  }),

  "catering goods/sku/save": ofStore((menu, { goods_id, sku_id, sku_status }) => {
    const dish = menu.find(goods_id);
    const sku = dish?.goods_sku.find((one) => one.sku_id === sku_id);
    if (!dish || !sku) return refused(UNKNOWN);
    sku.sku_status = sku_status;
    const isSoldOut = dish.goods_sku.every((one) => one.sku_status === 2);
    if (isSoldOut || dish.goods_status === 2) dish.goods_status = isSoldOut ? 2 : 0;
    return done(sku_status === 0 ? "已恢复售卖" : "已售罄");
  }),
} satisfies Answers;
