import type { Question } from "#/common/widgets/question";
import { PURCHASE_STATE } from "#/model/purchase/purchase_record_list_resp";
import type { RecordState } from "#/widgets/record_list/declaration";

// Texts shared by the list, the form and the detail page.

const TO_SHIP: RecordState = { text: "待发货", tone: "info" };

const STATES = new Map<number | null, RecordState>([
  [PURCHASE_STATE.draft, { text: "待提交", tone: "pending" }],
  [PURCHASE_STATE.submitted, { text: "未审核", tone: "pending" }],
  [PURCHASE_STATE.audited, TO_SHIP],
  [PURCHASE_STATE.deleted, { text: "已删除", tone: "closed" }],
  // Two further steps of the backend between the audit and the shipment.
  [4, TO_SHIP],
  [5, TO_SHIP],
  [PURCHASE_STATE.shipped, { text: "待收货", tone: "info" }],
  [PURCHASE_STATE.received, { text: "已收货", tone: "done" }],
  [PURCHASE_STATE.partlyReceived, { text: "部分收货", tone: "info" }],
  [PURCHASE_STATE.expired, { text: "已过期", tone: "closed" }],
  [PURCHASE_STATE.cancelled, { text: "已取消", tone: "closed" }],
]);

export const stateOf = (status: number | null): RecordState =>
  STATES.get(status) ?? { text: "未知状态", tone: "closed" };

/** Not audited yet: it can be changed and deleted. */
export const isOpen = ({ status }: { status: number | null }) =>
  status === PURCHASE_STATE.draft || status === PURCHASE_STATE.submitted;

export const formTitle = (isEdit: boolean) => (isEdit ? "编辑采购单" : "新建采购单");

export const ASK_AUDIT: Question = ["审核确认", "是否审核该采购单"];
