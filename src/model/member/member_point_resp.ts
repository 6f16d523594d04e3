import { codelessReply } from "#/model/base_resp";
import { int, list, part, record, text } from "#/model/record";

/** One change of a member's points. */
export class Points extends record({
  /** 0: added. Anything else: taken away. */
  recordType: int,
  /** The reason. */
  increaseType: int,
  /** How many, without a sign. */
  point: int,
  recordDate: text,
  shopName: text,
  operatorName: text,
}) {}

export class MemberPointResp extends codelessReply({
  totalPage: int,
  totalCount: int,
  points: list(part(() => Points)),
}) {}

const REASONS: Record<number, string> = {
  0: "充值送",
  1: "消费送",
  3: "开卡",
  4: "关注",
  6: "消费退款",
  7: "人工修改",
  8: "积分兑换",
  9: "退卡",
  10: "会员群发",
  11: "推荐有礼",
  12: "直接赠送",
  13: "营销礼包",
  16: "生日关怀",
  17: "升级有礼",
  18: "积分过期",
  19: "定时营销",
  20: "签到奖励",
  21: "抽奖兑换",
};

export const reasonOf = ({ increaseType }: Points) => REASONS[increaseType ?? -1] ?? "";
export const isAdded = ({ recordType }: Points) => recordType === 0;
export const signedChangeOf = (change: Points) => `${isAdded(change) ? "+" : "-"}${change.point ?? 0}`;
