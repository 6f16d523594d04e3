import * as Requests from "#/api/network/requests/weshop";
import { codesOf } from "#/api/request_data_factory";
import { ONLY_SUCCESS, okOrToast } from "#/common/base/base_presenter";
import { untilEmpty } from "#/common/base/page_readers";
import { loginInfo } from "#/global";
import type { Reply } from "#/model/base_resp";
import type { MerchantList } from "#/model/merchant_list_resp";
import type { Id } from "#/model/record";
import type { WeShopRecord } from "#/model/weshop/weshop_record_list_resp";
import { sendOrLookUp } from "#/services/lost_answer";
import { announced } from "#/services/stock/documents";

/** None: the signed-in merchant. */
type Store = MerchantList | null | undefined;

const sendChange = (what: string, done: string, request: () => Promise<Reply>) =>
  sendOrLookUp({
    what,
    advice: "可能已经成功，请先到列表中核对。",
    send: async () => announced(okOrToast(await request(), ONLY_SUCCESS), done),
  });

export async function queryWeShopList(store: Store, currentPage: number) {
  const reply = await Requests.getStoOrderConfig({ ...codesOf(store), pageSize: 20, currentPage });
  return okOrToast(reply, ONLY_SUCCESS) ? untilEmpty(reply.result) : null;
}

export function insertWeShopConfig(store: Store, appId: string, appKey: string, orgcode: string) {
  const body = { ...codesOf(store), merchantName: (store ?? loginInfo()).merchantName, appId, appKey, orgcode };
  return sendChange("绑定", "创建铺易达配置成功", () => Requests.insertStoOrderConfig(body));
}

export const updateWeShopConfig = (id: Id, appId: string, appKey: string) =>
  sendChange("修改", "修改铺易达配置成功", () => Requests.updateStoOrderConfig({ id, appId, appKey }));

export const deleteWeShopConfig = (id: Id) =>
  sendChange("解绑", "解绑铺易达配置成功", () => Requests.deleteStoOrderConfig({ id }));

/** The tabs of the list of bills. */
export const BILLS = { all: 0, synchronised: 1, stockedIn: 2 };

/** A store's bills of a period, or of all days, at once. */
export async function queryRecordList(
  store: Store | WeShopRecord,
  which: number | null,
  startDate?: string,
  endDate?: string,
) {
  const reply = await Requests.getStoOrder({
    ...codesOf(store),
    goodsStatus: Number(which === BILLS.synchronised),
    inoutStatus: Number(which === BILLS.stockedIn),
    startTime: startDate && `${startDate} 00:00:00`,
    endTime: endDate && `${endDate} 23:59:59`,
  });
  return okOrToast(reply, ONLY_SUCCESS) ? (reply.result ?? []) : null;
}

/** A bill's day as "yyyy-MM-dd"; undefined if its date is absent or written in another way. */
export const dayOf = ({ stoDate }: WeShopRecord) => stoDate?.match(/^\d{4}-\d\d-\d\d/)?.[0];

/** The rows that the backend has under a bill's number by now; null after a refusal. */
export async function findBill(bill: WeShopRecord) {
  const day = dayOf(bill);
  const bills = await queryRecordList(bill, BILLS.all, day, day);
  return bills?.filter((one) => one.billno === bill.billno) ?? null;
}

export const inStoOrderGoods = (bill: WeShopRecord) =>
  sendChange("同步商品", "同步商品成功", () => Requests.inStoOrderGoods(bill.toJson()));

/** Marks a bill as stocked in. */
export const inStoOrder = ({ merchantCode, billno }: WeShopRecord) =>
  sendChange("同步入库单", "同步入库单成功", () =>
    Requests.inStoOrder({ superMerchantCode: loginInfo().appId, merchantCode, billno }),
  );
