/*
 * Decides what a store may do with a transfer and words its state, type and audit question. The
 * type is checked first, then the status, then the side the viewer is on; the pages make their
 * buttons from the resulting list, in its order.
 */
import type { Question } from "#/common/widgets/question";
import {
  type StockTransferRecord,
  TRANSFER_STATE,
  TRANSFER_TYPE,
} from "#/model/stocktransfer/stocktransfer_record_list_resp";
import { transferOrderStatusArray } from "#/resource/array_res";

export type TransferAction = "作废" | "提交" | "重新提交" | "驳回" | "审核" | "调出" | "调入";

type Transfer = Pick<StockTransferRecord, "transferType" | "status" | "merchantCode">;

/**
 * The actions that the store `viewer` has on a transfer. Anyone but the receiver counts as the sender, including the head
 * office.
 */
export function actionsOf({ transferType, status, merchantCode }: Transfer, viewer: string | null): TransferAction[] {
  const isBetween = transferType === TRANSFER_TYPE.between;
  // A type that is neither of the two, null included, offers nothing.
  if (!isBetween && transferType !== TRANSFER_TYPE.within) return [];
  const receives = merchantCode === viewer;
  switch (status) {
    case TRANSFER_STATE.draft:
      return ["作废", "提交"];
    case TRANSFER_STATE.submitted:
      // Between stores the sender decides, so the receiver waits. Within one store the viewer's
      // side makes no difference.
      return isBetween && receives ? [] : ["驳回", "审核"];
    case TRANSFER_STATE.rejected:
      // Within a store a rejection is final.
      return isBetween ? ["作废", "重新提交"] : [];
    case TRANSFER_STATE.toDispatch:
      return isBetween && !receives ? ["调出"] : [];
    case TRANSFER_STATE.toReceive:
      return isBetween && receives ? ["调入"] : [];
    default:
      return [];
  }
}

export const stateText = (status: number | null) =>
  transferOrderStatusArray.find(({ obj }) => obj === status)?.title ?? "未知状态";

export const typeText = (transferType: number | null) =>
  transferType === TRANSFER_TYPE.between ? "店间调拨" : "店内调拨";

/** Within one store the audit is the last step. */
export const auditQuestion = (transferType: number | null): Question => [
  "审核确认",
  transferType === TRANSFER_TYPE.within ? "审核调拨单后，此调拨单将无法更改" : "是否审核该调拨单",
];
