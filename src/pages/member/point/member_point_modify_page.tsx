import { bind } from "#/common/form";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { Card } from "#/common/widgets/card";
import { LinearGroup, LinearLayout } from "#/common/widgets/form_rows";
import { NumberField } from "#/common/widgets/number_field";
import { PageFrame } from "#/common/widgets/page_frame";
import css from "#/pages/member/member.module.css";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import type { MemberParams } from "#/router/routes/member";
import { MemberPointModifyPageState } from "./member_point_modify_page_state";

/** Gives points to a member, or takes them away. */
export const MemberPointModifyPage = page<MemberParams>("MemberPointModifyPage", ({ member }) => {
  const state = new MemberPointModifyPageState(member);
  void state.reload();

  const actions = () => (
    <Button plain look="main" onClick={() => Application.push(Routes.memberPointRecord, { member: state.member })}>
      积分明细
    </Button>
  );
  const bottom = () => (
    <BottomBar>
      <Button onClick={state.send}>确认</Button>
    </BottomBar>
  );
  return () => (
    <PageFrame title="积分" v-slots={{ actions, bottom }}>
      <Card class={css.spaced}>
        <p class={css.who}>会员名称：{state.name}</p>
        <p class={css.who}>
          当前积分：<span class={css.accent}>{state.points}</span>
        </p>
      </Card>
      <h2 class={css.section}>调整积分</h2>
      <LinearGroup>
        <LinearLayout label="数量">
          <NumberField signed placeholder="请输入积分，可以为负数" {...bind(state, "modPoint")} />
        </LinearLayout>
        <LinearLayout label="备注" placeholder="备注原因" {...bind(state, "remark")} />
      </LinearGroup>
    </PageFrame>
  );
});
