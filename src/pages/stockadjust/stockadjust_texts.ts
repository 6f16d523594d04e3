import { ADJUST_STATE } from "#/model/stockadjust/stockadjust_record_list_resp";
import { adjustOrderStatusArray, adjustOrderTagArray, adjustOrderTypeArray } from "#/resource/array_res";

const textIn = (choices: typeof adjustOrderTypeArray) => (code: number | null) =>
  choices.find(({ obj }) => obj === code)?.title ?? "";

export const stateText = textIn(adjustOrderStatusArray);
export const typeText = textIn(adjustOrderTypeArray);
export const directionText = textIn(adjustOrderTagArray);

/** Not audited yet: it can be changed and deleted. */
export const isOpen = ({ status }: { status: number | null }) =>
  status === ADJUST_STATE.draft || status === ADJUST_STATE.submitted;
