import { ref } from "vue";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { LinearGroup, LinearLayout } from "#/common/widgets/form_rows";
import { PageFrame } from "#/common/widgets/page_frame";
import { PickerWheels } from "#/common/widgets/picker_wheels";
import { SheetFrame, showSheet } from "#/common/widgets/sheet";
import { toast } from "#/overlay/toast";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import { signOut } from "#/services/sign_in";
import { getNowDateStr } from "#/utils/date_util";
import { guarded } from "#/utils/guarded";
import { MomentSelect } from "./moment_select";
import { requestShiftsSave } from "./shifts_presenter";

/** Ends the shift, and with it the session. */
export const ShiftsManagerPage = page<{ startTime: string }>("ShiftsManagerPage", (params) => {
  const startTime = ref(params.startTime ?? "");
  const endTime = getNowDateStr();

  const showTimeDialog = () =>
    showSheet(() => {
      const select = new MomentSelect();
      const take = () => {
        startTime.value = select.text;
      };
      return () => (
        <SheetFrame title="开始时间">
          <PickerWheels select={select} onChange={take} />
        </SheetFrame>
      );
    });

  const handOver = guarded(async () => {
    if (!(await requestShiftsSave(startTime.value))) return;
    toast("交班成功", { centered: true });
    await Application.push(Routes.cateringLogin, {}, { clearStack: true });
    signOut();
  });

  const bottom = () => (
    <BottomBar>
      <Button onClick={handOver}>交班退出</Button>
    </BottomBar>
  );

  return () => (
    <PageFrame title="交班" v-slots={{ bottom }}>
      <LinearGroup>
        <LinearLayout label="开始时间" value={startTime.value} placeholder="请选择" arrow onClick={showTimeDialog} />
        <LinearLayout label="结束时间" value={endTime} />
      </LinearGroup>
    </PageFrame>
  );
});
