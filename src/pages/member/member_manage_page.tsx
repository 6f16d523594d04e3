/*
 * Shows the catering members of the signed-in merchant as a paged list of cards. PagedList fetches
 * the pages through OrderMealPresenter, and ListView draws each row together with the header above
 * them.
 */
import { PagedList } from "#/common/paged_list";
import { Card } from "#/common/widgets/card";
import { ListView } from "#/common/widgets/list_view";
import { Money } from "#/common/widgets/money";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import textCss from "#/common/widgets/text.module.css";
import { loginInfo } from "#/global";
import type { CateringMember } from "#/model/order_meal/catering_member_list";
import { page } from "#/router/page";
import * as OrderMealPresenter from "#/services/order_meal/order_meal_presenter";
import { isEmpty } from "#/utils/string_tool";
import shared from "./member.module.css";
import css from "./member_manage_page.module.css";
import { Person } from "./member_parts";

/** The summary has no figures behind it yet. */
const PLACEHOLDER = "dfsdfs";

const half = () => (
  <Person picture={null} size={40}>
    <p class={shared.name}>{PLACEHOLDER}</p>
    <p class={textCss.quiet}>{PLACEHOLDER}</p>
  </Person>
);

/**
 * The name is left out if empty, so no blank heading is drawn. The balance object may be missing,
 * hence the optional access, and missing points read as 0.
 */
const row = (member: CateringMember) => (
  <Card key={String(member.memberId)}>
    <Person picture={member.headImgUrl} size={40}>
      {!isEmpty(member.memberName) && <h2 class={shared.name}>{member.memberName}</h2>}
      <p class={textCss.quiet}>{member.mobile}</p>
      <p class={[textCss.quiet, css.line]}>
        <Money class={shared.accent} value={member.memberBalance?.totalBalance} format="plain" />
        <span>{member.point ?? 0}积分</span>
        <span class={css.store}>{member.merchantName}</span>
      </p>
    </Person>
  </Card>
);

/** The members as the catering backend lists them. No screen links to it. */
export const MemberManagePage = page("MemberManagePage", () => {
  // Read once when the page is set up; each later page of the list is requested with this same
  // code.
  const { merchantCode } = loginInfo();
  // The first function fetches the page at the given position, and the second names the id by
  // which the list tells members apart.
  const members = new PagedList<CateringMember>(
    (at) => OrderMealPresenter.requestCateringMemberList(merchantCode, "", at),
    (member) => member.memberId,
  );
  // Drawn only once there are rows, so an empty list shows its message without a summary above it.
  const header = () =>
    members.rows.length > 0 && (
      <Card class={shared.spaced}>
        <div class={css.summary}>
          {half()}
          {half()}
        </div>
      </Card>
    );
  const actions = () => <Picture name="ic_search" size={20} class={css.search} />;
  return () => (
    <PageFrame title="会员管理" backText="首页" v-slots={{ actions }}>
      <ListView list={members} row={row} empty="没有找到会员" v-slots={{ header }} />
    </PageFrame>
  );
});
