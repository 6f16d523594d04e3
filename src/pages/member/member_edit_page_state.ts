import { submitter } from "#/common/form";
import { Loaded } from "#/common/loaded";
import { confirm } from "#/common/widgets/comm_dialog";
import { showListPicker } from "#/common/widgets/list_picker";
import type { Member } from "#/model/member/member_resp";
import { isSaved } from "#/services/lost_answer";
import { requestPermissionsWithPermissionType } from "#/services/permission/permission_manager";
import { formatDate, localDate } from "#/utils/date_util";
import { withOwnChanges } from "#/utils/own_changes";
import { isEmpty } from "#/utils/string_tool";
import { showDatePickerBottomSheet } from "#/widgets/filter/order_filter_util";
import * as MemberPresenter from "./member_presenter";
import { MemberState } from "./member_state";

/** The backend's code for each is its index plus 1. */
export const SEXES = ["男", "女"];
const FIRST_BIRTH_YEAR = 1900;

const textOf = (stored: string | null) => (isEmpty(stored) ? "" : stored);

const formOf = (member: Member) => ({
  name: textOf(member.memberName),
  sex: SEXES[(member.sex ?? 0) - 1] ?? "",
  level: { levelId: member.levelId, levelName: member.levelName },
  birthday: textOf(member.birthday),
  remark: textOf(member.remark),
});
export type MemberForm = ReturnType<typeof formOf>;

export class MemberEditPageState extends MemberState {
  /** Built from a fresh read of the member: the one passed to the page may be outdated, and has no remark. */
  readonly form = new Loaded(async () => {
    const member = await this.reload();
    this.opened = member && formOf(member);
    return member && formOf(member);
  });
  /** The form before any change. */
  private opened: MemberForm | null = null;
  private readonly levels = new Loaded(MemberPresenter.queryLevelList);

  load() {
    return Promise.all([this.form.load(), this.levels.load()]);
  }

  async chooseLevel(form: MemberForm) {
    if (!(await requestPermissionsWithPermissionType("levelConfig"))) return;
    const levels = this.levels.value ?? (await this.levels.load());
    if (!levels?.length) return;
    const stored = levels.map(({ levelName }) => levelName).lastIndexOf(this.member.levelName);
    const items = levels.map((obj) => ({ title: obj.levelName ?? "", obj }));
    const chosen = await showListPicker(items, Math.max(0, stored), "选择等级");
    if (chosen) form.level = chosen.obj;
  }

  async chooseBirthday(form: MemberForm) {
    const date = localDate(form.birthday);
    const chosen = await showDatePickerBottomSheet({ mode: "date", firstYear: FIRST_BIRTH_YEAR, date });
    if (chosen) form.birthday = formatDate(chosen, "yyyy-MM-dd");
  }

  /** A signed form cannot carry an empty text, so the backend would keep the old one and report success. */
  private wasEmptied(key: "name" | "remark") {
    return formOf(this.member)[key].trim() !== "" && this.form.value?.[key].trim() === "";
  }

  readonly save = submitter(
    () => [this.wasEmptied("name") && "请输入会员姓名", this.wasEmptied("remark") && "请输入备注内容"],
    async () => {
      const { opened } = this;
      const mine = this.form.value;
      if (!opened || !mine || !(await confirm("确定保存对会员的修改？"))) return false;
      // What was not changed here stays as it is by now: another till may have given the member a new level.
      const latest = await this.reload();
      if (!latest) return false;
      const form = withOwnChanges(opened, mine, formOf(latest));
      const changes = {
        name: form.name,
        sex: form.sex && SEXES.indexOf(form.sex) + 1,
        memberLevelId: form.level.levelId,
        birthday: form.birthday,
        remark: form.remark === this.member.remark ? null : form.remark,
      };
      return isSaved(() => MemberPresenter.modifyMember(this.member.memberId, changes));
    },
  );
}
