import { ref } from "vue";
import { keepsFresh } from "#/common/keeps_fresh";
import { Loaded } from "#/common/loaded";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { Card } from "#/common/widgets/card";
import { LoadedView } from "#/common/widgets/loaded_view";
import { Nothing } from "#/common/widgets/nothing";
import { PageFrame } from "#/common/widgets/page_frame";
import { TabBar } from "#/common/widgets/tab_bar";
import { CROWD_TYPE } from "#/model/member/member_crowd_resp";
import css from "#/pages/member/member.module.css";
import * as MemberPresenter from "#/pages/member/member_presenter";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import type { MemberParams } from "#/router/routes/member";

const TITLES = ["特征标签", "营销标签"];
const TYPES = [CROWD_TYPE.feature, CROWD_TYPE.marketing];

/** The labels that a member has. */
export const MemberLabelPage = page<MemberParams>("MemberLabelPage", ({ member }) => {
  const tab = ref(0);
  const labels = new Loaded(() => MemberPresenter.queryMemberCrowd(member.memberId));
  void labels.load();
  keepsFresh(labels);

  const shown = () => labels.value?.filter(({ crowdType }) => crowdType === TYPES[tab.value]) ?? [];
  const canChoose = () => TYPES[tab.value] === CROWD_TYPE.feature;
  const showTab = (index: number) => {
    tab.value = index;
  };
  const choose = () => Application.push(Routes.memberChooseLabel, { member });
  const chooseButton = () => <Button onClick={choose}>选择标签</Button>;

  const draw = () =>
    shown().length === 0 ? (
      <Nothing text="暂无已选标签">{canChoose() && chooseButton()}</Nothing>
    ) : (
      <Card class={css.spaced}>
        <ul class={css.chips}>
          {shown().map(({ crowdId, crowdName }) => (
            <li key={String(crowdId)} class={css.chip}>
              {crowdName}
            </li>
          ))}
        </ul>
      </Card>
    );
  const bottom = () => canChoose() && shown().length > 0 && <BottomBar>{chooseButton()}</BottomBar>;
  return () => (
    <PageFrame title="已选标签" v-slots={{ bottom }}>
      <TabBar titles={TITLES} current={tab.value} onChange={showTab} />
      <LoadedView loaded={labels} what="标签" draw={draw} />
    </PageFrame>
  );
});
