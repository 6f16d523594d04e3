import type { Question } from "#/common/widgets/question";
import { DELIVERY_STATE } from "#/model/delivery/delivery_record_list_resp";
import type { RecordState } from "#/widgets/record_list/declaration";

// Texts shared by the list, the form and the detail page.

const STATES = new Map<number | null, RecordState>([
  [DELIVERY_STATE.toShip, { text: "待发货", tone: "pending" }],
  [DELIVERY_STATE.shipped, { text: "已发货", tone: "info" }],
  [DELIVERY_STATE.completed, { text: "已完成", tone: "done" }],
  [DELIVERY_STATE.expired, { text: "已过期", tone: "closed" }],
]);

/** The states as tabs of the list. */
export const STATE_TABS = [...STATES].map(([status, { text }]) => [text, status] as const);

export const stateOf = (status: number | null): RecordState =>
  STATES.get(status) ?? { text: "未知状态", tone: "closed" };

/** Not shipped yet: it can be changed and deleted. */
export const isOpen = ({ status }: { status: number | null }) => status === DELIVERY_STATE.toShip;

export const formTitle = (isEdit: boolean) => (isEdit ? "编辑配送单" : "新建配送单");

export const ASK_AUDIT: Question = ["审核确认", "是否审核该配送单"];
export const ASK_DELETE: Question = ["删除确认", "是否删除该配送单"];
