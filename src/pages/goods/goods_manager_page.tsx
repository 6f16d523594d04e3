import { keepsFresh } from "#/common/keeps_fresh";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { CategoryListState } from "#/common/widgets/category_list_state";
import { CategoryListView } from "#/common/widgets/category_list_view";
import { PageFrame } from "#/common/widgets/page_frame";
import { Global } from "#/global";
import type { Category } from "#/model/goods/category_list_resp";
import type { Goods } from "#/model/goods/goods_list_resp";
import type { MerchantList } from "#/model/merchant_list_resp";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import * as CategoryManager from "#/services/goods/category_manager";
import * as GoodsManager from "#/services/goods/goods_manager";
import { madeChange } from "#/utils/changes";
import { Observed } from "#/utils/observed";
import { openCategories } from "#/widgets/goods/category_manager_page";
import { GoodsItem } from "#/widgets/goods/goods_item";
import { GoodsSearchBar } from "#/widgets/goods/goods_search_bar";
import { MerchantHead } from "#/widgets/store/account_grouping_widget";

class GoodsManagerPageState extends Observed {
  readonly goods = new CategoryListState(
    CategoryManager.refresh,
    ({ categoryId }: Category, page) =>
      GoodsManager.queryGoodsList({ categoryId, page, merchantCode: this.store?.merchantCode }),
    ({ goodsId }: Goods) => goodsId,
  );

  constructor(public store: MerchantList | null) {
    super();
  }

  setStore(store: MerchantList) {
    this.store = store;
    this.goods.again();
  }
}

/** A store's goods by category, with links to all goods functions. */
export const GoodsManagerPage = page<StoreParams>("GoodsManagerPage", ({ data = null }) => {
  const state = new GoodsManagerPageState(data);
  keepsFresh(state.goods);
  const add = () => Application.push(Routes.goodsAddPage, { data: state.store });
  const manage = async () => {
    if (await madeChange(openCategories("manage"))) await state.goods.reload();
  };
  const search = (barcode: string) =>
    Application.push(Routes.goodsSearchPage, { barcode, source: "GOODS", data: state.store });
  const edit = ({ goodsId }: Goods) => Application.push(Routes.goodsEditPage, { goodsId, data: state.store });

  const top = () => (
    <>
      <MerchantHead store={state.store} onChange={(store: MerchantList) => state.setStore(store)} />
      <GoodsSearchBar onSearch={search} />
    </>
  );
  const row = (goods: Goods) => <GoodsItem key={String(goods.goodsId)} goods={goods} onOpen={edit} />;
  const bottom = () => (
    <BottomBar>
      {Global.isHeadOffice && (
        <Button look="second" onClick={manage}>
          管理分类
        </Button>
      )}
      <Button onClick={add}>新增商品</Button>
    </BottomBar>
  );
  return () => (
    <PageFrame
      title="商品管理"
      background="var(--card)"
      v-slots={{ default: () => <CategoryListView state={state.goods} row={row} v-slots={{ top }} />, bottom }}
    />
  );
});
