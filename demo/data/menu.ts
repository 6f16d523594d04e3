/*
 * Turns short dish descriptions into full catering records and gives each store its own menu of
 * them. dish() expands one description, with prices() spreading out its price, and the plans nest
 * the results under categories. The Menu constructor walks a plan and splits it into one flat dish
 * list and a category tree, linked only by category id. The plans are shared by the stores, so the
 * constructor copies each dish before anything can edit it. Menus are created when a store is
 * first asked for and then kept, separately for menuOf and firstMenuOf.
 */
import { dishPicture, type Look, type Palette } from "../pictures";

/**
 * A node of a menu's category tree. It holds no dishes: those point back to it through
 * goods_category.
 */
export interface Category {
  id: number;
  merchant_code: string;
  name: string;
  /** 0: a first-level category. */
  parent_id: number;
  children_category: Category[];
}

/** The categories of every level. */
export const flat = (categories: Category[]): Category[] =>
  categories.flatMap((one) => [one, ...flat(one.children_category)]);

/**
 * A level without a price of its own has no entry, rather than an empty one.
 */
interface LevelPrice {
  member_level_id: number;
  member_price: number;
}
export interface Sku {
  sku_id: number;
  sku_name: string;
  sku_unit: string;
  sku_spec: { name: string; value: string }[];
  sku_status: number;
  sku_stock: { sku_stock: number };
  sku_price: {
    sku_price: number;
    sku_member_price: number | null;
    sku_cost_price?: number | null;
    /**
     * lineOf() multiplies the fee sent with a cart line by the count when the line is packed, so 3
     * pieces at 0.5 add 1.5.
     */
    sku_pack_fee: number;
    sku_level_member_price: LevelPrice[];
  };
}
/**
 * A snapshot of a dish inside a meal: name and price are copied when the meal is built and do not
 * follow later changes to that dish.
 */
interface MealGoods {
  goods_id: number;
  sku_id: number;
  goods_name: string;
  sku_name: string;
  goods_cnt: number;
  goods_price: number;
}
/** A dish as the catering backend keeps and sends it. */
export interface Dish {
  goods_id: number;
  goods_name: string;
  /** 0 single, 1 several SKUs, 2 set meal, 3 combo, 4 weighed. */
  goods_spec_type: number;
  /** 0 standard dish, 1 set meal, 2 weighed. */
  goods_spu_type: number;
  /** 0 on sale, 1 not on the shelf, 2 sold out. */
  goods_status: number;
  goods_price: {
    goods_price: number;
    goods_member_price: number | null;
    goods_cost_price?: number | null;
    goods_pack_fee: number;
    goods_level_member_price: LevelPrice[];
  };
  /**
   * dish() gives even a dish without sizes one SKU, and building a meal relies on the first one
   * being there.
   */
  goods_sku: Sku[];
  goods_attr: { id: string; name: string; value_list: string[] }[];
  goods_plus: { plus_id: number; name: string; price: number; stock: number; member_price: LevelPrice[] }[];
  goods_meal: { meal_name: string; meal_select_cnt: number; meal_select_repeat: number; goods_list: MealGoods[] }[];
  goods_show: { goods_img_list: string[]; goods_unit: string };
  goods_stock: { goods_stock: number };
  /** 0: sold there. */
  goods_sell: { goods_table_status: number; goods_take_status: number; goods_fetch_status: number };
  /** 1: left out of whole-order discounts. */
  goods_limit: { goods_discount_type: number; goods_need_status: number };
  /**
   * Menu fills in exactly one entry. dishesIn() checks all entries, while an order line records
   * just the first.
   */
  goods_category: { category_id: number; category_name: string }[];
}

/** A price, or the list price with those for members in general, for silver and for gold members. */
type Price = number | [list: number, member: number | null, silver?: number, gold?: number];
export const LEVELS = { silver: 3, gold: 5 };

/**
 * Brings both forms of a price into one shape. 18.8 gives list 18.8, member null and no levels;
 * [58, 55, 52, 49.8] gives list 58, member 55, level 3 at 52 and level 5 at 49.8.
 */
function prices(price: Price) {
  const [list, member = null, silver, gold] = typeof price === "number" ? [price] : price;
  const levels = [
    { member_level_id: LEVELS.silver, member_price: silver },
    { member_level_id: LEVELS.gold, member_price: gold },
  ];
  // Comparing with undefined drops levels that were not given but keeps a level price of 0.
  return { list, member, levels: levels.filter((one): one is LevelPrice => one.member_price !== undefined) };
}

