import { Card } from "#/common/widgets/card";
import { PageFrame } from "#/common/widgets/page_frame";
import { page } from "#/router/page";
import type { MemberParams } from "#/router/routes/member";
import css from "./member.module.css";
import { balanceText, Figures, Person } from "./member_parts";
import { name } from "./member_state";

/** A member with the figures that the list already carries. No screen links to it. */
export const MemberDetailPage = page<MemberParams>("MemberDetailPage", ({ member }) => () => (
  <PageFrame title="会员管理">
    <Card class={css.spaced}>
      <Person picture={member.headImgUrl} size={64}>
        <h2 class={css.name}>{name(member.nickName, member.memberName)}</h2>
        <p class={css.quiet}>{member.createDate?.slice(0, 10)} 注册会员</p>
      </Person>
    </Card>
    <Card>
      <Figures
        columns={3}
        figures={[
          { caption: "总余额", value: balanceText(member.totalBalance, "¥ ") },
          { caption: "实充余额", value: balanceText(member.caBalance, "¥ ") },
          { caption: "赠送余额", value: balanceText(member.giftBalance, "¥ ") },
          { caption: "积分", value: member.point },
          { caption: "经验值", value: member.exp },
          { caption: "优惠券", value: member.couponCount },
        ]}
      />
    </Card>
  </PageFrame>
));
