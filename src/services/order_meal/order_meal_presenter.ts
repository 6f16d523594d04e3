import * as Requests from "../../api/network/requests/order_meal";
import { accepted } from "../../common/base/base_presenter";
import type { CateringMember } from "../../model/order_menu/catering_member_list";
import { writeJson } from "../../utils/json";

/** A page of a store's members, by mobile number, and whether another follows; null after a refusal. */
export async function requestCateringMemberList(merchantCode: string | null, mobile: string, page: number) {
  const body = { merchant_code: merchantCode, mobile, key_word: null, page, limit: 10 };
  const reply = await Requests.requestCateringMemberList(writeJson(body), { requestLoading: page === 1 });
  if (!accepted(reply)) return null;
  const rows: CateringMember[] = reply.data?.list ?? [];
  return { rows, more: page < (reply.data?.totalPage ?? 0) };
}