interface More {
  unit?: string;
  packFee?: number;
  stock?: number;
  /**
   * Needed for meals and weighed dishes, since dish() infers only 0 or 1 by itself.
   */
  spec?: number;
  /** A price for each size, in place of the one price. */
  sizes?: Record<string, Price>;
  choices?: Record<string, string[]>;
  plus?: Record<string, number>;
  /** What a set meal or combo holds: how often each group can be taken, and its dishes. */
  meal?: Record<string, [count: number, dishes: Dish[]]>;
  /**
   * Lines of such a dish are subtracted before a payment's discount is checked against its limit.
   */
  noDiscount?: boolean;
  /** The address of a second photo, in front of the one that lists show. */
  olderPhoto?: string;
  /** Sizes that are sold out. */
  soldOut?: string[];
}
/**
 * Builds a complete dish that has no category yet. SKU and extra ids are the dish id times ten
 * plus a running number, so dish 14 has SKUs 141 and 142. More than ten sizes or extras would run
 * into the ids of the next dish number.
 */
function dish(goods_id: number, goods_name: string, picture: [Look, Palette], price: Price, more: More = {}): Dish {
  const { packFee = 1, stock = 80, sizes, meal = {} } = more;
  // An explicit spec wins, even over sizes. goods_spu_type is then derived from it: 4 gives 2, 2
  // and 3 give 1, and the rest give 0.
  const spec = more.spec ?? (sizes ? 1 : 0);
  // Without sizes, the dish's own price becomes the single entry, so both cases take the same
  // path. The order of the sizes decides their SKU ids.
  const skus = Object.entries(sizes ?? { "": price }).map(([size, ofSize], i): Sku => {
    const { list, member, levels } = prices(ofSize);
    return {
      sku_id: goods_id * 10 + i + 1,
      sku_name: size,
      sku_unit: more.unit ?? "份",
      sku_spec: [{ name: "规格", value: size }],
      sku_status: more.soldOut?.includes(size) ? 2 : 0,
      sku_stock: { sku_stock: stock },
      sku_price: { sku_price: list, sku_member_price: member, sku_pack_fee: packFee, sku_level_member_price: levels },
    };
  });
  // The dish's own price is independent of its sizes. Dish 14 repeats its small size's 16.8 here,
  // and a change to one has to be made in the other by hand.
  const { list, member, levels } = prices(price);
  return {
    goods_id,
    goods_name,
    goods_spec_type: spec,
    goods_spu_type: spec === 4 ? 2 : spec === 2 || spec === 3 ? 1 : 0,
    goods_status: 0,
    goods_price: {
      goods_price: list,
      goods_member_price: member,
      goods_pack_fee: packFee,
      goods_level_member_price: levels,
    },
    goods_sku: skus,
    goods_attr: Object.entries(more.choices ?? {}).map(([name, value_list], i) => ({
      id: String(i + 1),
      name,
      value_list,
    })),
    goods_plus: Object.entries(more.plus ?? {}).map(([name, cost], i) => ({
      plus_id: goods_id * 10 + i + 1,
      name,
      price: cost,
      stock: 200,
      member_price: [],
    })),
    goods_meal: Object.entries(meal).map(([meal_name, [meal_select_cnt, dishes]]) => ({
      meal_name,
      meal_select_cnt,
      meal_select_repeat: 0,
      goods_list: dishes.map((one) => ({
        goods_id: one.goods_id,
        sku_id: one.goods_sku[0]!.sku_id,
        goods_name: one.goods_name,
        sku_name: one.goods_sku[0]!.sku_name,
        goods_cnt: 1,
        goods_price: one.goods_price.goods_price,
      })),
    })),
    goods_show: {
      goods_img_list: [...(more.olderPhoto ? [more.olderPhoto] : []), dishPicture(...picture, goods_id)],
      goods_unit: more.unit ?? "份",
    },
    goods_stock: { goods_stock: stock },
    goods_sell: { goods_table_status: 0, goods_take_status: 0, goods_fetch_status: 0 },
    goods_limit: { goods_discount_type: more.noDiscount ? 1 : 0, goods_need_status: 1 },
    goods_category: [],
  };
}

/**
 * Dishes that also appear inside a meal need a name here, declared before the plan that uses them.
 * Ids must differ within a plan, because find() stops at the first match.
 */
