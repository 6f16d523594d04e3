import { defineComponent, ref, shallowReactive } from "vue";
import { Button } from "#/common/widgets/button";
import { DateSelect } from "#/common/widgets/date_select";
import { DateWheels } from "#/common/widgets/date_wheels";
import { LinearLayout } from "#/common/widgets/form_rows";
import { showChooser } from "#/common/widgets/list_picker";
import { RadioGroup } from "#/common/widgets/radio_group";
import { Global } from "#/global";
import type { MerchantList } from "#/model/merchant_list_resp";
import { open } from "#/overlay/stack";
import { toast } from "#/overlay/toast";
import { dateTimeStockArray } from "#/resource/array_res";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import { getDateByPastDay, getTodayDate, localDate } from "#/utils/date_util";
import { showMerchantBottomDialog } from "#/widgets/store/account_grouping_widget";
import css from "./condition_popup.module.css";

/** The filter of a document list: the period, as "yyyy-MM-dd". Rows add further keys, in which null means no filter. */
interface Conditions {
  startDate: string;
  endDate: string;
}

interface Choice<T> {
  items: readonly { title: string; obj: T }[];
}
interface Pick<T> {
  text: (value: T) => string | null | undefined;
  /** Opens a picker for a new value. Without it the row is read-only, and 重置 does not clear it. */
  pick?: (value: T) => Promise<T | undefined>;
}
/** An extra filter row: either radio buttons for a few `items`, or a value that is chosen in a picker. */
export type ConditionRow<C, K extends keyof C = keyof C> = K extends keyof C
  ? { key: K; label: string } & (Choice<C[K]> | Pick<C[K]>)
  : never;

export interface PopupOptions {
  singleDay?: boolean;
  /** Picks each date on wheels instead of the calendar, so the period has no maximum length. 重置 then selects today. */
  wheels?: boolean;
}

/** The filter row for the store. Only a head office can change it. */
export const storeRow = () => ({
  key: "store" as const,
  label: "仓库/门店",
  text: (store: MerchantList | null) => (store ?? Global.loginResp)?.merchantName,
  pick: Global.isHeadOffice ? showMerchantBottomDialog : undefined,
});

/** The popup does not know the types of the extra conditions; only their rows do. */
type AnyConditions = Conditions & Record<string, unknown>;

const DAYS_BACK = [0, 1, 7, 30];

const ConditionPopup = defineComponent(
  (props: {
    conditions: AnyConditions;
    rows: readonly ConditionRow<AnyConditions>[];
    singleDay: boolean;
    wheels: boolean;
    onConfirm: (conditions: AnyConditions) => void;
  }) => {
    const chosen: AnyConditions = shallowReactive({ ...props.conditions });
    /** The index of the selected preset period, or -1. */
    const period = ref(-1);

    const backToToday = () => {
      period.value = -1;
      chosen.startDate = chosen.endDate = getTodayDate();
    };
    const choosePeriod = (index: number) => {
      if (props.wheels && index === period.value) return backToToday();
      period.value = index;
      chosen.startDate = getDateByPastDay(DAYS_BACK[index]!, "yyyy-MM-dd");
      chosen.endDate = index === 1 ? chosen.startDate : getDateByPastDay(0, "yyyy-MM-dd");
    };
    const chooseDays = async () => {
      const days = await Application.pushForResult(Routes.calendarPicker, { single: props.singleDay });
      if (!days) return;
      period.value = -1;
      [chosen.startDate, chosen.endDate] = days;
    };
    const turnWheels = async (key: keyof Conditions) => {
      const select = new DateSelect(localDate(chosen[key]) ?? undefined);
      const day = await showChooser(
        "选择日期",
        () => <DateWheels select={select} />,
        () => select.getStartSelectDate(),
      );
      if (!day) return;
      period.value = -1;
      chosen[key] = day;
    };
    const reset = () => {
      backToToday();
      if (!props.wheels) chosen.startDate = chosen.endDate = "";
      for (const row of props.rows) if ("items" in row || row.pick) chosen[row.key] = null;
    };
    const confirm = () => {
      if (chosen.startDate) props.onConfirm({ ...chosen });
      else toast("请先选择时间");
    };

    const rowOf = (row: ConditionRow<AnyConditions>) => {
      const value = chosen[row.key];
      if ("items" in row) {
        return (
          <>
            <h3 class={css.label}>{row.label}</h3>
            <RadioGroup
              boxed
              class={css.choices}
              items={row.items}
              selected={row.items.findIndex(({ obj }) => obj === value)}
              onChange={(_, obj) => {
                chosen[row.key] = obj;
              }}
            />
          </>
        );
      }
      const { label, text, pick } = row;
      const choose = async () => {
        const picked = await pick?.(value);
        if (picked !== undefined) chosen[row.key] = picked;
      };
      return (
        <LinearLayout
          label={label}
          value={text(value) ?? ""}
          placeholder="请选择"
          arrow={!!pick}
          onClick={pick && choose}
        />
      );
    };

    return () => (
      <>
        <h3 class={css.label}>时间筛选</h3>
        {props.wheels ? (
          <LinearLayout label="起止时间">
            <span class={css.days}>
              <Button plain aria-label="开始日期" onClick={() => turnWheels("startDate")}>
                {chosen.startDate}
              </Button>
              －
              <Button plain aria-label="结束日期" onClick={() => turnWheels("endDate")}>
                {chosen.endDate}
              </Button>
            </span>
          </LinearLayout>
        ) : (
          <LinearLayout
            label="起止时间"
            value={chosen.startDate && `${chosen.startDate} 至 ${chosen.endDate}`}
            placeholder="请选择"
            arrow
            onClick={chooseDays}
          />
        )}
        {!props.singleDay && (
          <>
            <h3 class={css.label}>常用时间段</h3>
            <RadioGroup
              boxed
              class={css.choices}
              items={dateTimeStockArray}
              selected={period.value}
              onChange={choosePeriod}
            />
          </>
        )}
        {props.rows.map(rowOf)}
        <div class={css.buttons}>
          <Button look="second" onClick={reset}>
            重置
          </Button>
          <Button onClick={confirm}>{props.wheels ? "确认" : "确定"}</Button>
        </div>
      </>
    );
  },
);

/**
 * Opens the filter panel below `bar`: the period (or a `singleDay`) and any extra `rows`. Resolves to all the conditions, or to
 * undefined if the user closes it.
 */
export function showConditionPopup<C extends Conditions>(
  bar: Element,
  conditions: C,
  rows: readonly ConditionRow<C>[] = [],
  { singleDay = false, wheels = false }: PopupOptions = {},
): Promise<C | undefined> {
  const menu = open<C>({
    look: "dropdown",
    name: "筛选",
    below: bar,
    draw: () => (
      <ConditionPopup
        conditions={conditions as C & AnyConditions}
        rows={rows as readonly unknown[] as ConditionRow<AnyConditions>[]}
        singleDay={singleDay}
        wheels={wheels}
        onConfirm={(chosen) => menu.close(chosen as C)}
      />
    ),
  });
  return menu.result;
}
