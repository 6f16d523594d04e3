import { wholeList } from "#/common/base/page_readers";
import { Tag } from "#/common/widgets/tag";
import { loginInfo } from "#/global";
import type { Goods } from "#/model/goods/goods_list_resp";
import { PROFIT_TYPE } from "#/model/inventory/inventory_record";
import { type FoundGoods, piecesOf, scannedPieces } from "#/services/goods/goods_manager";
import { InventoryGoodsManager as cart, heldCost, withoutCost } from "#/services/inventory/inventory_goods_manager";
import { isHeadOfficeOperator } from "#/services/store_scope";
import { realText, tidy, wholeText } from "#/utils/num_util";
import type { Columns, GoodsSource } from "#/widgets/stock/goods_source";
import css from "./inventory.module.css";

// How both kinds of stocktaking find, count and show goods.

/** Above 0: more was counted than the books have. */
const differenceOf = ({ inventoryStock, stock }: Goods) => tidy(inventoryStock - (stock ?? 0));

export function profitTypeOf(line: Goods) {
  const difference = differenceOf(line);
  return difference === 0 ? PROFIT_TYPE.even : difference > 0 ? PROFIT_TYPE.surplus : PROFIT_TYPE.deficit;
}

export const exactStock = ({ stock }: Goods) => (stock === null ? "" : realText(stock));

/** The book stock, rounded only if the count is whole: 24 against a count of 23.65 would look like a loss where there is none. */
export const roundedStock = (line: Goods) =>
  Number.isInteger(line.inventoryStock) ? wholeText(line.stock ?? 0) : exactStock(line);

export const countedColumns = (
  bookStock: (line: Goods) => string,
  differenceText = (amount: number) => amount.toFixed(2),
): Columns<Goods> => ({
  heads: ["商品", "账面库存", "实盘库存"],
  cells(line) {
    const unit = line.goodsUnit ?? "";
    const difference = differenceOf(line);
    const text = `${difference > 0 ? "盘盈 " : "盘亏 "}${differenceText(Math.abs(difference))}`;
    return [
      [line.goodsName, line.goodsBarcode],
      [bookStock(line) + unit],
      [
        line.inventoryStock + unit,
        difference !== 0 && <Tag class={css.difference} text={text} tone={difference > 0 ? "done" : "danger"} />,
      ],
    ];
  },
});

interface Kind extends Pick<GoodsSource<Goods>, "picker" | "search" | "edit" | "browse" | "columns"> {
  query(code: string, merchantCode: string | null): Promise<FoundGoods[] | null>;
  /** Formats the stock of goods that were found by a code. */
  foundStock(goods: Goods): string;
}

export interface CountedGoods extends GoodsSource<Goods> {
  /** Finds at most one goods, with the count that the code stands for; null after a refusal. */
  lookUp(code: string): Promise<FoundGoods[] | null>;
}

export function countedGoods({ query, foundStock, ...kind }: Kind): CountedGoods {
  async function lookUp(code: string, pieces = scannedPieces) {
    const { merchantCode } = isHeadOfficeOperator() ? cart.inventoryStockRecord : loginInfo();
    const found = await query(code, merchantCode);
    const counted = (one: FoundGoods) => {
      const line = cart.withCount(one.goods, pieces(code, one));
      return line.goodsCostPrice === 0 ? withoutCost(line) : line; // a code may find goods without their cost
    };
    return found?.map((one) => ({ ...one, goods: counted(one) })) ?? null;
  }
  return {
    ...kind,
    cart,
    name: (line) => line.goodsName,
    figures: (goods) => [
      ["库存：", foundStock(goods)],
      ["已盘点数量：", cart.getSelectedGoodsStock(goods.goodsBarcode)],
    ],
    count: { label: "盘点数量", digits: 8 },
    heldPrice: heldCost,
    askRemove: () => "确认移出此商品?",
    keepsOnBack: true,
    noSheet: true,
    lookUp,
    async find(text) {
      // What is typed may be a name, which stands for no count.
      const found = await lookUp(text, (_, one) => piecesOf(text, one) || one.goods.inventoryStock);
      return found && wholeList(found.map(({ goods }) => goods));
    },
    async scan(code) {
      const found = await lookUp(code);
      return found ? found[0]?.goods : null;
    },
  };
}

export const inPicker = (source: CountedGoods): CountedGoods => ({
  ...source,
  figures: (goods) => [["商品库存：", exactStock(goods)]],
  count: { ...source.count, label: "盘点数量（件）" },
});

export const onLinePage = (source: CountedGoods): CountedGoods => ({
  ...source,
  figures: (line) => [["库存：", exactStock(line)]],
});