const noodles = dish(1, "沙茶面", ["noodles", "orange"], 18.8, { unit: "碗" });
const oysters = dish(2, "海蛎煎", ["plate", "yellow"], [32.8, 30]);
const octopus = dish(3, "白灼章鱼", ["plate", "purple"], [58, 55, 52, 49.8]);
const duck = dish(4, "姜母鸭", ["plate", "brown"], [88, 83.6, 79.2, 74.8]);
const fish = dish(5, "清蒸黄翅鱼", ["fish", "yellow"], 78.6, { unit: "条", stock: 12 });
const scallops = dish(6, "蒜蓉粉丝扇贝", ["plate", "white"], 46);
const jelly = dish(7, "土笋冻", ["bowl", "blue"], 22);
const rolls = dish(8, "五香卷", ["plate", "orange"], 26.6);
const greens = dish(9, "蒜蓉空心菜", ["plate", "green"], [18, 16]);
const soup = dish(10, "紫菜蛋汤", ["bowl", "yellow"], 16, { unit: "碗" });
/**
 * A member price of 0 is a real price, unlike null, so a test for a missing one must not rely on
 * truthiness.
 */
const rice = dish(11, "米饭", ["rice", "white"], [2, 0], { unit: "碗", packFee: 0.5, stock: 500 });
const plumJuice = dish(12, "酸梅汤", ["glass", "purple"], 8.8, { unit: "杯", packFee: 0.5 });
const peanutSoup = dish(13, "花生汤", ["bowl", "brown"], 6.6, { unit: "碗", choices: { 温度: ["热", "常温", "冰"] } });
const coconut = dish(31, "鲜榨椰汁", ["glass", "white"], 13.3, { unit: "杯", packFee: 0.5 });
const HEAT = ["不辣", "微辣", "中辣", "特辣"];

/** The menu that every restaurant starts with: category, dishes, and the categories below it with theirs. */
type Plan = [id: number, name: string, dishes: Dish[], children?: Plan[]];
/**
 * Category ids must be unique across all levels of a plan, because dishesIn() compares nothing but
 * the id.
 */
const RESTAURANT: Plan[] = [
  [
    1,
    "热菜主食",
    [
      noodles,
      oysters,
      dish(14, "自选沙茶面", ["noodles", "red"], 16.8, {
        unit: "碗",
        sizes: { 小碗: [16.8, 15.8, 15, 14.4], 大碗: [22.8, 21.8, 20.5, 19.8] },
        choices: { 辣度: HEAT },
        plus: { 煎蛋: 3.3, 鲜鱿鱼: 6.6, 豆干: 2 },
      }),
      duck,
      dish(15, "口水鸡", ["plate", "red"], [38, 36], { choices: { 辣度: HEAT, 香菜: ["要香菜", "不要香菜"] } }),
      dish(16, "双人海味套餐", ["tray", "brown"], [138, 132, 128, 118], {
        spec: 2,
        packFee: 3,
        meal: { 套餐内容: [1, [octopus, oysters, greens, rice, plumJuice]] },
      }),
      dish(17, "工作日简餐", ["tray", "orange"], [35.8, 33.8, 32.2, 30.4], {
        spec: 3,
        packFee: 2,
        meal: { 主菜: [3, [duck, rolls, scallops]], 主食: [2, [rice, noodles]], 饮品: [5, [plumJuice, coconut]] },
      }),
      octopus,
      fish,
      scallops,
      jelly,
      rolls,
      greens,
      soup,
      peanutSoup,
      rice,
      dish(18, "佛跳墙", ["bowl", "brown"], 168, { unit: "位", stock: 6, noDiscount: true }),
      dish(19, "马蹄酥", ["plate", "white"], 3.3, { unit: "个", olderPhoto: "/backend/photos/deleted.jpg" }),
    ],
  ],
  [
    2,
    "酒水饮品",
    [plumJuice, coconut],
    [
      [
        21,
        "奶茶",
        [
          dish(32, "仙草奶茶", ["glass", "brown"], 12.1, {
            unit: "杯",
            packFee: 0.5,
            sizes: { 中杯: [12.1, 11.1], 大杯: [15.4, 14.3] },
            choices: { 糖度: ["正常糖", "少糖", "多糖"], 冰度: ["正常冰", "少冰", "多冰"] },
            plus: { 珍珠: 3.3, 椰果: 2 },
          }),
          dish(33, "茉莉奶绿", ["glass", "green"], 13.3, { unit: "杯", packFee: 0.5 }),
        ],
      ],
      [
        22,
        "啤酒",
        [
          dish(34, "鲜酿白啤", ["beer", "yellow"], 18, {
            unit: "杯",
            sizes: { 单杯: 18, 三杯: 48 },
            soldOut: ["三杯"],
          }),
          dish(35, "海盐艾尔", ["beer", "orange"], [22, 20], { unit: "杯" }),
        ],
      ],
    ],
  ],
  [
    3,
    "活鲜称重",
    [
      dish(51, "大黄鱼", ["ice", "yellow"], 68, { spec: 4, unit: "斤" }),
      dish(52, "红鲟", ["ice", "red"], 98, { spec: 4, unit: "斤" }),
      dish(53, "石斑鱼", ["ice", "brown"], 88, { spec: 4, unit: "斤" }),
    ],
  ],
  [4, "当季新品", []],
];
/**
 * Its ids 1 and 2 also occur in the restaurant plan, which is harmless because each store has one
 * plan and its own Menu.
 */
