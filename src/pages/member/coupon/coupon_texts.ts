import type { CardTemplate, Items } from "#/model/member/coupon_resp";
import { formatDateStr } from "#/utils/date_util";
import { amountText } from "#/utils/money";

export const COUPON_TYPE = { exchange: 2, specialPrice: 8 };
const VALID_UNTIL = { endTime: 1, endDate: 2 };

const real = (value: number | null) => amountText(value, { format: "real" });

/** What a coupon is worth: a figure with its unit, a word, or nothing. */
export function getDiscountStr(template: CardTemplate | null): [amount: string, unit: string] {
  if (!template) return ["", ""];
  const { discount, type, specialPrice, reduceCost } = template;
  if (discount !== null) return discount > 0 ? [real(discount), "折"] : ["", ""];
  if (type === COUPON_TYPE.exchange) return ["兑换券", ""];
  return [real(type === COUPON_TYPE.specialPrice ? specialPrice : reduceCost), "元"];
}

export function getLimitStr(template: CardTemplate | null) {
  const leastCost = template?.leastCost ?? 0;
  return leastCost > 0 ? `满${real(leastCost)}元可用` : "优惠券";
}

export function getExpirationDate({ cardTemplate: template, endDate }: Items) {
  if (!template || template.dateType === VALID_UNTIL.endDate) return formatDateStr(endDate, "yyyy-MM-dd");
  return template.dateType === VALID_UNTIL.endTime ? formatDateStr(template.endTime, "yyyy-MM-dd") : "永久有效";
}
