import * as Requests from "#/api/network/requests/dish";
import { ONLY_200, toastEitherWay } from "#/common/base/base_presenter";
import { CategoryListState } from "#/common/widgets/category_list_state";
import { cateringInfo } from "#/global";
import { CategoryModel } from "#/model/dish/dish_category_list_resp";
import type { GoodsModel } from "#/model/dish/dish_goods_resp";
import type { MerchantList } from "#/model/merchant_list_resp";
import { SaleStatus } from "#/pages/dish/dish_codes";
import * as CategoryManager from "#/services/goods/category_manager";
import * as DishManager from "#/services/goods/dish_manager";
import { sendOrLookUp } from "#/services/lost_answer";
import { cateringStoreOrAll } from "#/services/store_scope";

const ALL = { key: "all", label: "全部", data: new CategoryModel({ name: "全部" }) };

export const StockOption = { soldOut: 0, full: 1 } as const;
export type Option = (typeof StockOption)[keyof typeof StockOption];

/** What is sold out: the dish as a whole, or some of its SKUs while others are on sale. */
export function soldOutMark({ goodsStatus, goodsSku }: GoodsModel): string | undefined {
  if (goodsStatus === SaleStatus.soldOut) return "已沽清";
  const hasSku = (status: number) => goodsSku?.some(({ skuStatus }) => skuStatus === status);
  return goodsStatus === SaleStatus.onSale && hasSku(SaleStatus.soldOut) && hasSku(SaleStatus.onSale)
    ? "部分沽清"
    : undefined;
}

/** Takes a store's dishes off sale and puts them back, one by one or a category at a time. */
export class DishesInventoryPageState {
  readonly dishes;

  constructor(private readonly store: MerchantList | null) {
    this.dishes = new CategoryListState<CategoryModel, GoodsModel>(
      async () => {
        const nodes = await CategoryManager.dishRefresh(store);
        return nodes && [ALL, ...nodes];
      },
      ({ id: categoryId }, page) =>
        DishManager.queryDishPage(cateringStoreOrAll(store) ?? "", page, { categoryId, pageSize: 1000 }),
      ({ goodsId }) => goodsId,
    );
  }

  async setStock(dishes: readonly GoodsModel[], option: Option) {
    const body = {
      employee_id: cateringInfo().employeeId,
      goods_ids: dishes.map(({ goodsId }) => goodsId),
      option_type: option,
      merchant_code: cateringStoreOrAll(this.store),
    };
    await sendOrLookUp({
      what: null,
      send: async () => toastEitherWay(await Requests.requestGoodsStockOption(body), ONLY_200),
    });
    await this.dishes.list?.reload();
  }

  /** True while the rows are outdated or have not loaded. The bulk buttons are disabled then. */
  get isUnread() {
    const { list } = this.dishes;
    return !list || list.isOutdated || (list.rows.length === 0 && list.status !== "end");
  }

  /** 全部 is selected, and not one of the categories. */
  get isWholeMenu() {
    return this.dishes.category?.id == null;
  }

  /** Applies the option to every listed dish. */
  setAll(option: Option) {
    return this.setStock(this.dishes.list?.rows ?? [], option);
  }
}
