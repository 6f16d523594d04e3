import { cateringReply } from "#/model/base_resp";
import { MenuGoodsAttr, type MenuGoodsPlus, OrderMenuGoods } from "#/model/order_meal/order_menu_bean";
import { type Field, type Id, id, int, list, or, part, readOnly, real, record, sparse, text } from "#/model/record";
import { GoodsPriceModel, SkuMemberPrice, SkuPriceModel } from "./price_models";

/** An empty list stands for a missing one. */
const texts = or(list(text), () => []);
/** Parts are left out when there are none. */
const parts = <T>(item: Field<T | null>) => sparse(list(item));

export { SpecType } from "./spec_type";

/** How a dish is shown. */
export class GoodsShow extends record({
  goods_desc: text,
  /** The last picture is the dish's thumbnail in lists. */
  goods_img_list: texts,
  goods_selling_point: text,
  goods_show: int,
  goods_unit: text,
  goods_weight: int,
  goods_weight_show: int,
}) {}

export class GoodsStock extends record({
  goods_init_sales: int,
  goods_stock: int,
  goods_stock_sales: int,
  goods_stock_show: int,
  goods_stock_type: int,
}) {}

/** The sales channels of a dish. For each, 0 means sold there and 1 not sold. */
export class GoodsSell extends record({
  goods_express_status: int,
  goods_fetch_status: int,
  goods_table_status: int,
  goods_take_status: int,
}) {}

export class GoodsLimit extends record({
  /** 1: left out of whole-order discounts. */
  goods_discount_type: int,
  goods_main: int,
  goods_min_num: int,
  /** 0: every order must have it. */
  goods_need_status: int,
  goods_point_type: int,
  goods_single_take_status: int,
  goods_limit_num: int,
  goods_day_limit_num: int,
}) {}

export class CategoryItem extends record({ category_id: id, category_name: text }) {}

/** One dish of a set meal's group. */
export class MealGoods extends record({
  goods_cnt: or(real, 0),
  goods_id: id,
  goods_name: text,
  goods_price: real,
  goods_stock: int,
  sku_id: id,
  sku_name: text,
  goods_show: sparse(part(() => GoodsShow)),
}) {}

/** A group of a set meal, from which guests choose. */
export class GoodsMeal extends record({
  goods_list: parts(part(() => MealGoods)),
  meal_name: text,
  /** 1: the same dish may be chosen more than once. */
  meal_select_repeat: real,
  meal_select_cnt: or(real, 0),
}) {}

const valueList = { id: text, name: text, value_list: texts };
/** What a dish's SKUs differ in. */
export class GoodsSpec extends record(valueList) {}
/** What guests may choose without a difference in price, such as how hot it is. */
export class GoodsAttr extends record(valueList) {}

export class SkuStock extends record({ sku_stock: int, sku_stock_status: int, sku_used_stock: int }) {}
export class SkuSpec extends record({ name: text, value: text }) {}

/** A dish's SKUs have a single spec, whose value is the name that guests see. */
export const specsOf = (value: string | null) => [new SkuSpec({ name: "规格", value })];

export class GoodsSku extends record({
  sku_barcode: text,
  sku_code: text,
  sku_id: id,
  sku_name: text,
  sku_price: sparse(part(() => SkuPriceModel)),
  sku_spec: parts(part(() => SkuSpec)),
  /** 0 on sale, 2 sold out. */
  sku_status: int,
  sku_stock: sparse(part(() => SkuStock)),
  sku_unit: text,
  sku_unit_id: id,
  sku_weight: int,
  sku_img: readOnly(text),
}) {
  /** The SKU's name as guests see it. */
  get specValue(): string | null {
    return this.skuSpec?.[0] ? this.skuSpec[0].value : this.skuName;
  }

  /** null: the SKU has no price of its own. */
  getSkuMemberPrice(levelId: Id) {
    return this.skuPrice?.getMemberPrice(levelId) ?? null;
  }
}

/** Something that can be ordered with a dish. */
export class GoodsPlus extends record({
  plus_id: id,
  name: text,
  price: real,
  stock: real,
  member_price: parts(part(() => SkuMemberPrice)),
}) {}

