import { membersOf } from "../../data/members";
import { newMemberCode } from "../../data/order_meal";
import type { PanelFeature } from "../feature";

export default {
  codes: {
    会员码: ({ account }) =>
      membersOf(account)
        .slice(0, 5)
        .map((member) => ({ code: newMemberCode(member), note: member.member_name })),
  },
} satisfies PanelFeature;
