import { membersOf } from "../../data/members";
import { newMemberCode } from "../../data/order_meal";
import type { PanelFeature } from "../feature";

export default {
  codes: {
    会员码: ({ account }) =>
      membersOf(account).map((member) => ({
        code: newMemberCode(member),
        note: member.member_name || member.nick_name || member.mobile,
      })),
  },
} satisfies PanelFeature;
