import * as Requests from "#/api/network/requests/store";
import { ofHeadOffice } from "#/api/request_data_factory";
import { ANY_SUCCESS, okOrToast } from "#/common/base/base_presenter";
import { whileHere } from "#/router/application";
import { choose } from "./order_filter_util";

/** Lets the user pick the store that introduced a franchisee. Without a `current` code, the first is preselected. */
export async function selectIntroduce(current: string | null | undefined) {
  const group = { ...ofHeadOffice(), merchantTypeInfo: "SHOP_INFO" };
  const reply = await whileHere(Requests.queryMerchantGroup(group));
  if (!okOrToast(reply, ANY_SUCCESS)) return undefined;
  return choose(
    "选择介绍人",
    (reply.result?.merchantInfoList ?? []).map((obj) => ({ title: obj.merchantName ?? "", obj })),
    ({ merchantCode }) => !current || merchantCode === current,
  );
}
