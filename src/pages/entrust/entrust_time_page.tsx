import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { LinearGroup, SwitchLayout } from "#/common/widgets/form_rows";
import { Hint } from "#/common/widgets/hint";
import { LoadedView } from "#/common/widgets/loaded_view";
import { PageFrame } from "#/common/widgets/page_frame";
import { SwipeRow } from "#/common/widgets/swipe_row";
import { showTimePicker } from "#/common/widgets/time_picker";
import type { AutoDistribute } from "#/model/entrust/auto_distribute";
import { page } from "#/router/page";
import type { EntrustTimeParams } from "#/router/routes/entrust";
import css from "./entrust.module.css";
import { EntrustTimePageState, MOST_SLOTS } from "./entrust_time_page_state";

function timeButton(slot: AutoDistribute, key: "startTime" | "endTime", hint: string) {
  const pick = async () => {
    slot[key] = (await showTimePicker()) ?? slot[key];
  };
  return (
    <button type="button" class={slot[key] ? css.time : css.noTime} onClick={pick}>
      {slot[key] || hint}
    </button>
  );
}

/** The times of day during which a store goes unattended by itself. */
export const EntrustTimePage = page<EntrustTimeParams>("EntrustTimePage", (params, self) => {
  const state = new EntrustTimePageState(params);
  void state.slots.load();

  const draw = (slots: AutoDistribute[]) => (
    <>
      {slots.slice(0, MOST_SLOTS).map((slot, i) => (
        <LinearGroup key={i}>
          <SwipeRow key={slots.length} actions={[{ label: "删除", danger: true, onClick: () => state.remove(i) }]}>
            <div class={css.slot}>
              {timeButton(slot, "startTime", "开始时间")}至{timeButton(slot, "endTime", "结束时间")}
            </div>
          </SwipeRow>
        </LinearGroup>
      ))}
      {slots.length > 0 && <Hint text="左滑可删除时间段" />}
      {slots.length < MOST_SLOTS && (
        <div class={css.add}>
          <Button plain look="main" icon="ic_plus" onClick={() => state.add()}>
            新增时间段
          </Button>
        </div>
      )}
    </>
  );
  const bottom = () =>
    state.timed && (
      <BottomBar>
        <Button disabled={!state.slots.value} onClick={async () => (await state.save()) && self.close()}>
          保存
        </Button>
      </BottomBar>
    );

  return () => (
    <PageFrame title="更多设置" v-slots={{ bottom }}>
      <LinearGroup>
        <SwitchLayout
          title="定时托管"
          content="开启后在时间段内自动开启和关闭托管服务"
          value={state.timed}
          onChange={state.toggle}
        />
      </LinearGroup>
      {state.timed && <LoadedView loaded={state.slots} what="时间段" draw={draw} />}
    </PageFrame>
  );
});
