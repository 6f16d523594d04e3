/*
 * Describes how delivery lines are shown and counted, for the form, the detail page and the page
 * that edits one line. All of them work on the same cart; the saved variant differs only in its
 * columns.
 */
import { Money } from "#/common/widgets/money";
import type { DeliveryGoodsBean } from "#/model/delivery/delivery_record_bean";
import { Routes } from "#/router/routes";
import { DeliveryGoodsManager as cart } from "#/services/delivery/delivery_goods_manager";
import { amountText } from "#/utils/money";
import { goodsEditPage } from "#/widgets/stock/goods_edit";
import type { Counting } from "#/widgets/stock/goods_source";

/**
 * Only a missing count becomes a dash; 0 is shown as x0.
 */
const times = (count: number | null) => `x${count ?? "--"}`;
const goodsCell = (line: DeliveryGoodsBean) => [line.goodsName, line.goodsBarcode] as const;
const priceCell = (line: DeliveryGoodsBean) =>
  [
    <Money value={line.purchasePrice} format="plain" absent="--" />,
    <Money value={line.orderAmount} format="plain" absent="--" />,
  ] as const;

export const deliveryGoods: Counting<DeliveryGoodsBean> = {
  cart,
  name: (line) => line.goodsName,
  columns: {
    heads: ["商品", "要货/采购因子", "发货", "单价/小计"],
    // The dash marks a line with neither cases nor pieces, the same test by which the presenter
    // refuses to send it. With 20 pieces at a factor of 12, countOf gives 1.6666.
    cells: (line) => [
      goodsCell(line),
      [times(line.purchaseQuantity), line.purchaseFactor],
      [line.deliveryNumber === null && line.stockOutCnt === null ? "--" : cart.countOf(line)],
      priceCell(line),
    ],
  },
  figures: (line) => [
    ["要货数量：", line.purchaseQuantity],
    ["采购因子：", line.purchaseFactor],
  ],
  count: { label: "配送数量" },
  total: (amount) => ` ${amountText(amount, { format: "real" })}`,
  edit: Routes.deliveryGoodsEditPage,
};

/** The lines of a saved delivery. */
export const savedGoods: Counting<DeliveryGoodsBean> = {
  ...deliveryGoods,
  columns: {
    heads: ["商品", "要货/配送", "单价/小计"],
    // Shows the stored deliveryQuantity, not the count from the cart.
    cells: (line) => [goodsCell(line), [times(line.purchaseQuantity), times(line.deliveryQuantity)], priceCell(line)],
  },
};

export const DeliveryGoodsEditPage = goodsEditPage("DeliveryGoodsEditPage", deliveryGoods);
