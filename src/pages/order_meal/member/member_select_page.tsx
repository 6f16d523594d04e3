/*
 * Lists a store's members and closes with the one that is tapped. A search, typed or scanned,
 * copies the field's text to `searched` and loads the list anew. The list asks for its pages with
 * `searched`, never with the field itself. The member passed in by the caller is only marked as
 * selected.
 */
import { defineComponent, ref } from "vue";
import { bind } from "#/common/form";
import { useHardwareScanner } from "#/common/hardware_scanner";
import { PagedList } from "#/common/paged_list";
import { ListView } from "#/common/widgets/list_view";
import { NetImage } from "#/common/widgets/net_image";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import { SearchField } from "#/common/widgets/search_field";
import { loginInfo } from "#/global";
import type { CateringMember } from "#/model/order_meal/catering_member_list";
import type { Id } from "#/model/record";
import { page } from "#/router/page";
import * as OrderMealPresenter from "#/services/order_meal/order_meal_presenter";
import * as StringTool from "#/utils/string_tool";
import css from "./member_select_page.module.css";

const Row = defineComponent(
  (props: { member: CateringMember; selected?: boolean; onSelect: (member: CateringMember) => void }) => () => {
    // The props are read inside the render function, so the row is redrawn when they change; read
    // in the setup function, they would keep their first values.
    const { member, selected, onSelect } = props;
    return (
      <button type="button" class={css.row} aria-pressed={selected} onClick={() => onSelect(member)}>
        <NetImage src={member.headImgUrl} size={40} fallback="ic_user_icon" style={{ borderRadius: "50%" }} />
        <span class={css.text}>
          <span class={css.name}>{member.memberName}</span>
          <span class={css.mobile}>{member.mobile}</span>
        </span>
        {selected && <Picture name="icon_selected" size={24} class={css.mark} />}
      </button>
    );
  },
);

/** The store's members, found by mobile number. */
export const MemberSelectPage = page<{ merchantCode?: string | null; memberId?: Id }, CateringMember>(
  "MemberSelectPage",
  ({ merchantCode, memberId = null }, self) => {
    // An empty merchant code counts as missing too, which `??` alone would not cover.
    const store = StringTool.isEmpty(merchantCode) ? loginInfo().merchantCode : merchantCode;
    const mobile = ref("");
    // The text of the last search, apart from what is being typed. If page 1 was loaded for "138"
    // and the user types on, page 2 must still be asked for "138", or the list would mix two
    // searches.
    let searched = "";
    const members = new PagedList<CateringMember>(
      (at) => OrderMealPresenter.requestCateringMemberList(store, searched, at),
      (member) => member.memberId,
    );
    const search = () => {
      // Must come before `load`, whose request reads `searched`.
      searched = mobile.value;
      return members.load();
    };
    // A scanned code replaces the typed text and is searched for at once.
    useHardwareScanner(self, (code) => {
      mobile.value = code;
      return search();
    });
    const select = (member: CateringMember) => self.close(member);
    const row = (member: CateringMember) => (
      <Row
        key={String(member.memberId)}
        member={member}
        selected={memberId !== null && member.memberId === memberId}
        onSelect={select}
      />
    );
    return () => (
      <PageFrame title="选择会员">
        <div class={css.page}>
          <div class={css.search}>
            <SearchField
              {...bind(mobile, "value")}
              placeholder="搜索会员手机号"
              inputmode="numeric"
              focused
              onSearch={search}
            />
          </div>
          <div class={css.members}>
            <ListView list={members} row={row} empty="没有找到会员" />
          </div>
        </div>
      </PageFrame>
    );
  },
);
