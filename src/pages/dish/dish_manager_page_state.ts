import * as Requests from "#/api/network/requests/dish";
import { ONLY_200, toastEitherWay } from "#/common/base/base_presenter";
import { CategoryListState } from "#/common/widgets/category_list_state";
import { cateringInfo } from "#/global";
import type { CategoryModel } from "#/model/dish/dish_category_list_resp";
import type { GoodsModel } from "#/model/dish/dish_goods_resp";
import type { MerchantList } from "#/model/merchant_list_resp";
import * as CategoryManager from "#/services/goods/category_manager";
import * as DishManager from "#/services/goods/dish_manager";
import { sendOrLookUp } from "#/services/lost_answer";
import { cateringStoreOrAll } from "#/services/store_scope";
import { Observed } from "#/utils/observed";

/** A store's dishes by category, and their order within one. */
export class DishManagerPageState extends Observed {
  /** The visit to a category during which it is sorted. */
  private sortedVisit: number | null = null;
  readonly dishes = new CategoryListState<CategoryModel, GoodsModel>(
    () => CategoryManager.dishRefresh(this.store),
    ({ id: categoryId }, page) =>
      DishManager.queryDishPage(this.store?.merchantCode ?? null, page, { categoryId, pageSize: 200 }),
    ({ goodsId }) => goodsId,
  );

  constructor(readonly store: MerchantList | null) {
    super();
  }

  /** While sorting, a tap on a dish does not open it. It ends with the choice of another category, which discards the new order. */
  get sorting() {
    return this.sortedVisit === this.dishes.visit;
  }

  /** Reorders the rendered dishes; the rest of a long list stays after them. Nothing is sent until the order is saved. */
  sort(goodsIds: readonly string[]) {
    const { list } = this.dishes;
    if (!list) return;
    const known = new Map(list.rows.map((dish) => [String(dish.goodsId), dish]));
    const sorted = goodsIds.flatMap((goodsId) => known.get(goodsId) ?? []);
    list.setRows([...new Set([...sorted, ...list.rows])]);
  }

  /** What the button beside the category's name does: it starts the sorting, then saves the order. */
  async toggleSorting() {
    const { category, list } = this.dishes;
    if (!this.sorting) this.sortedVisit = this.dishes.visit;
    else if (category && list) {
      const body = {
        category_id: category.id,
        employee_id: cateringInfo().employeeId,
        goods_ids: list.rows.map(({ goodsId }) => goodsId),
        merchant_code: cateringStoreOrAll(this.store),
      };
      const send = async () => toastEitherWay(await Requests.requestGoodsSort(body), ONLY_200);
      if ((await sendOrLookUp({ what: null, send })).state === "done") this.sortedVisit = null;
    }
  }
}
