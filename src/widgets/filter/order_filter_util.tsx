import * as EmployeeRequests from "#/api/network/requests/employee";
import * as StoreRequests from "#/api/network/requests/store";
import { ofHeadOffice } from "#/api/request_data_factory";
import { ONLY_SUCCESS, okOrToast } from "#/common/base/base_presenter";
import { showChooser, showListPicker } from "#/common/widgets/list_picker";
import { PastSelect } from "#/common/widgets/past_select";
import { PickerWheels } from "#/common/widgets/picker_wheels";
import { loginInfo } from "#/global";
import type { Reply } from "#/model/base_resp";
import type { ListItem } from "#/model/list_item";
import type { MerchantInfoList } from "#/model/merchant_group_resp";
import { MerchantList } from "#/model/merchant_list_resp";
import type { Id } from "#/model/record";
import { toast } from "#/overlay/toast";
import { payName } from "#/resource/pay_names";
import { whileHere } from "#/router/application";
import { randomInt } from "#/utils/num_util";

// Sheets on which one store, employee, kind of payment or date is chosen. Each resolves to the chosen record, or undefined.
// When a sheet cannot open, a toast says why.

/** Returns the rows of a reply. If it was refused or is empty, a toast says so; `of` names the rows in that toast. */
export function rowsOf<T>(reply: Reply, rows: T[] | null | undefined, of: string, codes = ONLY_SUCCESS) {
  if (!okOrToast(reply, codes)) return [];
  if (!rows?.length) toast(`没有可选的${of}`);
  return rows ?? [];
}

/** Lets the user pick one of the records, with the current one preselected. An empty list opens no sheet. */
export async function choose<T>(
  title: string,
  items: ListItem<T>[],
  isCurrent: (record: T) => boolean,
): Promise<T | undefined> {
  if (items.length === 0) return undefined;
  const chosen = await showListPicker(
    items,
    items.findIndex(({ obj }) => isCurrent(obj)),
    title,
  );
  return chosen?.obj;
}

interface Merchant {
  merchantCode: string | null;
  merchantName: string | null;
}
const chooseMerchant = <T extends Merchant>(merchants: readonly T[], current?: string | null) =>
  choose(
    "选择门店",
    merchants.map((obj) => ({ title: obj.merchantName ?? "", obj })),
    ({ merchantCode }) => merchantCode === current,
  );

async function askStores() {
  const reply = await whileHere(StoreRequests.queryMerchantList());
  return rowsOf(reply, reply.merchantList, "门店");
}

/** Lets the user pick one of the head office's stores. `current` is the code of the store to preselect. */
export const queryMerchantListWithShowBottomSheet = async (current?: string | null) =>
  chooseMerchant(await askStores(), current);

/** Like the store picker above, with "全部门店" first. That entry has the signed-in merchant's code and is the default. */
export async function queryMerchantListAndShowBottomSheet(current?: string | null) {
  const stores = await askStores();
  if (stores.length === 0) return undefined;
  const { merchantCode } = loginInfo();
  const all = new MerchantList({ merchantCode, merchantName: "全部门店" });
  return chooseMerchant([all, ...stores], current ?? merchantCode);
}

/** Lets the user pick a store from the trading group that `groupMemberCode` belongs to. */
export async function queryMerchantGroupWithShowBottomSheet(groupMemberCode: string | null, current?: string | null) {
  const group = { groupMemberCode, merchantTypeInfo: "DIRECT_AND_STORE", status: 0 };
  const reply = await whileHere(StoreRequests.queryMerchantGroup({ ...ofHeadOffice(), ...group }));
  return showMerchantGroupBottomSheet(rowsOf(reply, reply.result?.merchantInfoList, "门店"), current);
}
export const showMerchantGroupBottomSheet = (merchants: readonly MerchantInfoList[], current?: string | null) =>
  chooseMerchant(merchants, current);

/** Lets the user pick one of a merchant's employees. Without an `operatorId`, the first is preselected. */
export async function queryEmployeeListWithShowBottomSheet(merchantCode: string | null, operatorId?: Id) {
  const { appId, key } = loginInfo();
  const asked = EmployeeRequests.queryEmployeeList({ appId, merchantCode, random: randomInt(8), key });
  const reply = await whileHere(asked);
  const employees = rowsOf(reply, reply.employeeList, "员工");
  return choose(
    "选择员工",
    employees.map((obj) => ({ title: obj.operatorName ?? "", subTitle: obj.mobile ?? "", obj })),
    (employee) => operatorId == null || employee.operatorId === operatorId,
  );
}

/** How retail orders can be filtered by payment; "" is no filter. */
export const PAY_TYPES: ListItem<string>[] = [
  { title: "默认全部", obj: "" },
  ...["CASH", "BANK", "ALIPAY", "WXPAY", "MPAY", "UNIONPAY", "BESTPAY"].map((obj) => ({
    title: payName("retailFilter", obj),
    obj,
  })),
];
export const showPayTypeBottomSheet = (current = "") =>
  choose("选择支付方式", PAY_TYPES, (payType) => payType === current);

interface DateOptions {
  mode?: "date" | "dateAndTime";
  /** The earliest year on offer. Defaults to last year. */
  firstYear?: number;
  /** The date that is selected at first. Defaults to now. */
  date?: Date | null;
}

/** Lets the user pick a date between 1 January of `firstYear` and now, with a time of day unless `mode` is "date". */
export function showDatePickerBottomSheet({ mode = "dateAndTime", firstYear, date }: DateOptions = {}) {
  const select = new PastSelect(mode === "dateAndTime", firstYear, date);
  return showChooser(
    "选择日期",
    () => <PickerWheels select={select} />,
    () => select.date,
  );
}
