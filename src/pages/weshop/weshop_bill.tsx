/*
 * Holds what the bill pages share: the state label, the delivery and contact rows, and the
 * description of the goods. cartOf puts copies of a bill's lines into a cart that works by RULES,
 * and billGoods joins such a cart with the texts and columns that the stock widgets draw.
 */
import { Money } from "#/common/widgets/money";
import type { WeShopGoods, WeShopRecord } from "#/model/weshop/weshop_record_list_resp";
import { Routes } from "#/router/routes";
import { type CartRules, copyOf, GoodsCart } from "#/services/stock/goods_cart";
import { amountText, moneyText } from "#/utils/money";
import type { RecordState } from "#/widgets/record_list/declaration";
import { goodsEditPage } from "#/widgets/stock/goods_edit";
import type { Counting } from "#/widgets/stock/goods_source";

// How the pages of a micro-shop's bill show it.

export function stateOf(bill: WeShopRecord): RecordState {
  // Both tests ask about stock-in first, so a bill that no longer awaits it gets the last label
  // whatever its goodsStatus says.
  if (bill.awaitsStockIn && bill.awaitsSync) return { text: "未同步", tone: "pending" };
  if (bill.awaitsStockIn && bill.isSynchronised) return { text: "已同步商品", tone: "info" };
  return { text: "已同步入库", tone: "done" };
}

export const askSync = ({ billno }: WeShopRecord) => ["同步商品确认", `是否同步${billno ?? ""}入库单的商品`] as const;

export const deliveryRows = (bill: WeShopRecord) => [
  { label: "配送日期", value: bill.stoDate },
  { label: "配送地址", value: bill.address },
];

export const contactRows = (bill: WeShopRecord) => [
  { label: "收货联系人", value: bill.linkman },
  { label: "联系电话", value: bill.lkmtel },
  { label: "门店对应业务员", value: bill.zdy },
  { label: "业务员联系电话", value: bill.mobile },
];

const RULES: CartRules<WeShopGoods> = {
  barcode: (line) => line.barcode,
  // Two lines of a bill may share a barcode, so the position that cartOf gives each line is what
  // tells them apart.
  key: (line) => line.position,
  count: "sendcount",
  amount: "subtotal",
  price(line) {
    // The product stays unrounded: 3 at 1.1 gives 3.3000000000000003.
    line.subtotal = line.sendcount * line.price;
  },
};

/** Copies of a bill's lines, in a cart of their own. */
export function cartOf(lines: readonly WeShopGoods[] | null) {
  const cart = new GoodsCart(RULES);
  cart.setNewGoodsList((lines ?? []).map((line, position) => copyOf(line, { position })));
  // Pricing works on the lines in the cart, so it has to follow setNewGoodsList.
  cart.priceAll();
  cart.keep();
  return cart;
}

export const billGoods = (cart: GoodsCart<WeShopGoods>): Counting<WeShopGoods> => ({
  cart,
  name: (line) => line.pluname,
  columns: {
    heads: ["商品", "单价/数量", "小计"],
    cells: (line) => [
      [line.pluname, line.barcode],
      [<Money value={line.price} format="real" />, `x${line.sendcount}`],
      [<Money value={line.subtotal} />],
    ],
  },
  figures: () => [],
  count: { label: "实际入库量" },
  price: { key: "price", label: "采购单价" },
  rows: (line) => [["采购小计", amountText(line.subtotal), "元"]],
  total: (amount) => moneyText(amount),
  edit: Routes.weShopRecordGoodsEditPage,
});

export const WeShopRecordGoodsEditPage = goodsEditPage("WeShopRecordGoodsEditPage", billGoods(cartOf([])));
