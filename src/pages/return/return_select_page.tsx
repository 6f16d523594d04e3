import { page } from "#/router/page";
import type { ReturnSelectParams } from "#/router/routes/return";
import { RecordForm } from "#/widgets/stock/record_form";
import { returnGoods, returnLines } from "./goods/return_goods";
import { formTitle } from "./return_actions";
import { beginReturn } from "./return_select_page_state";

/** The goods of a return, which is saved, submitted and audited here. */
export const ReturnSelectPage = page<ReturnSelectParams, true | "sent">("ReturnSelectPage", (params, self) => {
  const { isTied, flow } = beginReturn(params, () => self.close(true));
  self.onLeave(async () => {
    if (!flow.wasSent || (await flow.mayLeave())) self.close(flow.wasSent ? "sent" : undefined);
  });
  return () => (
    <RecordForm
      title={formTitle(!!params.document)}
      goods={isTied ? returnLines : returnGoods}
      flow={flow}
      empty="请选择采购入库单或添加商品"
      alwaysSearch
    />
  );
});
