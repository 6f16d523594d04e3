import { Card } from "#/common/widgets/card";
import { LoadedView } from "#/common/widgets/loaded_view";
import { Nothing } from "#/common/widgets/nothing";
import { PageFrame } from "#/common/widgets/page_frame";
import type { MemberCrowd } from "#/model/member/member_crowd_resp";
import css from "#/pages/member/member.module.css";
import { page } from "#/router/page";
import type { MemberParams } from "#/router/routes/member";
import { MemberChooseLabelPageState } from "./member_choose_label_page_state";

/** Every label of the merchant. A tap gives it to the member or takes it away, at once. */
export const MemberChooseLabelPage = page<MemberParams>("MemberChooseLabelPage", ({ member }) => {
  const state = new MemberChooseLabelPageState(member.memberId);
  void state.crowds.load();

  const chip = (crowd: MemberCrowd) => (
    <button
      key={String(crowd.crowdId)}
      type="button"
      class={css.chip}
      aria-pressed={crowd.selected}
      onClick={() => state.toggle(crowd)}
    >
      {crowd.crowdName}
    </button>
  );
  const draw = (crowds: MemberCrowd[]) =>
    crowds.length === 0 ? (
      <Nothing text="暂无可选标签" />
    ) : (
      <Card class={css.spaced}>
        <div class={css.chips}>{crowds.map(chip)}</div>
      </Card>
    );
  return () => (
    <PageFrame title="选择特征标签">
      <LoadedView loaded={state.crowds} what="标签" draw={draw} />
    </PageFrame>
  );
});
