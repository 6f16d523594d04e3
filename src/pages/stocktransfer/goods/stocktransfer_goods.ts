import { wholeList } from "#/common/base/page_readers";
import type { Goods } from "#/model/goods/goods_list_resp";
import { Routes } from "#/router/routes";
import * as DocumentGoods from "#/services/goods/document_goods";
import { StockTransferGoodsManager as cart } from "#/services/stocktransfer/stocktransfer_goods_manager";
import { amountText } from "#/utils/money";
import { goodsEditPage } from "#/widgets/stock/goods_edit";
import { goodsPickerPage } from "#/widgets/stock/goods_picker";
import { goodsSearchPage } from "#/widgets/stock/goods_search";
import type { GoodsSource, Rows } from "#/widgets/stock/goods_source";
import { PRICED_COUNTING } from "#/widgets/stock/priced_goods";

const stockText = (stock: number | null) => amountText(stock, { format: "real", absent: "--" });

/** What the sender has, and what the receiver has left. */
export const bothStocks = (sender: number | null, receiver: number | null): Rows => [
  ["可用库存", stockText(sender)],
  ["调入方剩余库存", stockText(receiver)],
];

function sides() {
  const { merchantCode, supplierCode } = cart.stockTransferRecord;
  return { merchantCode, supplierCode };
}

export const transferGoods: GoodsSource<Goods> = {
  cart,
  name: (line) => line.goodsName,
  columns: {
    heads: ["商品", "调拨数量"],
    cells: (line) => [[line.goodsName, line.goodsBarcode], [`x${line.stockInCnt}`]],
  },
  figures: PRICED_COUNTING.figures,
  count: { label: "调拨数量" },
  heldPrice: ({ stockInPrice }) => ({ stockInPrice }),
  total: "count",
  rows: ({ stock, askStock }) => bothStocks(stock, askStock),
  browse: (categoryId, page) => DocumentGoods.queryTransferGoodsList({ categoryId, page, ...sides() }),
  async find(barcode) {
    const found = await DocumentGoods.queryTransferGoodsMsgByBarcode({ barcode, ...sides() });
    return found ? wholeList(found.slice(0, 1)) : null;
  },
  picker: Routes.stockTransferGoodsManagerPage,
  search: Routes.stockTransferGoodsSearchPage,
  edit: Routes.stockTransferGoodsEditPage,
};

export const StockTransferGoodsManagerPage = goodsPickerPage("StockTransferGoodsManagerPage", transferGoods);
export const StockTransferGoodsSearchPage = goodsSearchPage("StockTransferGoodsSearchPage", {
  ...transferGoods,
  figures: () => [],
  count: { label: "实际入库量" },
});
export const StockTransferGoodsEditPage = goodsEditPage("StockTransferGoodsEditPage", transferGoods);
