import { wholeList } from "#/common/base/page_readers";
import { Money } from "#/common/widgets/money";
import { loginInfo } from "#/global";
import type { Goods } from "#/model/goods/goods_list_resp";
import * as GoodsManager from "#/services/goods/goods_manager";
import { isHeadOfficeOperator } from "#/services/store_scope";
import { amountText, cut, moneyText } from "#/utils/money";
import { realText } from "#/utils/num_util";
import type { Columns, Counting, GoodsSource } from "./goods_source";

// Shared by the documents that list a store's own goods at a price typed by the user.

const subtotal = (line: Goods) => line.stockInCnt * line.stockInPrice;
const stockText = ({ stock }: Goods) => (stock === null ? "" : realText(stock));

/** A count reads "x3" in a form and "x3.0" in a stored document. */
export const pricedColumns = (countText: (count: number) => string = String): Columns<Goods> => ({
  heads: ["商品", "单价/数量", "小计"],
  cells: (line) => [
    [line.goodsName, line.goodsBarcode],
    [<Money value={line.stockInPrice} format="real" />, `x${countText(line.stockInCnt)}`],
    [<Money value={subtotal(line)} />],
  ],
});

export const PRICED_COUNTING: Omit<Counting<Goods>, "cart" | "edit"> = {
  name: (line) => line.goodsName,
  columns: pricedColumns(),
  figures: (goods, alone) =>
    alone
      ? [
          ["零售价：", goods.goodsPrice !== null && moneyText(goods.goodsPrice, { format: "real", sign: "￥ " })],
          ["库存：", stockText(goods)],
        ]
      : [["商品库存：", stockText(goods)]],
  count: { label: "实际入库量" },
  price: { key: "stockInPrice", label: "采购单价" },
  rows: (line) => [["采购小计", amountText(subtotal(line)), "元"]],
  total: (amount, where) => (where === "picker" ? moneyText(cut(amount), { format: "real" }) : moneyText(amount)),
};

/** A stored line has neither the retail price nor the store's stock, so "库存" shows the line's own count. */
export const STORED_COUNTING: Omit<Counting<Goods>, "cart" | "edit"> = {
  ...PRICED_COUNTING,
  columns: pricedColumns(realText),
  figures: (line) => [["库存：", realText(line.stockInCnt)]],
};

/** The goods of the document's store. */
export const storeGoods = (storeCode: () => string | null): Pick<GoodsSource<Goods>, "browse" | "find"> => ({
  browse: (categoryId, page) => GoodsManager.queryGoodsList({ categoryId, page, merchantCode: storeCode() }),
  async find(barcode) {
    const merchantCode = isHeadOfficeOperator() ? storeCode() : loginInfo().merchantCode;
    const found = await GoodsManager.queryGoodsByBarcode({ barcode, merchantCode });
    const pieces = found?.[0] && GoodsManager.scannedPieces(barcode, found[0]);
    return found && { ...wholeList(found.map(({ goods }) => goods)), pieces };
  },
});
