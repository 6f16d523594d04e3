import { wholeList } from "#/common/base/page_readers";
import { Money } from "#/common/widgets/money";
import type { ReturnGoodsWrap } from "#/model/return/return_goods_wrap";
import { obtainReturnGoodsWrap, returnableOf } from "#/pages/return/helper/return_helper";
import * as ReturnGoodsPresenter from "#/pages/return/presenter/return_goods_presenter";
import { Routes } from "#/router/routes";
import * as GoodsManager from "#/services/goods/goods_manager";
import { returnCart as cart } from "#/services/return/return_cart";
import { copyOf } from "#/services/stock/goods_cart";
import { amountText, moneyText } from "#/utils/money";
import { goodsEditPage } from "#/widgets/stock/goods_edit";
import { goodsPickerPage } from "#/widgets/stock/goods_picker";
import { goodsSearchPage } from "#/widgets/stock/goods_search";
import type { Columns, Counting, GoodsSource } from "#/widgets/stock/goods_source";
import { fitsBound } from "#/widgets/stock/line_actions";

const figure = (value: number | null) => amountText(value, { format: "real", absent: "--" });

/** The lines of a return. A return tied to a stock-in document uses this directly, since no goods can be added to it. */
export const returnLines: Counting<ReturnGoodsWrap> = {
  cart,
  name: ({ goods }) => goods.goodsName,
  columns: {
    heads: ["商品名称/条码/价格", "退货数量", "退货小计"],
    cells: ({ goods, stock, amount }) => [
      [goods.goodsName, [goods.goodsBarcode, <br />, <Money value={goods.goodsCostPrice} format="real" sign="¥" />]],
      [`x ${stock}件`],
      [<Money value={amount} sign="¥" />],
    ],
  },
  figures: ({ goods }) => [["商品库存：", figure(goods.stock)]],
  count: { label: "退货量", most: [returnableOf, "退货数量不能大于可退库存"] },
  rows: ({ goods, amount }) => [
    ["进货价", figure(goods.goodsCostPrice), "元"],
    ["小计", figure(amount), "元"],
  ],
  remark: { key: "remark", placeholder: "退货原因", maxlength: 22 },
  total: (amount, where) =>
    where === "picker" ? moneyText(amount, { format: "real" }) : moneyText(amount, { sign: "¥ " }),
  askRemove: (where) => (where === "swipe" ? "确定移除？" : "确认移除商品？"),
  edit: Routes.returnGoodsEditPage,
};

export const storedColumns: Columns<ReturnGoodsWrap> = {
  heads: ["商品名称", "单价/数量", "小计"],
  cells: ({ goods, stock, amount }) => [
    [goods.goodsName, goods.goodsBarcode],
    [<Money value={goods.goodsCostPrice} sign="¥" />, `x ${stock}件`],
    [<Money value={amount} sign="¥" />],
  ],
};

/** The goods of a code, with the pieces that it stands for: one, if they come back under another barcode. */
async function linesOfCode(barcode: string) {
  const found = await GoodsManager.queryFastInventoryGoodsByBarcode({ barcode, merchantCode: cart.merchantCode });
  if (!found) return null;
  return found.map((one) => cart.withCount(obtainReturnGoodsWrap(one.goods), GoodsManager.piecesOf(barcode, one) || 1));
}

export const returnGoods: GoodsSource<ReturnGoodsWrap> = {
  ...returnLines,
  title: "选择商品",
  searchTitle: "搜索商品",
  searchField: { inputmode: "numeric", maxlength: 22 },
  empty: { picker: "暂无商品!", search: "暂无商品！" },
  noSheet: true,
  picker: Routes.returnGoodsManagerPage,
  search: Routes.returnSearchGoodsPage,
  browse: (categoryId, page) => ReturnGoodsPresenter.getGoodsList(cart.merchantCode, categoryId, page),
  // A saved line keeps its return price; only the returnable quantity is updated.
  refreshed: (line, { goods }) => ({ ...line, goods: copyOf(line.goods, { stock: goods.stock }) }),
  async find(code) {
    const lines = await linesOfCode(code);
    if (!lines) return null;
    const fitting = lines.map((line) => (fitsBound(returnLines, line) ? line : cart.withCount(line, 0)));
    return { ...wholeList(fitting), pieces: lines[0] && cart.countOf(lines[0]) };
  },
  async scan(code) {
    const lines = await linesOfCode(code);
    return lines ? lines[0] : null;
  },
};

export const ReturnGoodsManagerPage = goodsPickerPage("ReturnGoodsManagerPage", returnGoods);
export const ReturnSearchGoodsPage = goodsSearchPage("ReturnSearchGoodsPage", returnGoods);
export const ReturnGoodsEditPage = goodsEditPage<ReturnGoodsWrap>(
  "ReturnGoodsEditPage",
  {
    ...returnLines,
    barcodeLabel: "国际条码：",
    figures: ({ goods }) => [["库存：", figure(goods.stock), " 件"]],
    count: { ...returnLines.count, label: "退货数量" },
    rows: ({ goods, amount }) => [
      ["可退数量", figure(goods.stock)],
      ["退货价", <Money value={goods.goodsCostPrice} format="real" sign="¥" />],
      ["退货小计", <Money value={amount} sign="¥" />],
    ],
  },
  "确认",
);
