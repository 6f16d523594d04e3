import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { CategoryListState } from "#/common/widgets/category_list_state";
import { CategoryListView } from "#/common/widgets/category_list_view";
import { PageFrame } from "#/common/widgets/page_frame";
import { SearchButton } from "#/common/widgets/search_field";
import type { CategoryModel } from "#/model/dish/dish_category_list_resp";
import type { MealGoods } from "#/model/dish/dish_goods_resp";
import type { MerchantList } from "#/model/merchant_list_resp";
import { DishSearchView } from "#/pages/dish/dish_search";
import { DishSearch } from "#/pages/dish/dish_search_state";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import * as CategoryManager from "#/services/goods/category_manager";
import * as DishManager from "#/services/goods/dish_manager";
import css from "./dish_select_page.module.css";
import { MealGoodsItem } from "./meal_goods_item";
import { offered, PickedDishes } from "./picked_dishes";

interface Params {
  /** The store whose dishes they are. */
  merchant: MerchantList | null;
  /** What was picked before. */
  data: MealGoods[] | null;
  /** What the search begins with. */
  barcode?: string;
}

/** The rows of both pages, and the button that hands over what is picked. */
function picking(picked: PickedDishes, close: (picked: MealGoods[]) => void) {
  const pick = (goods: MealGoods, count: number) => picked.pick(goods, count);
  return {
    row: (goods: MealGoods) => (
      <MealGoodsItem key={String(goods.skuId)} goods={goods} count={picked.countOf(goods)} onPick={pick} />
    ),
    bottom: () => (
      <BottomBar>
        <Button onClick={() => close(picked.list)}>确定</Button>
      </BottomBar>
    ),
  };
}

/** Picks the dishes of a set meal's group, by category. */
export const DishSelectPage = page<Params, MealGoods[]>("DishSelectPage", ({ merchant, data }, self) => {
  const picked = new PickedDishes(data);
  const state = new CategoryListState<CategoryModel, MealGoods>(
    () => CategoryManager.dishRefresh(merchant),
    async ({ id: categoryId }, page) => {
      const answer = await DishManager.queryDishPage(merchant?.merchantCode ?? null, page, { categoryId });
      return answer && { ...answer, rows: offered(answer.rows) };
    },
    ({ skuId }) => skuId,
  );
  const search = async () => {
    const found = await Application.pushForResult(Routes.mealGoodsSearchPage, { merchant, data: picked.list });
    picked.list = found ?? picked.list;
  };
  const { row, bottom } = picking(picked, (list) => self.close(list));
  const top = () => <SearchButton text="请输入商品名称" class={css.search} onClick={search} />;
  return () => (
    <PageFrame
      title="选择菜品"
      background="var(--card)"
      v-slots={{
        default: () => <CategoryListView state={state} row={row} v-slots={{ top, head: () => null }} />,
        bottom,
      }}
    />
  );
});

/** Picks the dishes of a set meal's group, by name. */
export const MealGoodsSearchPage = page<Params, MealGoods[]>(
  "MealGoodsSearchPage",
  ({ merchant, data, barcode = "" }, self) => {
    const picked = new PickedDishes(data);
    const state = new DishSearch(async (goodsName) => {
      const wanted = { goodsName, pageSize: 100 };
      const answer = await DishManager.queryDishPage(merchant?.merchantCode ?? null, 1, wanted);
      return answer && offered(answer.rows);
    }, barcode);
    const { row, bottom } = picking(picked, (list) => self.close(list));
    const found = () => <DishSearchView state={state} row={row} placeholder="请输入商品名称" counted />;
    return () => <PageFrame title="查询商品" background="var(--card)" v-slots={{ default: found, bottom }} />;
  },
);
