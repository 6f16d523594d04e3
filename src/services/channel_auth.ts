import * as Requests from "#/api/network/requests/workbench";
import { ONLY_200, okOrToast } from "#/common/base/base_presenter";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";

/** Opens the sales channel's web page on which a store authorises it. Without a `merchantCode`, that page asks for the store. */
export async function openChannelAuth(channelType: number | string, merchantCode: string | null | undefined) {
  const body = { channel_type: channelType, merchant_code: merchantCode };
  const reply = await Application.whileHere(Requests.requestStoreAuthUrl(body));
  if (!okOrToast(reply, ONLY_200, { centered: true })) return;
  await Application.push(Routes.storeAuthWebPage, { url: reply.data?.url ?? "", title: "" });
}
