import { Card } from "#/common/widgets/card";
import { FigureGrid } from "#/common/widgets/figure_grid";
import { PageFrame } from "#/common/widgets/page_frame";
import textCss from "#/common/widgets/text.module.css";
import { page } from "#/router/page";
import type { MemberParams } from "#/router/routes/member";
import css from "./member.module.css";
import { balanceText, Person } from "./member_parts";
import { name } from "./member_state";

/** A member with the figures that the list already carries. No screen links to it. */
export const MemberDetailPage = page<MemberParams>("MemberDetailPage", ({ member }) => () => (
  <PageFrame title="会员管理">
    <Card class={css.spaced}>
      <Person picture={member.headImgUrl} size={64}>
        <h2 class={css.name}>{name(member.nickName, member.memberName)}</h2>
        <p class={textCss.quiet}>{member.createDate?.slice(0, 10)} 注册会员</p>
      </Person>
    </Card>
    <Card>
      <FigureGrid
        columns={3}
        figures={[
          { label: "总余额", value: balanceText(member.totalBalance, "¥ ") },
          { label: "实充余额", value: balanceText(member.caBalance, "¥ ") },
          { label: "赠送余额", value: balanceText(member.giftBalance, "¥ ") },
          { label: "积分", value: member.point ?? 0 },
          { label: "经验值", value: member.exp ?? 0 },
          { label: "优惠券", value: member.couponCount ?? 0 },
        ]}
      />
    </Card>
  </PageFrame>
));
