import { reactive, ref } from "vue";
import { bind, passes } from "#/common/form";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { LinearGroup, LinearLayout } from "#/common/widgets/form_rows";
import { Hint } from "#/common/widgets/hint";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import type { TableOpenTimeList } from "#/model/shop/management/shop_management_setting_bean";
import css from "#/pages/shop/shop.module.css";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import type { HoursParams } from "#/router/routes/shop";
import { TimeRow, WeekdayChips } from "#/widgets/hours/hours";
import { WEEKDAYS } from "#/widgets/hours/weekdays";
import { isAllDay, obtainAllDayData, ruleOf } from "./hours";

const saveBar = (save: () => unknown) => () => (
  <BottomBar>
    <Button onClick={save}>保存</Button>
  </BottomBar>
);

/** All day, or set hours. It closes with the one rule that replaces whatever the mode had. */
export const ShopManagementTimePage = page<HoursParams, TableOpenTimeList[]>(
  "ShopManagementTimePage",
  ({ data = [] }, self) => {
    const allDay = ref(isAllDay(data[0]));
    const chooseAllDay = () => {
      allDay.value = true;
    };
    const chooseHours = async () => {
      allDay.value = false;
      const rule = await Application.pushForResult(Routes.shopManagementTimeSelectPage, { data });
      if (rule) self.close([rule]);
    };
    const bottom = saveBar(() => passes([!allDay.value && "请选择时间"]) && self.close([obtainAllDayData()]));

    const option = (label: string, explanation: string, isChosen: boolean, onClick: () => unknown) => (
      <LinearLayout {...{ label, explanation, onClick }} aria-pressed={isChosen}>
        {isChosen && <Picture name="ic_check" size={20} class={css.check} />}
      </LinearLayout>
    );
    return () => (
      <PageFrame title="营业时间" v-slots={{ bottom }}>
        <div class={css.form}>
          <LinearGroup>
            {option("全天营业", "顾客可以24小时下单", allDay.value, chooseAllDay)}
            {option("设置营业时间", "顾客可以在设置的时间段内下单", !allDay.value, chooseHours)}
          </LinearGroup>
        </div>
      </PageFrame>
    );
  },
);

/** The weekdays and the two times of set hours. */
export const ShopManagementTimeSelectPage = page<HoursParams, TableOpenTimeList>(
  "ShopManagementTimeSelectPage",
  ({ data = [] }, self) => {
    const slot = data[0]?.times?.[0];
    const form = reactive({
      weeks: (data[0]?.weeks ?? []).filter((day) => WEEKDAYS[day - 1]),
      startTime: slot?.startTime ?? "00:00",
      endTime: slot?.endTime ?? "00:00",
    });
    const bottom = saveBar(
      () =>
        passes([form.weeks.length === 0 && "星期不能为空！"]) &&
        self.close(ruleOf(form.weeks, form.startTime, form.endTime)),
    );

    const time = (label: string, name: "startTime" | "endTime") => (
      <TimeRow
        label={label}
        minuteStep={15}
        opensAt="0:00"
        value={form[name]}
        onChange={(picked: string) => {
          form[name] = picked.replace(/^0(?=\d)/, ""); // the mall writes 9:15
        }}
      />
    );
    return () => (
      <PageFrame title="营业时间" v-slots={{ bottom }}>
        <h2 class={css.section}>设置营业星期</h2>
        <LinearGroup>
          <WeekdayChips {...bind(form, "weeks")} />
          {time("开始营业时间", "startTime")}
          {time("结束营业时间", "endTime")}
        </LinearGroup>
        <Hint below text="设置后，顾客可在该时间段内正常下单" />
      </PageFrame>
    );
  },
);
