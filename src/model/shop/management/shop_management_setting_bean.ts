import { openReply } from "#/model/base_resp";
import { id, int, list, part, record, sparse, text } from "#/model/record";

/** From one time of day to another, each as "H:mm". */
export class Times extends record({
  startTime: text,
  endTime: text,
  /** 1: it runs past midnight. null in the all-day rule. */
  checked: int,
}) {}

/** When customers can order. */
export class TableOpenTimeList extends record({
  /** 1 for Monday to 7 for Sunday, in the order in which they were chosen. */
  weeks: list(int),
  times: sparse(list(part(() => Times))),
}) {}

/** The values of the three switches. Anything else counts as off. */
export const MODE = { on: 0, off: 1 } as const;

const rules = list(part(() => TableOpenTimeList));

/** The operating rules of a store's mall. */
export class ShopManagementSettingBean extends record({
  id,
  /** Dine-in. */
  tableStatus: int,
  mallSelfPickTimeSwitch: int,
  mallSelfPickTimeList: rules,
  mallImmediateDeliveryTimeList: rules,
  mallImmediateDeliveryTimeSwitch: int,
}) {}

export class ShopManagementSettingResp extends openReply({ result: part(() => ShopManagementSettingBean) }) {}
