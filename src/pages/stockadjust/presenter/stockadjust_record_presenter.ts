import * as Requests from "#/api/network/requests/stockadjust";
import { codeOrOwn, ofHeadOffice } from "#/api/request_data_factory";
import { ONLY_SUCCESS, okOrToast } from "#/common/base/base_presenter";
import { untilEmpty } from "#/common/base/page_readers";
import { passes } from "#/common/form";
import { loginInfo } from "#/global";
import type { Goods } from "#/model/goods/goods_list_resp";
import type { Id } from "#/model/record";
import { StockAdjustGoodsBean, type StockAdjustRecordBean } from "#/model/stockadjust/stockadjust_record_bean";
import type { DetailData, StockAdjustRecordGoods } from "#/model/stockadjust/stockadjust_record_detail_resp";
import { Result } from "#/model/stockadjust/stockadjust_resp";
import { announced, openedBy } from "#/services/stock/documents";
import { storedOf } from "#/services/stock/stored_lines";
import { writeJson } from "#/utils/json";
import * as StringTool from "#/utils/string_tool";

// Stock adjustments on the retail backend. Each function gives its result, or null or false once the refusal has been shown.

/** The "revisionType": what a request to the one endpoint for changes does. */
const REVISION = { save: 1, audit: 2, delete: 3 };

type Stored = Pick<DetailData, "merchantCode" | "recordId" | "adjustmentType" | "recordType">;

export const checkParams = (record: StockAdjustRecordBean, lines: readonly Goods[]) =>
  passes([
    StringTool.isEmpty(record.merchantCode) && "请先选择商户",
    record.adjustmentType === null && "请先选择调整类型",
    record.recordType === null && "请先选择出入库标志",
    lines.length === 0 && "请先选择调整商品",
  ]);

const goods2StockAdjustGoods = (lines: readonly Goods[]) =>
  lines.map((line) => {
    const { goodsName, goodsBarcode, stockInCnt, stockInPrice, stockInAmount } = line;
    const entered = { stock: stockInCnt, goodsCostPrice: stockInPrice, amount: stockInAmount };
    // A stored line without a count or a cost goes back without: 0 would be booked.
    const stored = storedOf<StockAdjustRecordGoods>(line);
    const isPartial = stored && (stored.stock === null || stored.goodsCostPrice === null);
    const { stock, goodsCostPrice, amount } = isPartial ? stored : entered;
    return new StockAdjustGoodsBean({ goodsName, goodsBarcode, stock, goodsCostPrice, amount });
  });

/** What every change carries. */
const documentOf = (
  { merchantCode, adjustmentType, recordType }: Omit<Stored, "recordId">,
  lines: readonly Goods[],
) => ({
  superMerchantCode: loginInfo().appId,
  merchantCode,
  adjustmentType,
  recordType,
  stockInRecordData: writeJson(goods2StockAdjustGoods(lines).map((line) => line.toJson())),
});

/** Saves a new document. */
export async function stockAdjust(record: StockAdjustRecordBean, lines: readonly Goods[]): Promise<Result | null> {
  const reply = await Requests.stockAdjust({
    ...documentOf(record, lines),
    operatorId: loginInfo().operatorId,
    revisionType: REVISION.save,
    remark: record.remark,
  });
  return announced(okOrToast(reply, ONLY_SUCCESS), "保存库存调整单成功")
    ? (reply.result?.result ?? new Result())
    : null;
}

/** The same endpoint makes new documents: nothing may be sent for a stored one without its id. */
const isNumbered = ({ recordId }: Pick<Stored, "recordId">) =>
  passes([recordId === null && "没有收到单据编号，请到单据列表继续操作"]);

/** Saves a stored document again. It keeps its original operator. */
export async function stockInRecordUpdate(data: DetailData, lines: readonly Goods[]) {
  const { recordId, operatorId } = data;
  if (!isNumbered(data)) return false;
  const reply = await Requests.stockAdjust({
    ...documentOf(data, lines),
    recordId,
    operatorId,
    revisionType: REVISION.save,
  });
  return announced(okOrToast(reply, ONLY_SUCCESS), "修改库存调整单成功");
}

async function revise(record: Stored, lines: readonly Goods[], more: { revisionType: number; operatorId?: Id }) {
  const { merchantCode, recordId } = record;
  if (!isNumbered(record)) return false;
  const reply = await Requests.stockAdjust({
    ...documentOf(record, lines),
    merchantCode: codeOrOwn(merchantCode),
    recordId,
    ...more,
  });
  return okOrToast(reply, ONLY_SUCCESS);
}

/** Books the document. */
export async function stockAdjustRecordAudit(record: Stored, lines: readonly Goods[]) {
  const { operatorId } = loginInfo();
  return announced(await revise(record, lines, { revisionType: REVISION.audit, operatorId }), "审核库存调整单成功");
}

export const stockAdjustRecordDelete = async (record: Stored, lines: readonly Goods[]) =>
  announced(await revise(record, lines, { revisionType: REVISION.delete }), "删除单据成功");

interface ListFilter {
  /** None: every store of the head office. */
  merchantCode: string | undefined;
  recordNo: string;
  startTime: string;
  endTime: string;
  adjustmentType: number | null;
  status: number | null;
}

/** The list ends at its first empty page. */
export async function queryRecordList({ status, ...filter }: ListFilter, page: number) {
  const reply = await Requests.stockAdjustRecordList({
    ...ofHeadOffice(),
    ...filter,
    operationType: status,
    currentPage: page,
    pageSize: 20,
  });
  return okOrToast(reply, ONLY_SUCCESS) ? untilEmpty(reply.result?.items) : null;
}

export async function stockAdjustRecordDetail(recordNo: string | null, recordId: Id) {
  const reply = await Requests.stockAdjustRecordDetail({ superMerchantCode: loginInfo().appId, recordNo });
  if (!okOrToast(reply, ONLY_SUCCESS)) return null;
  if (reply.result) openedBy(reply.result.data, { recordNo, recordId });
  return reply.result;
}
