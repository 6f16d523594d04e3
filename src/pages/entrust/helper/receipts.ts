import { type EntrustRevisePrice, ReceiptStatus, ReceiptType } from "#/model/entrust/entrust_revise_price";
import { type Id, idOf } from "#/model/record";
import { tellOutcome } from "#/overlay/toast";
import * as Presenter from "#/pages/entrust/presenter/entrust_presenter";
import { sendOrLookUp, unlessFailed } from "#/services/lost_answer";
import type { RecordState } from "#/widgets/record_list/declaration";
import type { Sent } from "#/widgets/stock/buttons";
import { changesOf, tellChanged } from "#/widgets/stock/latest";

// What the list and the detail of price-adjustment receipts share.

const TYPES = new Map<number | null, string>([
  [ReceiptType.makeUp, "补款"],
  [ReceiptType.refund, "退款"],
]);

/** In the order of the list's tabs. */
export const RECEIPT_STATES = new Map<number | null, RecordState>([
  [ReceiptStatus.toReview, { text: "待审核", tone: "pending" }],
  [ReceiptStatus.reviewed, { text: "已审核", tone: "done" }],
  [ReceiptStatus.toMakeUp, { text: "待补缴", tone: "info" }],
  [ReceiptStatus.madeUp, { text: "已补缴", tone: "done" }],
  [ReceiptStatus.refunded, { text: "已退款", tone: "done" }],
  [ReceiptStatus.cancelled, { text: "已取消", tone: "closed" }],
  [ReceiptStatus.rejected, { text: "已拒绝", tone: "danger" }],
]);

export const typeText = ({ type }: EntrustRevisePrice) => TYPES.get(type) ?? "";
export const stateText = (status: number | null) => RECEIPT_STATES.get(status)?.text ?? "";

/** Such as 退款，待审核. */
export const receiptState = (receipt: EntrustRevisePrice): RecordState => ({
  text: [typeText(receipt), stateText(receipt.receiptStatus)].filter(Boolean).join("，"),
  tone: RECEIPT_STATES.get(receipt.receiptStatus)?.tone ?? "closed",
});

const isMakeUp = ({ type }: EntrustRevisePrice) => type === ReceiptType.makeUp;

export const receiptNo = (receipt: EntrustRevisePrice) => (isMakeUp(receipt) ? receipt.makeUpNo : receipt.refundNo);

/** An id in a visit's list of receipts, digit for digit; 0 for what is no number. */
export const receiptIdOf = (text: string): Id => (/^\s*[+-]?\d+\s*$/.test(text) ? idOf.read(text, "idList") : 0);

/** 取消 and 审核, for a receipt that waits for its review. `id` is the one by which the receipt was found. */
export function receiptButtons(id: Id, receipt: EntrustRevisePrice, store: Presenter.Store) {
  if (receipt.receiptStatus !== ReceiptStatus.toReview) return [];
  const read = () => Presenter.getRevisePriceDetails(id, store);
  const moveTo = (status: number, what: string) => async (): Promise<Sent<boolean>> => {
    const now = await unlessFailed(read());
    if (!now) return { state: "refused" };
    // It may have been cancelled or given another amount meanwhile, and then nothing may be refunded.
    const changes = changesOf(now, receipt, ["receiptStatus", "type", "amount"]);
    if (changes.length) {
      await tellChanged(changes);
      return { state: "changed" };
    }
    const refunded = status === ReceiptStatus.refunded ? receipt.amount : undefined;
    const outcome = await sendOrLookUp({
      what,
      send: () => Presenter.operateTransferReceipt(id, status, store, refunded),
      lookUp: async () => (await read())?.receiptStatus === status,
    });
    if (refunded !== undefined && outcome.state === "done") tellOutcome("done", "退款成功", refunded);
    return outcome;
  };
  const approved = isMakeUp(receipt) ? ReceiptStatus.toMakeUp : ReceiptStatus.refunded;
  return [
    { label: "取消", look: "danger", ask: "确定取消?", run: moveTo(ReceiptStatus.cancelled, "取消") },
    { label: "审核", look: "main", ask: "确定通过审核?", run: moveTo(approved, "审核") },
  ] as const;
}
