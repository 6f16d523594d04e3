/*
 * Drives the menu from which dishes are put into the cart. The constructor settles which store the
 * cart is for, and the category and dish queries then use the merchant code held by the cart. Each
 * page of dishes passes through `ask`, which drops weighed dishes and lets the cart set the
 * badges. `next` finally chooses the page that follows, and for orders paid first it also prepares
 * the cart.
 */
import { ONLY_200, okOrToast } from "#/common/base/base_presenter";
import { untilPageCount } from "#/common/base/page_readers";
import { CategoryListState } from "#/common/widgets/category_list_state";
import { cateringInfo } from "#/global";
import type { CategoryModel } from "#/model/dish/dish_category_list_resp";
import { type GoodsModel, SpecType } from "#/model/dish/dish_goods_resp";
import { MerchantList } from "#/model/merchant_list_resp";
import type { StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import * as CategoryManager from "#/services/goods/category_manager";
import * as DishManager from "#/services/goods/dish_manager";
import { OrderMealManager } from "#/services/order_meal/order_meal_manager";
import { DishOrdering, sheetInMenu } from "./dish_ordering";

/** The menu of the store that the cart's order is for. */
export class OrderMealManagerPageState {
  readonly cart = OrderMealManager.instance;
  readonly dishes = new CategoryListState<CategoryModel, GoodsModel>(
    () => CategoryManager.dishRefresh(new MerchantList({ merchantCode: this.cart.orderMenuBean.merchantCode })),
    (category, page) => this.ask(category, page),
    ({ goodsId }) => goodsId,
  );
  readonly ordering = new DishOrdering(sheetInMenu, () => this.dishes.list?.rows ?? []);

  /** Without a `data` key in `params`, the cart keeps the store that it already has. */
  constructor(params: StoreParams) {
    // The key itself counts, not its value: `{ data: null }` goes on and selects the signed-in
    // merchant, while `{}` leaves the cart untouched.
    if (!("data" in params)) return;
    const { merchantCode, merchantName } = params.data ?? cateringInfo();
    this.cart.setOrderMerchant(merchantCode, merchantName);
  }

  private async ask({ id: categoryId }: CategoryModel, page: number) {
    const reply = await DishManager.queryDishList(this.cart.orderMenuBean.merchantCode, page, {
      categoryId,
      pageSize: 10,
      goodsChannel: 0,
      goodsStatus: 0,
      sellOut: 0,
    });
    if (!okOrToast(reply, ONLY_200)) return null;
    const listed = reply.data?.list?.[0]?.goodsList ?? [];
    const dishes = listed.filter((dish) => dish.goodsSpecType !== SpecType.weighed);
    const { totalPage } = reply.data ?? {};
    // Paging is judged by the unfiltered dishes of the reply. With weighed dishes removed, a page
    // of 10 may show only 7 rows though more pages follow.
    return { ...untilPageCount(page, reply.data?.dishes, { totalPage }), rows: this.cart.resetGoodsListBadge(dishes) };
  }

  get title() {
    const name = this.cart.orderMenuBean.table?.tableName;
    return name ? `点菜_${name}` : "点菜";
  }

  /** Prepares the cart and returns the next page: the order confirmation, or the checkout if guests pay first. */
  next() {
    if (!this.cart.isPaidFirst) return Routes.orderMealBookPage;
    // The pay order is created while the table is still set; the next line drops the table, for
    // pickup only.
    this.cart.createPayOrder("");
    if (this.cart.isPickup) this.cart.setOrderTable(null, null, null, false);
    return Routes.orderMealPrePayPage;
  }
}
