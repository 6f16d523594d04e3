import * as Api from "./api";

/** The web page of a merchant's member card, which members open by scanning it. */
export const createMemberUrl = (merchantId: number | string) =>
  new URL(`${Api.MEMBER_CARD_URL}/m/${merchantId}/memberCard.htm`, location.href).href;
