/*
 * Makes up a store's online mall from its first menu and keeps it for as long as the module lives.
 * The first request for a store walks the menu's category tree, turns each suitable dish into mall
 * goods and adds opening rules; later requests get the same object, so changes made to it last.
 * Categories, goods and rules draw their ids from one running counter, which the lines of mall
 * orders use as well.
 */
import { withCheckDigit } from "./goods";
import { type Category, type Dish, firstMenuOf } from "./menu";

export interface MallCategory {
  categoryId: number;
  categoryName: string;
  /** The key is missing until the category has had a sub-category. */
  children?: MallCategory[];
}
/**
 * `name` is null where the goods have a single specification; otherwise it holds the specification
 * as JSON text. The index signature admits the many further fields that `goodsFrom` fills in.
 */
export interface MallSpec {
  name: string | null;
  price: number | null;
  stock: number | null;
  [key: string]: unknown;
}
export interface MallGoods {
  goodsId: number;
  merchantCode: string;
  categoryId: number;
  goodsName: string;
  goodsPrice: number | null;
  /** 0 on the shelf, 1 off it. */
  goodsStatus: number | null;
  goodsSpec: MallSpec[] | null;
  [key: string]: unknown;
}
interface HoursRule {
  weeks: number[];
  times: { startTime: string; endTime: string; checked: number | null }[];
}
/** In the three switches, 0 is on. */
export interface MallRules {
  id: number;
  mallSelfPickTimeSwitch: number;
  mallImmediateDeliveryTimeSwitch: number;
  tableStatus: number;
  mallSelfPickTimeList: HoursRule[];
  mallImmediateDeliveryTimeList: HoursRule[];
}
export interface Mall {
  categories: MallCategory[];
  /** The newest first. */
  goods: MallGoods[];
  rules: MallRules;
}

/**
 * The first id given out is 70001. As all kinds of records share the counter, no two of them get
 * the same id from it.
 */
let lastId = 70_000;
export const newMallId = () => ++lastId;

/**
 * Goes two levels deep, as deep as `makeMall` builds, with each category directly before its
 * sub-categories.
 */
export const allCategories = ({ categories }: Mall) => categories.flatMap((one) => [one, ...(one.children ?? [])]);

function goodsFrom(dish: Dish, merchantCode: string, categoryId: number): MallGoods {
  const isSingle = dish.goods_sku.length === 1;
  // The stock is worked out from the dish and the position of the specification, so it is the same
  // after a restart and lies between 20 and 99. For goods_id 12 and the second specification: (84
  // + 13) % 80 = 17, which gives 37.
  const goodsSpec = dish.goods_sku.map(({ sku_id, sku_spec, sku_price }, i) => ({
    code: String(sku_id),
    barcode: "",
    unitType: 0,
    unit: dish.goods_show.goods_unit || "份",
    stockType: 0,
    stock: 20 + ((dish.goods_id * 7 + i * 13) % 80),
    maxStock: 0,
    price: sku_price.sku_price,
    memberPrice: sku_price.sku_member_price,
    skuWeight: 1,
    skuPackFee: 0,
    initStock: 0,
    exchangePoint: 0,
    exchangeCommodity: 0,
    name: isSingle ? null : JSON.stringify(sku_spec),
    img: "",
  }));
  const images = dish.goods_show.goods_img_list.slice(-1);
  // The price shown for the goods is that of the cheapest specification, and their stock is the
  // sum over all specifications. The barcode is built from twelve digits: goods_id 1023 gives
  // 693810001023, to which `withCheckDigit` is applied.
  return {
    goodsId: newMallId(),
    merchantCode,
    categoryId,
    goodsName: dish.goods_name,
    goodsPrice: Math.min(...goodsSpec.map(({ price }) => price)),
    goodsPackFee: 0,
    goodsImgs: images.length ? images : "",
    goodsSpec,
    goodsSpecType: isSingle ? 0 : 1,
    attributes: dish.goods_attr.map(({ name, value_list }) => ({ name, details: value_list })),
    goodsStock: goodsSpec.reduce((sum, { stock }) => sum + stock, 0),
    goodsStockType: 1,
    goodsRequired: 1,
    goodsScene: 2,
    categoryScene: 2,
    goodsStatus: dish.goods_status === 0 ? 0 : 1,
    // Goods with several specifications were entered on the web, without a barcode and without ways to pay.
    ...(isSingle && {
      goodsBarcode: withCheckDigit(`69381${String(dish.goods_id).padStart(7, "0").slice(-7)}`),
      supportWechatPay: 1,
      supportMemberPay: 1,
    }),
    expressStatus: 1,
    selfPickStatus: 0,
    cityDeliveryStatus: 0,
    recommendStatus: 0,
    pointsExchangeCommodity: 0,
    buyMinNum: 1,
  };
}

/** A mall begins as a copy of the store's menu, without what is weighed or put together at the table. */
function makeMall(merchantCode: string): Mall {
  const menu = firstMenuOf(merchantCode);
  const goods: MallGoods[] = [];
  // Adds the goods as a side effect and returns a list of one category or none, so that `flatMap`
  // drops the empty ones.
  const copy = ({ id, name, children_category }: Category, isTop: boolean): MallCategory[] => {
    const categoryId = newMallId();
    // Compared with the length at the end: a category stays if it or one of its sub-categories
    // brought goods.
    const before = goods.length;
    const dishes = menu.dishesIn(id).filter(({ goods_spec_type }) => goods_spec_type < 3);
    goods.push(...dishes.map((dish) => goodsFrom(dish, merchantCode, categoryId)));
    // Only a top category descends, which ends the recursion after the second level.
    const children = isTop ? children_category.flatMap((child) => copy(child, false)) : [];
    return goods.length > before ? [{ categoryId, categoryName: name, ...(children.length > 0 && { children }) }] : [];
  };
  // The mall writes "all day" as until 23:45.
  const dayAndNight = () => [
    { weeks: [1, 2, 3, 4, 5, 6, 7], times: [{ startTime: "00:00", endTime: "23:45", checked: 0 }] },
  ];
  // `dayAndNight` is called once for each list, so changing the pick-up hours leaves the delivery
  // hours alone. Store S101 starts with `tableStatus` off.
  return {
    categories: menu.categories.flatMap((category) => copy(category, true)),
    goods,
    rules: {
      id: newMallId(),
      mallSelfPickTimeSwitch: 0,
      mallImmediateDeliveryTimeSwitch: 0,
      tableStatus: merchantCode === "S101" ? 1 : 0,
      mallSelfPickTimeList: dayAndNight(),
      mallImmediateDeliveryTimeList: dayAndNight(),
    },
  };
}

const malls = new Map<string, Mall>();
/** A store's online mall; the head office has one of its own. */
export function mallOf(merchantCode: string): Mall {
  // Storing the mall right away matters: a second `makeMall` would give the same goods new ids.
  const mall = malls.get(merchantCode) ?? makeMall(merchantCode);
  malls.set(merchantCode, mall);
  return mall;
}
