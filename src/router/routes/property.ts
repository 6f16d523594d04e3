import type { MerchantList } from "#/model/merchant_list_resp";
import type { AuthenticationInfo } from "#/model/property/authentication_info";
import type { Property } from "#/model/property/property";
import type { SettlementRecord } from "#/model/property/settlement_record";
import type { SettlementInfos } from "#/model/property/settlement_resp";
import type { WithdrawalRecord } from "#/model/property/withdrawal_record";
import { Path, type StoreParams } from "#/router/path";

/** The store that a funds page acts for; none: the signed-in merchant's own. */
export interface MerchantParams {
  merchant?: MerchantList | null;
}

/** A period, with the two lines that name it. */
export interface Week {
  /** "yyyy-MM-dd" */
  startDate: string;
  endDate: string;
  /** "2026年03月第二周" */
  indexWeek: string;
  /** "03.02~03.08" */
  selectedDate: string;
}

/** Funds and settlement. */
export const property = {
  account: new Path<StoreParams>("/account"),
  accountDetail: new Path<{ settlement: SettlementInfos }>("/accountDetail"),
  /** Both close with a day, "yyyy-MM-dd". */
  calendar: new Path<object, string>("/calendar"),
  calendarPage: new Path<object, string>("/calendarPage"),
  sectionGridView: new Path<object, Week>("/sectionGridView"),
  propertyPage: new Path<StoreParams>("/propertyPage"),
  balancePage: new Path<MerchantParams & { data?: Property[] }>("/balancePage"),
  /** Is given the amount that can be withdrawn. "unknown": the response to the withdrawal was lost. */
  withdrawalPage: new Path<MerchantParams & { data?: number }, "done" | "unknown">("/withdrawalPage"),
  withdrawalRecordPage: new Path<MerchantParams>("/withdrawalRecordPage"),
  withdrawalRecordDetailsPage: new Path<{ data: WithdrawalRecord }>("/withdrawalRecordDetailsPage"),
  bindingCardPage: new Path<MerchantParams & { data?: AuthenticationInfo }, true>("/bindingCardPage"),
  settlementRecordPage: new Path<MerchantParams>("/settlementRecordPage"),
  settlementRecordDetailsPage: new Path<{ data: SettlementRecord }>("/settlementRecordDetailsPage"),
};
