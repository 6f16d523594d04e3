import { bind } from "#/common/form";
import { useHardwareScanner } from "#/common/hardware_scanner";
import { keepsFresh } from "#/common/keeps_fresh";
import { Loaded } from "#/common/loaded";
import { GoodsCount } from "#/common/widgets/goods_count";
import { LoadedView } from "#/common/widgets/loaded_view";
import { Nothing } from "#/common/widgets/nothing";
import { PageFrame } from "#/common/widgets/page_frame";
import { SearchField } from "#/common/widgets/search_field";
import type { Goods } from "#/model/goods/goods_list_resp";
import type { MerchantList } from "#/model/merchant_list_resp";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import * as GoodsManager from "#/services/goods/goods_manager";
import { Observed } from "#/utils/observed";
import { GoodsItem } from "#/widgets/goods/goods_item";
import { MerchantHead } from "#/widgets/store/account_grouping_widget";
import css from "./goods_search_page.module.css";

interface Search {
  placeholder: string;
  /** Searches a store. Resolves to null after a refusal, which keeps the previous results. */
  find: (text: string, merchantCode: string | null | undefined) => Promise<Goods[] | null>;
}

class GoodsSearchState extends Observed {
  readonly found = new Loaded(() => this.find(this.searched, this.store?.merchantCode));
  private searched = "";

  constructor(
    private readonly find: Search["find"],
    public text: string,
    public store: MerchantList | null,
  ) {
    super();
    this.found.set([]);
  }

  search() {
    this.searched = this.text;
    return this.found.reload();
  }

  /** Clears the results at once, since they show the previous store's prices and stock. */
  setStore(store: MerchantList) {
    this.store = store;
    this.found.set([]);
    return this.search();
  }
}

interface Params extends StoreParams {
  barcode?: string;
  source?: "GOODS" | "INVENTORY";
}

/** Builds a goods search page. A head office can switch the store on it. */
const searchPage = (name: string, { placeholder, find }: Search) =>
  page<Params>(name, ({ data = null, barcode = "", source }, self) => {
    const state = new GoodsSearchState(find, barcode, data);
    const search = () => state.search();
    const open = ({ goodsId }: Goods) => {
      const params = { goodsId, data: state.store };
      if (source === "GOODS") return Application.push(Routes.goodsEditPage, params);
      return Application.push(Routes.inventoryDetailPage, params);
    };
    if (barcode) void search();
    useHardwareScanner(self, (code) => {
      state.text = code;
      return search();
    });
    keepsFresh(state.found);

    const draw = (found: Goods[]) =>
      found.length === 0 ? (
        <Nothing text="暂无商品" />
      ) : (
        <>
          <GoodsCount count={found.length} />
          {found.map((goods) => (
            <GoodsItem key={String(goods.goodsId)} goods={goods} onOpen={open} />
          ))}
        </>
      );
    return () => (
      <PageFrame title="查询商品" background="var(--card)">
        <MerchantHead store={state.store} onChange={(store: MerchantList) => state.setStore(store)} />
        <div class={css.search}>
          <SearchField focused={!barcode} placeholder={placeholder} {...bind(state, "text")} onSearch={search} />
        </div>
        <LoadedView loaded={state.found} what="商品" draw={draw} />
      </PageFrame>
    );
  });

/** Goods by their barcode. */
export const GoodsSearchPage = searchPage("GoodsSearchPage", {
  placeholder: "请输入商品条码",
  async find(barcode, merchantCode) {
    const found = await GoodsManager.queryGoodsByBarcode({ barcode, merchantCode });
    return found?.map(({ goods }) => goods) ?? null;
  },
});

/** Goods with their stock, by name or barcode. */
export const GoodsStockSearchPage = searchPage("GoodsStockSearchPage", {
  placeholder: "请输入商品名称或条码查询",
  async find(goodsInfo, merchantCode) {
    const answer = await GoodsManager.requestStockStatistics({ goodsInfo, merchantCode, pageSize: 100 });
    return answer?.rows ?? null;
  },
});
