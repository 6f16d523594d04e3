/*
 * Lets the user edit a member's name, sex, level, birthday and remark. Setup creates a
 * MemberEditPageState and starts loading, and LoadedView draws the rows once the form has arrived.
 * The inputs write straight into that form, while level and birthday are changed through the
 * state's pickers. Saving is left to the state, and the page closes with true when it succeeds.
 */
import { bind } from "#/common/form";
import { Button } from "#/common/widgets/button";
import { LinearGroup, LinearLayout, RemarkColumn } from "#/common/widgets/form_rows";
import { LoadedView } from "#/common/widgets/loaded_view";
import { PageFrame } from "#/common/widgets/page_frame";
import { page } from "#/router/page";
import type { MemberParams } from "#/router/routes/member";
import { formatDateStr } from "#/utils/date_util";
import css from "./member.module.css";
import { MemberEditPageState, type MemberForm, SEXES } from "./member_edit_page_state";
import { RadioControl } from "./radio_control";

export const MemberEditPage = page<MemberParams, true>("MemberEditPage", ({ member }, self) => {
  const state = new MemberEditPageState(member);
  void state.load();

  const save = async () => {
    // A save that was declined, stopped or refused returns no success, so the page stays open with
    // what was typed.
    if (await state.save()) self.close(true);
  };
  // Without a loaded form there is nothing to save, so the button stays disabled until then.
  const actions = () => (
    <Button plain look="main" disabled={!state.form.value} onClick={save}>
      保存
    </Button>
  );
  // Phone number and store are shown as placeholders from the member, as they are not part of the
  // form. A birthday that cannot be formatted is shown as it is stored.
  const rows = (form: MemberForm) => (
    <>
      <h2 class={css.section}>基本信息</h2>
      <LinearGroup>
        <LinearLayout label="手机号" placeholder={state.member.mobile ?? ""} />
        <LinearLayout label="姓名" placeholder="请输入会员姓名" {...bind(form, "name")} />
        <LinearLayout label="性别">
          <RadioControl options={SEXES} {...bind(form, "sex")} />
        </LinearLayout>
        <LinearLayout label="等级" value={form.level.levelName} arrow onClick={() => state.chooseLevel(form)} />
        <LinearLayout label="归属门店" placeholder={state.member.merchantName ?? ""} />
      </LinearGroup>
      <h2 class={css.section}>完善会员信息</h2>
      <LinearGroup>
        <LinearLayout
          label="生日"
          value={formatDateStr(form.birthday, "yyyy-MM-dd") || form.birthday}
          arrow
          onClick={() => state.chooseBirthday(form)}
        />
        <LinearLayout label="备注" noDivider />
        <RemarkColumn placeholder="请输入备注内容" maxlength={99} {...bind(form, "remark")} />
      </LinearGroup>
    </>
  );
  return () => (
    <PageFrame title="编辑会员" v-slots={{ actions }}>
      <LoadedView loaded={state.form} what="会员" draw={rows} />
    </PageFrame>
  );
});
