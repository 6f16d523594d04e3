import { cateringInfo } from "#/global";
import type { Id } from "#/model/record";
import { textAfter } from "#/utils/string_tool";
import * as Api from "./api";

/** The web page of a merchant's member card, which members open by scanning it. */
export const createMemberUrl = (merchantId: number | string) =>
  new URL(`${Api.MEMBER_CARD_URL}/m/${merchantId}/memberCard.htm`, location.href).href;

const guestPages = () => new URL(Api.CY_BASE_QR_URL, location.href).href.replace(/\/+$/, "");

/** The web page on which guests order at a table. */
export const createTableUrl = (merchantCode: string | null, tableId: Id) =>
  `${guestPages()}/m/${cateringInfo().clientId}/store?m=${merchantCode ?? ""}&t=${tableId ?? ""}`;

/** The value in the text of a printed table code, which may have another address before ours; "" when the text is anything else. */
export const getCode = (text: string) => textAfter(textAfter(text, guestPages()), "/code/");
