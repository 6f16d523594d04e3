/*
 * Prepares the page for choosing goods to return: it fills the shared cart, picks the backend
 * calls that suit the return, and builds the save, submit and audit steps of a `SubmitFlow`. A
 * return tied to a stock-in record has a call for each step, an untied one a single call with an
 * operation type. Both read the cart and the reason when they send, so edits made after the page
 * opened are included. Before submit and audit, a return with a number is checked against its
 * stored version.
 */
import { passes } from "#/common/form";
import { ReturnStock } from "#/model/return/return_stock";
import type { ReturnStockRecordDetail } from "#/model/return/return_stock_record";
import { toast } from "#/overlay/toast";
import { Routes } from "#/router/routes";
import type { ReturnSelectParams } from "#/router/routes/return";
import { returnCart as cart } from "#/services/return/return_cart";
import { type Content, LatestCheck, linesOf } from "#/widgets/stock/latest";
import { type Step, SubmitFlow } from "#/widgets/stock/submit_flow";
import * as ReturnHelper from "./helper/return_helper";
import * as ReturnPresenter from "./presenter/return_presenter";
import { ASK_AUDIT } from "./return_actions";

/** Sends one step; `saved` is empty until the backend has the return. */
type Send = (saved: ReturnStock) => Promise<ReturnStock | null>;
type Sends = Record<"save" | "submit" | "audit", Send>;

/**
 * `store`, `stockIn` and `document` are fixed here, but `reason` is read from `params` at each
 * send, because `show` below may overwrite it.
 */
function tiedSends(params: ReturnSelectParams): Sends {
  const { store, stockIn, document } = params;
  const content = () => ({
    relationRecordId: stockIn ? stockIn.relationRecordId : ReturnHelper.tieOf(document),
    stockInRecordData: ReturnHelper.createRequestGoods(cart.linesToSend),
    reason: params.reason,
    amount: cart.totalAmount,
  });
  const known = ({ id, recordNo }: ReturnStock) => ({ recordId: id, recordNo });
  return {
    save: () => ReturnPresenter.returnStock(store, content()),
    submit: (saved) => ReturnPresenter.returnStockUpdate(store, { ...content(), ...known(saved) }),
    // The answer of the audit serves only as yes or no, so the record already held is handed on.
    audit: async (saved) => ((await ReturnPresenter.returnStockAudit(store, known(saved))) ? saved : null),
  };
}

function untiedSends(params: ReturnSelectParams): Sends {
  // Save and submit use the same operation. The id and number tell them apart: empty while nothing
  // is stored, filled afterwards.
  const send =
    (operation: "save" | "audit"): Send =>
    ({ id, recordNo }) =>
      ReturnPresenter.returnGoodsStock(params.store, {
        supplierName: params.supplier?.supplierName ?? null,
        supplierId: params.supplier?.supplierId ?? null,
        operationType: ReturnPresenter.OPERATION[operation],
        recordNo,
        id,
        stockInRecordData: ReturnHelper.obtainRequestGoodsVal(cart.linesToSend),
        reason: params.reason,
        amount: cart.totalAmount,
      });
  return { save: send("save"), submit: send("save"), audit: send("audit") };
}

const contentOf = (document: ReturnStockRecordDetail): Content => ({
  status: document.status,
  head: { supplierName: document.supplierName, reason: document.remark },
  lines: linesOf(cart, ReturnHelper.linesOfDocument(document)),
});

const announcing = (send: Send, message: string, onSent: () => void) => async (saved: ReturnStock | null) => {
  // Without its id, a saved return would be made a second time.
  if (!passes([saved?.id === null && "没有收到单据编号，请到单据列表继续操作"])) return null;
  const result = await send(saved ?? new ReturnStock());
  if (!result) return null;
  toast(message);
  onSent();
  // A reply without an id must not displace a record that has one, or the next step would be
  // stopped by the check above.
  return result.id === null && saved ? saved : result;
};

/** Puts the return's first lines into the cart, and gives its steps. */
export function beginReturn(params: ReturnSelectParams, close: () => void) {
  const { store, stockIn, document, keepsLines } = params;
  // The lines of a stock-in document replace those of a stored return that is being tied to it.
  const stored = document ? ReturnHelper.linesOfDocument(document) : [];
  // With `keepsLines` the cart stays as it is; otherwise it starts again, empty if there is
  // neither a stock-in nor a stored return.
  if (!keepsLines) cart.begin(store?.merchantCode ?? null, stockIn ? ReturnHelper.linesOfStockIn(stockIn) : stored);

  const isTied = !!stockIn || ReturnHelper.tieOf(document) !== null;
  const latest = new LatestCheck<ReturnStockRecordDetail>({
    // `flow` is assigned further down, so this may run only after that. `isCurrent` asks for a
    // record number first, which makes the `!` hold.
    read: () => ReturnPresenter.returnStockDetail(flow.saved!.recordNo),
    contentOf,
    held: () => ({
      status: null,
      head: { supplierName: params.supplier?.supplierName, reason: params.reason },
      lines: linesOf(cart, cart.linesToSend),
    }),
    show(changed) {
      if (!ReturnHelper.isOpen(changed)) return close(); // the list shows how it stands
      cart.setNewGoodsList(ReturnHelper.linesOfDocument(changed));
      cart.keep();
      // Changes `params` in place, since the sends, the checks and `held` all read the supplier or
      // reason from this same object.
      Object.assign(params, { supplier: changed, reason: changed.remark ?? "" });
      // What is now shown becomes the new basis, so the same change is not reported as a
      // difference again.
      latest.saw(contentOf(changed));
    },
  });
  if (document) latest.saw(contentOf(document));
  // A return that is new, or whose number did not come back, cannot be read.
  const isCurrent = async (isRepeated: boolean) =>
    !flow.saved?.recordNo || latest.isCurrent({ fits: ReturnHelper.isOpen, isRepeated });
  const sent = () => latest.sent();

  const { save, submit, audit } = isTied ? tiedSends(params) : untiedSends(params);
  const checks = () => [!params.supplier && "供应商不能为空！", cart.linesToSend.length === 0 && "请选择商品！"];
  const steps: Step<ReturnStock>[] = [
    { label: "保存", hidden: !!document, opensEmpty: true, checks, send: announcing(save, "保存成功", sent) },
    { label: "提交", opensEmpty: true, checks, isCurrent, locks: true, send: announcing(submit, "提交成功", sent) },
    {
      label: "审核",
      ask: ASK_AUDIT,
      after: "提交",
      isCurrent,
      closes: true,
      send: announcing(audit, "审核成功！", sent),
    },
  ];
  // A stored return enters the flow as already saved, so its first submit carries the id and
  // updates it.
  const saved = document ? new ReturnStock({ id: document.recordId, recordNo: document.recordNo }) : null;
  const flow = new SubmitFlow({
    cart,
    steps,
    list: Routes.returnGoodsPage,
    close,
    saved,
    parties: () => [store?.merchantCode, params.supplier?.supplierId],
  });
  return { isTied, flow };
}
