import { reactive } from "vue";
import { Button } from "#/common/widgets/button";
import { LinearGroup, LinearLayout } from "#/common/widgets/form_rows";
import { PageFrame } from "#/common/widgets/page_frame";
import { page } from "#/router/page";
import * as DateUtil from "#/utils/date_util";
import { showDatePickerBottomSheet } from "#/widgets/filter/order_filter_util";
import type { Period } from "./goods_statistics_sales_state";
import css from "./other_date_selected_page.module.css";

const ENDS = [
  { label: "开始时间", name: "startTime" },
  { label: "结束时间", name: "endTime" },
] as const;

/** Lets the user pick a custom period, and closes with it. It starts as the last seven days. */
export const OtherDateSelectedPage = page<object, Period>("OtherDateSelectedPage", (_, self) => {
  const period = reactive<Period>({
    startTime: DateUtil.formatDate(DateUtil.daysBefore(7)),
    endTime: DateUtil.getNowDateStr(),
  });
  const choose = async (name: keyof Period) => {
    const moment = await showDatePickerBottomSheet();
    if (moment) period[name] = DateUtil.formatDate(moment);
  };
  return () => (
    <PageFrame title="选择其他时间">
      <div class={css.rows}>
        <LinearGroup>
          {ENDS.map(({ label, name }) => (
            <LinearLayout key={name} label={label} value={period[name]} arrow onClick={() => choose(name)} />
          ))}
        </LinearGroup>
      </div>
      <Button class={css.ok} onClick={() => self.close({ ...period })}>
        确定
      </Button>
    </PageFrame>
  );
});
