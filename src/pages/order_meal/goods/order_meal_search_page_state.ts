/*
 * Queries the store of the cart's order for dishes with the typed name. `found` runs `ask`, and
 * `dishes` offers its value as a list, empty while there is none.
 */
import { ONLY_200, okOrToast } from "#/common/base/base_presenter";
import { Loaded } from "#/common/loaded";
import { type GoodsModel, SpecType } from "#/model/dish/dish_goods_resp";
import * as DishManager from "#/services/goods/dish_manager";
import { OrderMealManager } from "#/services/order_meal/order_meal_manager";
import { Observed } from "#/utils/observed";

/** A search for dishes by name. The results stay until new ones arrive. */
export class OrderMealSearchPageState extends Observed {
  name = "";
  readonly found = new Loaded(() => this.ask());
  private readonly cart = OrderMealManager.instance;

  get dishes(): GoodsModel[] {
    return this.found.value ?? [];
  }

  private async ask() {
    const { merchantCode } = this.cart.orderMenuBean;
    // The name is read when the query starts, so later typing has no effect on it.
    const wanted = { goodsName: this.name, goodsChannel: 0, goodsStatus: 0, sellOut: 0 };
    const reply = await DishManager.queryDishList(merchantCode, 1, wanted);
    if (!okOrToast(reply, ONLY_200)) return null;
    const found = reply.data?.dishes ?? [];
    // Weighed dishes are left out, as in the menu.
    return this.cart.resetGoodsListBadge(found.filter((dish) => dish.goodsSpecType !== SpecType.weighed));
  }
}
