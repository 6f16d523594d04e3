/*
 * Shows the stock of a single goods item in one store, with the values worked out from it, and
 * leads on to its stock ledger. The goods are queried once when the page opens; `LoadedView` calls
 * `draw` with them, and `figuresOf` computes the amounts from that one answer. The store in `data`
 * is used for the query and passed on to the ledger, so both pages speak of the same store.
 */
import { Loaded } from "#/common/loaded";
import { Card } from "#/common/widgets/card";
import { FigureGrid } from "#/common/widgets/figure_grid";
import { LinearGroup, LinearLayout } from "#/common/widgets/form_rows";
import { LoadedView } from "#/common/widgets/loaded_view";
import { NetImage } from "#/common/widgets/net_image";
import { PageFrame } from "#/common/widgets/page_frame";
import type { GoodsQuery } from "#/model/goods/goods_query_resp";
import type { Id } from "#/model/record";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import * as GoodsManager from "#/services/goods/goods_manager";
import { amountText } from "#/utils/money";
import { getDoubleByValueStr, wholeText } from "#/utils/num_util";
import css from "./stock.module.css";

/**
 * Computes the totals from the unrounded stock, not from the text shown. With a stock of 10, a
 * cost of 3.20 and a price of 5, the stock is worth 32 at cost and 50 at retail.
 */
function figuresOf({ goodsStock, goodsCostPrice, goodsPrice }: GoodsQuery) {
  const stock = getDoubleByValueStr(goodsStock);
  // An empty or missing cost becomes "0.00", so the stock value is then 0 and not an invalid
  // number.
  const cost = goodsCostPrice || "0.00";
  return [
    { label: "实物库存", value: wholeText(stock), unit: "件" },
    { label: "最后进货价", value: cost, unit: "元" },
    { label: "成本价", value: cost, unit: "元" },
    { label: "存货成本", value: amountText(stock * getDoubleByValueStr(cost)), unit: "元" },
    { label: "零售价", value: amountText(goodsPrice, { format: "real" }), unit: "元" },
    { label: "可售总额", value: amountText(stock * (goodsPrice ?? 0)), unit: "元" },
  ];
}

/** One goods' stock in a store, and what it is worth. */
export const InventoryDetailPage = page<StoreParams & { goodsId: Id }>("InventoryDetailPage", ({ goodsId, data }) => {
  // Without a store, `merchantCode` is undefined in the query.
  const loaded = new Loaded(() => GoodsManager.queryGoods({ goodsId, merchantCode: data?.merchantCode }));
  void loaded.load();
  // The ledger is opened by barcode, while this page was opened by goods id, so it can be reached
  // only after the goods have loaded.
  const openLedger = ({ goodsBarcode }: GoodsQuery) =>
    Application.push(Routes.inventoryRecordPage, { goodsBarcode, data });

  const draw = (goods: GoodsQuery) => (
    <>
      <Card class={css.first}>
        <div class={css.facts}>
          <NetImage src={null} size={72} />
          <div>
            <h2 class={css.title}>{goods.goodsName}</h2>
            <p>单位：{goods.goodsUnit}</p>
            <p>国际条码：{goods.goodsBarcode}</p>
            <p>分类：{goods.categoryName}</p>
          </div>
        </div>
      </Card>
      <Card>
        <FigureGrid figures={figuresOf(goods)} />
      </Card>
      <LinearGroup>
        <LinearLayout label="出入库明细" arrow onClick={() => openLedger(goods)} />
      </LinearGroup>
    </>
  );
  return () => (
    <PageFrame title="库存详情">
      <LoadedView loaded={loaded} what="商品" draw={draw} />
    </PageFrame>
  );
});
