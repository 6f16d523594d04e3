import type { PagedList } from "#/common/paged_list";
import { CategoryListState } from "#/common/widgets/category_list_state";
import type { Brand } from "#/model/goods/brand_list_resp";
import { Category } from "#/model/goods/category_list_resp";
import type { Goods } from "#/model/goods/goods_list_resp";
import type { MerchantList } from "#/model/merchant_list_resp";
import * as CategoryManager from "#/services/goods/category_manager";
import * as GoodsManager from "#/services/goods/goods_manager";
import { Observed } from "#/utils/observed";

export interface StockFilter {
  category: Category | null;
  brand: Brand | null;
  goodsStatus: number | null;
  minStock: number | null;
  maxStock: number | null;
}
export const NO_FILTER: StockFilter = {
  category: null,
  brand: null,
  goodsStatus: null,
  minStock: null,
  maxStock: null,
};

export class InventoryManagerPageState extends Observed {
  readonly goods: CategoryListState<Category, Goods> = new CategoryListState(
    CategoryManager.refresh,
    (category: Category, page) => this.load(this.filter ?? { ...NO_FILTER, category }, page),
    ({ goodsId }: Goods) => goodsId,
  );
  /** The filter and the list that it was set for. Tapping a category creates a new list, which drops the filter. */
  private filtered: { filter: StockFilter; list: PagedList<Goods> | null } | null = null;

  constructor(public store: MerchantList | null) {
    super();
  }

  get filter() {
    return this.filtered?.list === this.goods.list ? this.filtered.filter : null;
  }

  setFilter(filter: StockFilter) {
    this.goods.choose(new Category(), "");
    this.filtered = { filter, list: this.goods.list };
  }

  async setStore(store: MerchantList) {
    this.store = store;
    await this.goods.list?.load();
  }

  private load({ category, brand, goodsStatus, minStock, maxStock }: StockFilter, page: number) {
    return GoodsManager.requestStockStatistics({
      merchantCode: this.store?.merchantCode,
      categoryId: category?.categoryId,
      goodsBrandId: brand?.id,
      goodsStatus,
      minStock: minStock ?? 0,
      maxStock,
      page,
    });
  }
}
