import { ref } from "vue";
import { bind } from "#/common/form";
import { Button } from "#/common/widgets/button";
import { CategoryListState } from "#/common/widgets/category_list_state";
import { CategoryListView } from "#/common/widgets/category_list_view";
import { NameSheet } from "#/common/widgets/name_sheet";
import { Nothing } from "#/common/widgets/nothing";
import { SearchField } from "#/common/widgets/search_field";
import { showSheet } from "#/common/widgets/sheet";
import { Goods } from "#/model/goods/goods_list_resp";
import { toast } from "#/overlay/toast";
import { GoodsItem } from "#/widgets/goods/goods_item";
import { GoodsSearchBar } from "#/widgets/goods/goods_search_bar";
import type { Exhibit } from "./showcase";

const CATEGORIES = ["全部", "没有商品的分类"].map((name) => ({ key: name, label: name, data: name }));
const TOTAL = 1000;
const goodsOfPage = (page: number, size: number) =>
  Array.from({ length: size }, (_, i) => {
    const goodsId = (page - 1) * size + i + 1;
    return new Goods({
      goodsId,
      goodsName: `第${goodsId}种商品`,
      goodsBarcode: "6923450001035",
      goodsPrice: 3.5,
      stock: 12,
    });
  });

export default [
  {
    name: "CategoryListView, GoodsItem, GoodsSearchBar",
    show: () => {
      const size = 50;
      const state = new CategoryListState(
        async () => CATEGORIES,
        async (category: string, page) =>
          category === "全部"
            ? { rows: goodsOfPage(page, size), more: page * size < TOTAL, total: TOTAL }
            : { rows: [], more: false, total: 0 },
      );
      const show = (goods: Goods) => toast(goods.goodsName ?? "");
      const row = (goods: Goods) => <GoodsItem key={String(goods.goodsId)} goods={goods} onOpen={show} />;
      const top = () => <GoodsSearchBar onSearch={(barcode: string) => toast(barcode || "查询")} />;
      return () => (
        <div style={{ height: "600px" }}>
          <CategoryListView state={state} row={row} v-slots={{ top }} />
        </div>
      );
    },
  },
  {
    name: "SearchField",
    show: () => {
      const text = ref("可乐");
      return () => (
        <div style={{ padding: "0 16px" }}>
          <SearchField {...bind(text, "value")} placeholder="搜索品牌名称" onSearch={() => toast(text.value)} />
        </div>
      );
    },
  },
  { name: "Nothing", show: () => () => <Nothing text="暂无商品" /> },
  {
    name: "SheetFrame, NameSheet",
    show: () => {
      const name = ref("瓶");
      const edit = () =>
        showSheet(() => () => (
          <NameSheet
            title="编辑单位"
            label="单位名称"
            placeholder="请输入单位名称"
            name={name.value}
            onSave={async (typed: string) => {
              name.value = typed;
              return typed !== "";
            }}
            onDelete={async () => true}
          />
        ));
      return () => (
        <div style={{ padding: "0 16px" }}>
          <Button look="second" onClick={edit}>
            {name.value || "没有名称"}
          </Button>
        </div>
      );
    },
  },
] satisfies Exhibit[];
