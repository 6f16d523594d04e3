import { reactive, ref, shallowRef } from "vue";
import { getTodayDate, localDate } from "#/utils/date_util";
import { Button } from "./button";
import css from "./date_picker_dialog.module.css";
import { DateSelect, WeekSelect } from "./date_select";
import { PickerWheels } from "./picker_wheels";
import { SheetFrame, showSheet } from "./sheet";
import type { ChosenPeriod } from "./time_select_dialog";

const TABS = ["日", "周", "月", "自定义"];
const WEEK = 2;
const MONTH = 3;
const CUSTOM = 4;

/** Lets the user pick a report's period, starting from the given one. Tabs: 1 日, 2 周, 3 月, 4 自定义. */
export const showDateTimePickerDialog = ({ tab = 1, startDate = "", endDate = "" } = {}) =>
  showSheet<ChosenPeriod>((sheet) => {
    const chosen = reactive({ tab, startDate: startDate || getTodayDate(), endDate: endDate || getTodayDate() });
    /** Which end of a custom period the wheels are editing. */
    const side = ref<"startDate" | "endDate">("startDate");

    const wheelsOn = (date: string) => {
      const day = localDate(date) ?? new Date();
      return chosen.tab === WEEK ? new WeekSelect(day) : new DateSelect(day, chosen.tab !== MONTH);
    };
    const wheels = shallowRef(wheelsOn(chosen.tab === CUSTOM ? chosen.startDate : chosen.endDate));
    const takeBoth = () => {
      chosen.startDate = wheels.value.getStartSelectDate();
      chosen.endDate = wheels.value.getEndSelectDate();
    };
    const turned = () => {
      if (chosen.tab === CUSTOM) chosen[side.value] = wheels.value.getStartSelectDate();
      else takeBoth();
    };
    const chooseTab = (tab: number) => {
      chosen.tab = tab;
      side.value = "startDate";
      wheels.value = wheelsOn(getTodayDate());
      takeBoth();
    };
    const chooseSide = (end: typeof side.value) => {
      side.value = end;
      wheels.value = wheelsOn(chosen.startDate);
    };
    const sideButton = (end: typeof side.value) => (
      <button type="button" class={css.side} aria-pressed={end === side.value} onClick={() => chooseSide(end)}>
        {chosen[end]}
      </button>
    );

    const bottom = () => <Button onClick={() => sheet.close({ ...chosen })}>确定</Button>;
    return () => (
      <SheetFrame title="时间筛选" v-slots={{ bottom }}>
        <div class={css.tabs}>
          {TABS.map((title, i) => (
            <button type="button" class={css.tab} aria-pressed={i + 1 === chosen.tab} onClick={() => chooseTab(i + 1)}>
              <span>{title}</span>
            </button>
          ))}
        </div>
        <div class={css.wheels}>
          {chosen.tab === CUSTOM && (
            <div class={css.sides}>
              {sideButton("startDate")}
              <span class={css.dash}>——</span>
              {sideButton("endDate")}
            </div>
          )}
          <PickerWheels key={chosen.tab} select={wheels.value} onChange={turned} />
        </div>
      </SheetFrame>
    );
  });
