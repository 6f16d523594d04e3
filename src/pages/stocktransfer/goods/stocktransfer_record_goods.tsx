import { NumberField } from "#/common/widgets/number_field";
import type { StockTransferRecordGoods } from "#/model/stocktransfer/stocktransfer_record_detail_resp";
import { Routes } from "#/router/routes";
import { copyOf, GoodsCart } from "#/services/stock/goods_cart";
import { amountText, cut } from "#/utils/money";
import { goodsEditPage } from "#/widgets/stock/goods_edit";
import type { Columns, Counting } from "#/widgets/stock/goods_source";
import { bothStocks } from "./stocktransfer_goods";
import css from "./stocktransfer_record_goods.module.css";

// The lines of a stored transfer. They stay the backend's records, since dispatch and receipt send them back.

type Line = StockTransferRecordGoods;

const figure = (value: number | null, absent = "--") => amountText(value, { format: "real", absent });

const asked = (line: Line) =>
  [[line.goodsName, line.goodsBarcode], [`${figure(line.goodsStock, "")}/${figure(line.purchaseStock, "")}`]] as const;

export const storedGoods: Counting<Line> = {
  cart: new GoodsCart<Line>({
    barcode: (line) => line.goodsBarcode,
    count: "purchaseStock",
    amount: "totalAmount",
    price(line) {
      line.totalAmount = cut((line.purchaseStock ?? 0) * line.goodsCostPrice);
    },
    entered: (line) => line.movedCount,
  }),
  name: (line) => line.goodsName,
  columns: {
    heads: ["商品", "库存/申请", "出库/入库", "小计"],
    dense: true,
    cells: (line) => [
      ...asked(line),
      [`${figure(line.deliveryStock)}/${figure(line.deliveryStock)}`],
      [figure(line.totalAmount)],
    ],
  },
  figures: () => [],
  count: { label: "实际调拨量" },
  rows: ({ goodsStock, askStock }) => bothStocks(goodsStock, askStock),
  edit: Routes.stockTransferRecordGoodsEditPage,
};

/** While the goods wait to be dispatched: the sender enters what really leaves. Each field shows what will be sent. */
export const dispatchColumns = (cart: GoodsCart<Line>, canDispatch: boolean): Columns<Line> => ({
  heads: ["商品", "库存/申请", "实际出库"],
  cells: (line) => [
    ...asked(line),
    [
      <NumberField
        class={css.dispatched}
        aria-label="实际出库"
        maxlength={5}
        decimals={4}
        ignoresPoint
        disabled={!canDispatch}
        value={line.movedCount}
        onChange={(count: number | null) => cart.updateGoods(copyOf(line, { deliveryStock: count ?? 0 }), line)}
      />,
    ],
  ],
});

export const StockTransferRecordGoodsEditPage = goodsEditPage("StockTransferRecordGoodsEditPage", storedGoods);
