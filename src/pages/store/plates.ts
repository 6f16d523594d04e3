/*
 * Reads the store's payment codes and binds or unbinds plates. Every request carries a fresh
 * random number. The two changes share one path that reports the outcome, while the reads give
 * null when there is nothing to show.
 */
import * as Api from "#/api/api";
import * as Requests from "#/api/network/requests/retail_order";
import { createOwnRequest } from "#/api/request_data_factory";
import { isSuccess, ONLY_SUCCESS, okOrToast, refusalOf, successOf } from "#/common/base/base_presenter";
import { untilShort } from "#/common/base/page_readers";
import { loginInfo } from "#/global";
import type { Reply } from "#/model/base_resp";
import { OWN_CODE, PayCodeList } from "#/model/retail_order/paycode_resp";
import { toast } from "#/overlay/toast";
import { getOrderNo22 } from "#/services/common_util";
import { sendOrLookUp } from "#/services/lost_answer";
import { ownOperatorId } from "#/services/store_scope";
import { textAfter } from "#/utils/string_tool";

const PAGE_SIZE = 10;

/** The number of the plate whose code holds this text; "" when it is none of the platform's. Plates differ in what stands before it. */
export const plateNumberOf = (text: string) =>
  [Api.PAY_CODE_HOST, Api.MEMBER_SHOP_HOST].some((host) => host && text.includes(host))
    ? textAfter(text, "pay?code=")
    : "";

/** The store's own code; null, without a message, when the backend gives none. */
export async function getOwnCode() {
  const reply = await Requests.getPayQrcode(createOwnRequest({ random: getOrderNo22() }));
  // A success without a url counts as no code. No toast is shown in either case, so the caller
  // decides what to tell the user.
  if (!isSuccess(reply, ONLY_SUCCESS) || !reply.url) return null;
  return new PayCodeList({ cacheKey: OWN_CODE, cacheUrl: reply.url, merchantName: loginInfo().merchantName });
}

/**
 * Null means a refusal, already shown. A success without a list is an empty page; being shorter
 * than PAGE_SIZE, it also ends the list.
 */
export async function getPlates(currentPage: number) {
  const fields = { random: getOrderNo22(), currentPage, pageSize: PAGE_SIZE, type: "1", operatorId: ownOperatorId() };
  const reply = await Requests.payCodeList(createOwnRequest(fields));
  const rows = reply.payCodeList ?? [];
  return okOrToast(reply, ONLY_SUCCESS) ? untilShort(rows, PAGE_SIZE) : null;
}

/**
 * The request is passed as a function, so change decides when it is sent.
 */
export const bindPlate = (payCode: string) =>
  change("绑定", () => Requests.bindPayCode(createOwnRequest({ random: getOrderNo22(), payCode })));

export const unbindPlate = (payCode: string | null) =>
  change("解绑", () =>
    Requests.unBindPayCode(createOwnRequest({ random: getOrderNo22(), payCode, operatorId: ownOperatorId() })),
  );

/** Sends a change, and tells the user its outcome. */
async function change(what: string, request: () => Promise<Reply>) {
  // Gives a state and not a boolean, since a request may also end without an answer.
  const { state } = await sendOrLookUp({
    what,
    advice: "请在门店收款码列表中核对。",
    // True or false means the backend has answered, and the toast has told the user. A request
    // that throws skips the toast and leaves the outcome to sendOrLookUp.
    send: async () => {
      const reply = await request();
      const isDone = isSuccess(reply, ONLY_SUCCESS);
      toast(isDone ? successOf(reply, `${what}成功`) : refusalOf(reply), { centered: true });
      return isDone;
    },
  });
  return state;
}
