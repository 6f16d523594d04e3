/*
 * Lists the members of one store or of all, with a search by phone number. The shared recordList
 * does the paging, searching and drawing, and this page supplies the request, the key and the
 * content of a row. A tap opens the member's detail page, and the list is set to reload whenever
 * that page is left.
 */
import { Picture } from "#/common/widgets/picture";
import textCss from "#/common/widgets/text.module.css";
import type { Member } from "#/model/member/member_resp";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import { storeOrAll } from "#/services/store_scope";
import { recordList } from "#/widgets/record_list/record_list";
import css from "./member.module.css";
import { balanceText, Person } from "./member_parts";
import * as MemberPresenter from "./member_presenter";
import { name } from "./member_state";

/** A member without a name has no heading. */
const heading = (text: string) => text !== "" && <h2 class={css.name}>{text}</h2>;
/**
 * A function and not an element, because it is passed to Person as its end slot.
 */
const arrow = () => <Picture name="ic_mini_arrow_right" size={16} class={textCss.quiet} />;

export const MemberListPage = page("MemberListPage", () =>
  recordList<Member>({
    title: "会员列表",
    bar: "storeOrAll",
    search: { hint: "请输入会员手机号", numeric: true },
    load: ({ store, text }, at) => MemberPresenter.queryMemberList(storeOrAll(store), text, at),
    keyOf: (member) => member.memberId,
    // Missing points read as 0. The name comes from nickname and member name together, and the
    // heading is left out if both are empty.
    content: (member) => (
      <Person picture={member.headImgUrl} v-slots={{ end: arrow }}>
        {heading(name(member.nickName, member.memberName))}
        <p
          class={[textCss.quiet, css.facts]}
        >{`余额 ${balanceText(member.totalBalance, "¥")}    积分 ${member.point ?? 0}`}</p>
      </Person>
    ),
    open: (member) => Application.pushForResult(Routes.memberNewDetail, { member }),
    reloadsAlways: true,
    empty: "没有找到会员",
  }),
);