const SHOP: Plan[] = [
  [
    1,
    "热食",
    [
      dish(61, "关东煮", ["bowl", "orange"], 3.3, { unit: "串" }),
      dish(62, "茶叶蛋", ["bowl", "brown"], 2, { unit: "个" }),
      dish(63, "肉包", ["plate", "white"], 2.5, { unit: "个" }),
    ],
  ],
  [2, "现磨饮品", [dish(64, "豆浆", ["glass", "white"], 4, { unit: "杯", choices: { 糖度: ["加糖", "无糖"] } })]],
];

/** One store's menu. Dish management changes it, orders are taken from it. */
export class Menu {
  /**
   * The array itself stays the same while sort() rearranges it in place, so its order is the
   * menu's order.
   */
  readonly dishes: Dish[] = [];
  readonly categories: Category[];

  constructor(merchantCode: string, plan: Plan[]) {
    // Adds a category's own dishes before those of its children: the two drinks of category 2 come
    // first, then the dishes of 21 and 22.
    const add = ([id, name, dishes, children = []]: Plan, parent_id = 0): Category => {
      const goods_category = [{ category_id: id, category_name: name }];
      // The spread sets the category on a new object, leaving the plan's dish alone, and the deep
      // copy then separates prices, stock and SKUs from other stores and from firstMenuOf.
      this.dishes.push(...dishes.map((one) => structuredClone({ ...one, goods_category })));
      const children_category = children.map((child) => add(child, id));
      return { id, merchant_code: merchantCode, name, parent_id, children_category };
    };
    // Passing add directly to map would hand it the index as parent_id, making the second category
    // a child of 1.
    this.categories = plan.map((one) => add(one));
  }

  find(goodsId: number) {
    return this.dishes.find((one) => one.goods_id === goodsId);
  }

  /** The dishes that stand in a category itself, in its order. */
  dishesIn(categoryId: number) {
    // Dishes of subcategories are not included: category 2 yields two drinks, not the milk teas of
    // 21.
    return this.dishes.filter((one) => one.goods_category.some(({ category_id }) => category_id === categoryId));
  }

  /** Dishes that are not named follow those that are. */
  sort(goodsIds: number[]) {
    // An id given twice takes its last position.
    const places = new Map(goodsIds.map((id, i) => [id, i]));
    const placeOf = ({ goods_id }: Dish) => places.get(goods_id) ?? goodsIds.length;
    // Unnamed dishes tie, and the stable sort keeps their order: 1, 2, 3, 5 sorted by [5, 2]
    // becomes 5, 2, 1, 3.
    this.dishes.sort((a, b) => placeOf(a) - placeOf(b));
  }

  /**
   * Takes the category out together with its subtree. It matches by identity, so the object must
   * come from this menu's tree; a copy with the same id removes nothing.
   */
  removeCategory(category: Category) {
    for (const siblings of [this.categories, ...flat(this.categories).map((one) => one.children_category)]) {
      // indexOf gives -1 for lists without the category, and splice(-1, 1) would delete their last
      // entry.
      const at = siblings.indexOf(category);
      if (at >= 0) siblings.splice(at, 1);
    }
  }
}

/**
 * Each call has its own map, so edits made through one returned function never show in the other.
 */
function menusByStore() {
  const menus = new Map<string, Menu>();
  return (merchantCode: string) => {
    // Any code other than S101, even an unknown one, gets the restaurant plan. Later calls return
    // the same Menu, which is how changes to it last.
    const menu = menus.get(merchantCode) ?? new Menu(merchantCode, merchantCode === "S101" ? SHOP : RESTAURANT);
    menus.set(merchantCode, menu);
    return menu;
  };
}
/** A store's menu; the head office has one of its own. */
export const menuOf = menusByStore();
/** The same as it was when the demo began. Nobody changes it: what was sold before is made up from it. */
export const firstMenuOf = menusByStore();
