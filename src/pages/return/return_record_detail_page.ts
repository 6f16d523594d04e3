import type { ReturnStockRecord } from "#/model/return/return_stock_record";
import { Routes } from "#/router/routes";
import { announced } from "#/services/stock/documents";
import { amountText } from "#/utils/money";
import { pick } from "#/utils/pick";
import { recordDetailPage } from "#/widgets/stock/record_detail";
import { returnLines, storedColumns } from "./goods/return_goods";
import { getStateVal, isOpen, linesOfDocument } from "./helper/return_helper";
import { ASK_AUDIT, ASK_VOID, auditReturn, editReturn, loadDocument, voidReturn } from "./return_actions";

export const ReturnRecordDetailPage = recordDetailPage("ReturnRecordDetailPage", {
  title: "采购退货申请单详情",
  list: Routes.returnGoodsPage,
  load: ({ record }: { record: ReturnStockRecord }) => loadDocument(record),
  head: (document) => ({
    no: document.recordNo,
    status: document.status,
    state: getStateVal(document),
  }),
  compared: (document) => pick(document, "merchantName", "supplierName", "createTime", "operatorName"),
  rows: (head) => [
    { label: "仓库/门店", value: head.merchantName },
    { label: "供应商", value: head.supplierName },
    { label: "制单时间", value: head.createTime },
    { label: "制单人", value: head.operatorName },
  ],
  lines: linesOfDocument,
  goods: { ...returnLines, columns: storedColumns },
  summary: ({ length, totalCount }, { amount }) =>
    `共 ${length} 种，${totalCount} 件, 合计：${amountText(amount, { format: "plain" })}元`,
  buttons(document, _cart, _editable, reload) {
    if (!isOpen(document)) return [];
    const edit = async () => {
      const wasAudited = await editReturn(document);
      // It may have been changed, and 审核 must not send the old lines.
      if (!wasAudited) await reload();
      return wasAudited;
    };
    return [
      {
        label: "作废",
        removes: true,
        ask: ASK_VOID,
        run: async () => announced(await voidReturn(document), "单据删除成功！"),
      },
      { label: "编辑", opensForm: true, run: edit },
      { label: "审核", ask: ASK_AUDIT, run: () => auditReturn(document) },
    ];
  },
});
