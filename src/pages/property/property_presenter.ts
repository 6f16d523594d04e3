import * as Requests from "#/api/network/requests/property";
import { createRequest } from "#/api/request_data_factory";
import { ANY_SUCCESS, isSuccess, okOrNotMoved, okOrToast, successOf } from "#/common/base/base_presenter";
import { untilEmpty } from "#/common/base/page_readers";
import type { MerchantList } from "#/model/merchant_list_resp";
import { AuthenticationInfo } from "#/model/property/authentication_info";
import { tellOutcome } from "#/overlay/toast";
import { getDoubleByValueStr } from "#/utils/num_util";

/** None: the signed-in merchant. */
export type Store = MerchantList | null | undefined;

export async function getProperty(store: Store) {
  const reply = await Requests.getProperty(createRequest(store));
  return okOrToast(reply, ANY_SUCCESS) ? (reply.list ?? []) : null;
}

/** A store that has never submitted an account is refused, which is no fault: it begins with a blank record. */
export async function settleAccreditation(store: Store) {
  const reply = await Requests.settleAccreditation(createRequest(store));
  return (isSuccess(reply, ANY_SUCCESS) && reply.result) || new AuthenticationInfo();
}

export async function settleAccreditationSave(store: Store, info: AuthenticationInfo) {
  const { name, contactPhone, idCard, bankOpenName, bankProvince, bankName, bankCode, bankBranchName, bankCard } = info;
  const person = { name, type: "0", contactPhone, idCard };
  const account = { bankOpenName, bankProvince, bankName, bankCode, bankBranchName, bankCard };
  return okOrToast(
    await Requests.settleAccreditationSave(createRequest(store, { ...person, ...account })),
    ANY_SUCCESS,
  );
}

export async function withdrawal(store: Store, withdrawAmount: string, withdrawPassword: string) {
  const reply = await Requests.withdrawal(
    createRequest(store, { withdrawAmount, withdrawPassword, withdrawType: "0" }),
  );
  const amount = getDoubleByValueStr(withdrawAmount);
  const isDone = okOrNotMoved(reply, ANY_SUCCESS, amount);
  if (isDone) tellOutcome("done", successOf(reply, "提现申请已提交"), amount);
  return isDone;
}

export async function getWithdrawalRecord(store: Store, pageNumber: number) {
  const reply = await Requests.withdrawalList(createRequest(store, { pageNumber, withdrawType: "0", pageSize: "200" }));
  return okOrToast(reply, ANY_SUCCESS) ? untilEmpty(reply.list) : null;
}

export async function settlementRecordPage(store: Store, pageNumber: number) {
  const reply = await Requests.settlementRecordPage(createRequest(store, { pageNumber, pageSize: "20" }));
  return okOrToast(reply, ANY_SUCCESS) ? untilEmpty(reply.bills) : null;
}
