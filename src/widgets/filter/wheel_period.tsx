import { Button } from "#/common/widgets/button";
import { DateSelect } from "#/common/widgets/date_select";
import { LinearLayout } from "#/common/widgets/form_rows";
import { showChooser } from "#/common/widgets/list_picker";
import { PickerWheels } from "#/common/widgets/picker_wheels";
import { getTodayDate, localDate } from "#/utils/date_util";
import type { PeriodPicker } from "./condition_popup";
import css from "./condition_popup.module.css";

/** Each day is picked on wheels instead of the calendar, so the period has no maximum length. */
export const wheelPeriod: PeriodPicker = {
  row(days, change) {
    const turn = async (key: "startDate" | "endDate") => {
      const select = new DateSelect(localDate(days[key]) ?? undefined);
      const day = await showChooser(
        "选择日期",
        () => <PickerWheels select={select} />,
        () => select.getStartSelectDate(),
      );
      if (day) change({ [key]: day });
    };
    return (
      <LinearLayout label="起止时间">
        <span class={css.days}>
          <Button plain small aria-label="开始日期" onClick={() => turn("startDate")}>
            {days.startDate}
          </Button>
          －
          <Button plain small aria-label="结束日期" onClick={() => turn("endDate")}>
            {days.endDate}
          </Button>
        </span>
      </LinearLayout>
    );
  },
  initialDay: getTodayDate,
  confirm: "确认",
};
