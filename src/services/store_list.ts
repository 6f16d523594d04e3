import * as Requests from "#/api/network/requests/store";
import { ANY_SUCCESS, okOrToast } from "#/common/base/base_presenter";
import { Global, loginInfo } from "#/global";
import { MerchantList } from "#/model/merchant_list_resp";
import { toast } from "#/overlay/toast";
import * as ListTool from "#/utils/list_tool";

/** Loads the head office's stores for the store pickers, with the head office itself first. After a refusal the old list stays. */
export async function getMerchant() {
  const login = loginInfo();
  const reply = await Requests.queryMerchantList();
  if (Global.loginResp !== login) return; // the session has ended meanwhile
  if (!okOrToast(reply, ANY_SUCCESS)) return;
  if (!ListTool.isNotEmpty(reply.merchantList)) {
    Global.merchantList ??= [];
    if (reply.msg) toast(reply.msg);
    return;
  }
  const { merchantCode, merchantName } = login;
  Global.merchantList = [new MerchantList({ merchantCode, merchantName }), ...reply.merchantList];
}
