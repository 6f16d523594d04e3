import type { StockIn } from "#/model/stockin/stockin_resp";
import { Routes } from "#/router/routes";
import { StockInGoodsManager as cart } from "#/services/stockin/stockin_goods_manager";
import * as StockInRecordPresenter from "#/services/stockin/stockin_record_presenter";
import { pick } from "#/utils/pick";
import * as StringTool from "#/utils/string_tool";
import { selectPage } from "#/widgets/stock/select_page";
import type { SavedReader, Step } from "#/widgets/stock/submit_flow";
import { stockInGoods } from "./goods/stockin_goods";
import { ASK_STOCK_IN, formTitle, isOpen } from "./stockin_actions";

const head = cart.stockInRecord;

const STEPS: Step<StockIn>[] = [
  {
    label: "提交",
    ask: ["提交确认", "是否提交该入库单"],
    locks: true,
    async send() {
      const lines = cart.linesToSend;
      return StockInRecordPresenter.checkParams(head, lines) ? StockInRecordPresenter.stockIn(head, lines) : null;
    },
  },
  {
    label: "入库",
    ask: ASK_STOCK_IN,
    after: "提交",
    closes: true,
    async send(saved) {
      const record = { merchantCode: head.merchantCode, recordId: saved?.id ?? null };
      return (await StockInRecordPresenter.stockInRecordAudit(record)) ? saved : null;
    },
  },
];

const reader: SavedReader<StockIn> = {
  key: "id",
  head: () => pick(head, "merchantCode", "supplierId"),
  async read({ id }) {
    const detail = await StockInRecordPresenter.stockInRecordDetail(id);
    if (!detail) return null;
    const { status, merchantCode, supplierId, stockInRecordDetailList: lines } = detail;
    return {
      status,
      head: { merchantCode, supplierId },
      lines: (lines ?? []).map(({ goodsBarcode, stock, amount }) => [goodsBarcode, stock, amount]),
    };
  },
  isOpen,
};

/** The goods of a stock-in document. A new one is saved and stocked in here; a stored one's lines go back to its page. */
export const StockInRecordSelectPage = selectPage("StockInRecordSelectPage", {
  title: formTitle,
  head,
  goods: stockInGoods,
  list: Routes.stockInRecordListPage,
  steps: () => STEPS,
  reader,
  form: { checks: () => [StringTool.isEmpty(head.merchantCode) && "请先选择门店"], alwaysSearch: true },
});
