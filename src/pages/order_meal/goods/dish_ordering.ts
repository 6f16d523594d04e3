import { type GoodsModel, SpecType } from "#/model/dish/dish_goods_resp";
import type { OrderMenuGoods } from "#/model/order_meal/order_menu_bean";
import type { Id } from "#/model/record";
import { toast } from "#/overlay/toast";
import { OrderMealManager } from "#/services/order_meal/order_meal_manager";
import * as ListTool from "#/utils/list_tool";
import { editGoodsNum } from "./order_goods_edit_num_page";
import { selectCombPackage } from "./select_comb_package_page";
import { selectMultiSpec } from "./select_multi_spec_page";

/** Asks for the choices of a dish before it goes into the cart. */
type Sheet = (goods: GoodsModel, memberLevelId: Id) => Promise<OrderMenuGoods | undefined>;

/** The sheet that a dish opens in the menu. Any dish with attributes, except a set meal, gets the specification sheet. */
export function sheetInMenu({ goodsSpecType, goodsAttr }: GoodsModel): Sheet | null {
  if (goodsSpecType === SpecType.setMeal) return null;
  if (goodsSpecType === SpecType.multiSpec || ListTool.isNotEmpty(goodsAttr)) return selectMultiSpec;
  return goodsSpecType === SpecType.combo ? selectCombPackage : null;
}

/** The sheet that a dish opens in the search. Unlike in the menu, a plain dish with attributes is added directly. */
export function sheetInSearch({ goodsSpecType }: GoodsModel): Sheet | null {
  if (goodsSpecType === SpecType.multiSpec) return selectMultiSpec;
  return goodsSpecType === SpecType.combo ? selectCombPackage : null;
}

/** What the rows of a list of dishes do. */
export class DishOrdering {
  readonly cart = OrderMealManager.instance;

  constructor(
    /** The sheet for a dish; none for one that goes into the cart as it is. */
    readonly sheetFor: (dish: GoodsModel) => Sheet | null,
    private readonly shown: () => GoodsModel[],
  ) {}

  /** The counts beside the dishes follow the cart. */
  recount() {
    this.cart.resetGoodsListBadge(this.shown());
  }

  add(dish: GoodsModel) {
    this.cart.autoAddGoods(this.line(dish));
    this.recount();
  }

  remove(dish: GoodsModel) {
    const before = this.cart.totalCount;
    this.cart.autoDelGoods(this.line(dish));
    if (this.cart.totalCount === before) toast("请在已选择菜品中减少");
    this.recount();
  }

  async edit(dish: GoodsModel) {
    const count = await editGoodsNum(dish.goodsName ?? "", dish.buyCnt);
    if (count === undefined) return;
    this.cart.autoUpdateGoods(this.line(dish, count));
    this.recount();
  }

  async choose(dish: GoodsModel) {
    const line = await this.sheetFor(dish)?.(dish, this.cart.memberLevelId);
    if (!line) return;
    this.cart.addGoods(line);
    this.recount();
  }

  private line(dish: GoodsModel, goodsCnt = 1) {
    const price = dish.getMemberPrice(this.cart.memberLevelId);
    return dish.goodsSpecType === SpecType.setMeal
      ? dish.getOrderMenuGoodsByPackage(price, { goodsCnt })
      : dish.getOrderMenuGoodsBySingleSpec(price, { goodsCnt });
  }
}
