import type { PurchaseGoods } from "#/model/goods/purchasegoods_query_resp";
import { Routes } from "#/router/routes";
import * as DocumentGoods from "#/services/goods/document_goods";
import { PurchaseGoodsManager as cart, getAutoAddCnt, getAutoDelCnt } from "#/services/purchase/purchase_goods_manager";
import { cut4 } from "#/services/stock/documents";
import { copyOf } from "#/services/stock/goods_cart";
import { realText } from "#/utils/num_util";
import type { GoodsSource } from "#/widgets/stock/goods_source";

const sides = () => {
  const { merchantCode, supplierCode, supplierMerchantType } = cart.recordBean;
  return { merchantCode, supplierCode, supplierMerchantType };
};

export const purchaseGoods: GoodsSource<PurchaseGoods> = {
  cart,
  title: "选择商品",
  name: (line) => line.goodsName,
  tag: ({ unit }) => (unit?.goodsPackageId == null ? undefined : "大包装"),
  columns: {
    heads: ["商品", "采购数量"],
    cells: (line) => [[line.goodsName, line.goodsBarcode], [`x${line.stockInCnt}`]],
  },
  figures: (goods) => [["规格：", goods.goodsSpec]],
  pairs: ({ askStock, stock, unit }) => [
    [
      ["要货机构库存：", askStock],
      ["配送机构库存：", stock],
    ],
    [
      ["进货价：", unit?.wholesalePrice],
      ["采购因子：", unit?.purchaseFactor],
    ],
    [
      ["起订量：", unit?.minQuantity],
      ["近期采购数量：", unit?.recentPurchaseCnt],
    ],
    [
      ["日均销量：", unit?.averageSale],
      ["15日销量：", unit?.fifteenSum],
    ],
    [
      ["上周销量：", unit?.lastWeekSale],
      ["本周销量：", unit?.thisWeekSale],
    ],
    [
      ["本月销量：", unit?.thisMonthSale],
      ["上月销量：", unit?.lastMonthSale],
    ],
  ],
  count: { label: "采购数量", up: (line) => getAutoAddCnt(line, line.stockInCnt <= 0), down: getAutoDelCnt },
  heldPrice({ stockInPrice, unit: held }, { unit }) {
    // A stored line without a price cannot be sent, so it takes today's, if there is one.
    if (stockInPrice === null || !held || !unit) return unit?.wholesalePrice ? {} : { stockInPrice: null };
    const { wholesalePrice, originWholesalePrice } = held;
    return { stockInPrice, packageResponseList: [copyOf(unit, { wholesalePrice, originWholesalePrice })] };
  },
  total: (amount, where) => `￥${where === "picker" ? realText(cut4(amount)) : amount.toFixed(4)}`,
  picker: Routes.purchaseGoodsManagerPage,
  search: Routes.purchaseGoodsSearchPage,
  edit: Routes.purchaseGoodsEditPage,
  replaces: true,
  browse: (categoryId, page) => DocumentGoods.queryPurchaseGoodsList({ ...sides(), categoryId, page }),
  async find(goodsInfo, page) {
    const found = await DocumentGoods.queryPurchaseGoodsList({ ...sides(), goodsInfo, page });
    return found && { ...found, rows: found.rows.map((goods) => cart.withCount(goods, 0)) };
  },
  async scan(barcode) {
    // The backend also finds goods whose barcode only contains the code.
    const found = await DocumentGoods.queryPurchaseGoodsListByBarcode({ ...sides(), barcode });
    if (!found) return null;
    const goods = found.find(({ goodsBarcode }) => goodsBarcode === barcode) ?? found[0];
    return goods && cart.withCount(goods, getAutoAddCnt(goods, cart.getSelectedGoodsStock(goods.goodsBarcode) <= 0));
  },
};