/** A dish, as the menu sells it and dish management keeps it. */
export class GoodsModel extends record({
  goods_plus: parts(part(() => GoodsPlus)),
  goods_attr: parts(part(() => GoodsAttr)),
  goods_barcode: text,
  goods_code: text,
  goods_id: id,
  goods_limit: sparse(part(() => GoodsLimit)),
  goods_name: text,
  goods_price: sparse(part(() => GoodsPriceModel)),
  goods_sell: sparse(part(() => GoodsSell)),
  goods_show: sparse(part(() => GoodsShow)),
  goods_sku: parts(part(() => GoodsSku)),
  goods_spec: parts(part(() => GoodsSpec)),
  /** One of SpecType. */
  goods_spec_type: int,
  /** The kind for management: 0 standard dish, 1 set meal, 2 weighed dish. */
  goods_spu_type: int,
  /** 0 on sale, 1 not on the shelf, 2 sold out. */
  goods_status: int,
  goods_stock: sparse(part(() => GoodsStock)),
  goods_type: int,
  goods_unit_type: int,
  goods_meal: parts(part(() => GoodsMeal)),
  goods_category: parts(part(() => CategoryItem)),
  /** `msg` and `code` are the status of the reply, when a single dish was fetched. */
  msg: text,
  code: int,
  /** How many the dish picker has chosen. */
  selectCount: or(int, 0),
  /** How many are in the cart. */
  buyCnt: or(real, 0),
}) {
  get image() {
    return this.goodsShow?.goodsImgList.slice(-1)[0] ?? null;
  }

  getMemberPrice(levelId: Id) {
    return this.goodsPrice?.getMemberPrice(levelId) ?? 0;
  }

  /** The cart line for a plain dish that is added straight from the list. */
  getOrderMenuGoodsBySingleSpec(salePrice: number, { goodsCnt }: { goodsCnt: number }) {
    return this.line({
      goodsPriceModel: this.goodsPrice,
      goodsSkuId: this.goodsSku?.[0]?.skuId ?? null,
      salePrice,
      goodsCnt,
    });
  }

  /** The cart line for a set meal that is added straight from the list. It contains the dishes of the first group. */
  getOrderMenuGoodsByPackage(salePrice: number, { goodsCnt }: { goodsCnt: number }) {
    const line = this.getOrderMenuGoodsBySingleSpec(salePrice, { goodsCnt });
    line.goodsMeal = (this.goodsMeal?.[0]?.goodsList ?? []).map(partLine);
    return line;
  }

  /** The cart line for a dish configured on the specification sheet. `salePrice` includes the add-ons of one portion. */
  getOrderMenuGoodsByMultiSpec(choice: {
    skuIndex: number;
    /** The chosen value of each attribute. */
    attrIndexes: number[];
    plusList: MenuGoodsPlus[];
    specText: string;
    salePrice: number;
    plusPrice: number;
    count: number;
    remark: string;
  }) {
    const sku = this.goodsSku?.[choice.skuIndex];
    const line = this.line({
      skuPriceModel: sku?.skuPrice ?? null,
      goodsSkuId: sku?.skuId ?? null,
      goodsSpec: choice.specText,
      salePrice: choice.salePrice,
      plusPrice: choice.plusPrice,
      goodsCnt: choice.count,
      goodsRemark: choice.remark,
      goodsPlus: choice.plusList.filter((plus) => plus.plusCnt > 0),
      goodsAttr: paired(this.goodsAttr, choice.attrIndexes).map(
        ([{ name, valueList }, at]) => new MenuGoodsAttr({ id: at, name, value: valueList[at] ?? null }),
      ),
    });
    line.dishPrices = this.goodsPrice;
    return line;
  }

  /** The cart line for a combo, with one dish chosen from each group. */
  getOrderMenuGoodsByCombPackage(choice: {
    mealIndexes: number[];
    specText: string;
    salePrice: number;
    count: number;
    maxSelectNum: number;
    remark: string;
  }) {
    return this.line({
      goodsPriceModel: this.goodsPrice,
      goodsSkuId: this.goodsSku?.[0]?.skuId ?? null,
      goodsSpec: choice.specText,
      salePrice: choice.salePrice,
      goodsCnt: choice.count,
      maxSelectNum: choice.maxSelectNum,
      goodsRemark: choice.remark,
      goodsMeal: paired(this.goodsMeal, choice.mealIndexes).flatMap(([{ goodsList }, at]) =>
        (goodsList ?? []).slice(at, at + 1).map(partLine),
      ),
    });
  }

  private line(values: Partial<OrderMenuGoods>) {
    const { goodsSpecType, goodsId, goodsName, image: goodsImg } = this;
    return new OrderMenuGoods({ goodsSpecType, goodsId, goodsName, goodsImg, ...values });
  }
}

/** Pairs each item with the index of its chosen option. Empty if the two lists differ in length. */
const paired = <T>(items: T[] | null, places: number[]): [T, number][] =>
  items?.length === places.length ? items.map((item, i) => [item, places[i]!]) : [];

/** A dish of a set meal as a part of its cart line. */
const partLine = ({ goodsId, skuId: goodsSkuId, goodsName, goodsCnt, goodsPrice }: MealGoods) =>
  new OrderMenuGoods({ goodsId, goodsSkuId, goodsName, goodsCnt, salePrice: goodsPrice ?? 0 });

/** A second-level category with its dishes. */
export class ChildrenCategory extends record({
  category_id: id,
  category_name: text,
  goods_list: parts(part(() => GoodsModel)),
}) {}

/** A first-level category with its dishes. */
export class DataList extends record({
  category_id: id,
  category_name: text,
  goods_list: parts(part(() => GoodsModel)),
  children_category: parts(part(() => ChildrenCategory)),
}) {}

export class GoodsResult extends record({
  limit: int,
  list: parts(part(() => DataList)),
  page: int,
  total_count: int,
  total_page: int,
}) {
  /** Every dish once, whichever categories list it. */
  get dishes() {
    return dishesIn((this.list ?? []).flatMap((group) => [group, ...(group.childrenCategory ?? [])]));
  }

  /**
   * The dishes directly in a top-level category, not in its subcategories. Without `categoryId`, those of all top-level
   * categories.
   */
  topLevelDishes(categoryId: Id = null) {
    const isWanted = (group: DataList) => categoryId === null || String(group.categoryId) === String(categoryId);
    return dishesIn((this.list ?? []).filter(isWanted));
  }
}

function dishesIn(categories: { goodsList: GoodsModel[] | null }[]) {
  const dishes = categories.flatMap(({ goodsList }) => goodsList ?? []);
  return [...new Map(dishes.map((dish) => [dish.goodsId, dish])).values()];
}

/** A page of dishes. */
export class DishGoodsResp extends cateringReply({ data: part(() => GoodsResult) }) {}

/** A single dish. */
export class DishResp extends cateringReply({ data: part(() => GoodsModel) }) {}
