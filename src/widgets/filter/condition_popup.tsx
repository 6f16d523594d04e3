import { defineComponent, ref, shallowReactive, type VNodeChild } from "vue";
import { Button } from "#/common/widgets/button";
import { LinearLayout } from "#/common/widgets/form_rows";
import { RadioGroup } from "#/common/widgets/radio_group";
import { Global } from "#/global";
import type { MerchantList } from "#/model/merchant_list_resp";
import { open } from "#/overlay/stack";
import { toast } from "#/overlay/toast";
import { dateTimeStockArray } from "#/resource/array_res";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import { getDateByPastDay } from "#/utils/date_util";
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

/** How the period is picked. */
export interface PeriodPicker {
  /** The row that shows the days. It calls `change` with those that are picked. */
  row(days: Conditions, change: (days: Partial<Conditions>) => void): VNodeChild;
  /** The day to which 重置 returns, as does a second tap on a common period. Without it, 重置 leaves no period. */
  initialDay?(): string;
  confirm: string;
}

export interface PopupOptions {
  singleDay?: boolean;
  /** Defaults to the calendar. */
  period?: PeriodPicker;
}

const calendar = (single: boolean): PeriodPicker => ({
  row({ startDate, endDate }, change) {
    const choose = async () => {
      const days = await Application.pushForResult(Routes.calendarPicker, { single });
      if (days) change({ startDate: days[0], endDate: days[1] });
    };
    const text = startDate && `${startDate} 至 ${endDate}`;
    return <LinearLayout label="起止时间" value={text} placeholder="请选择" arrow onClick={choose} />;
  },
  confirm: "确定",
});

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
    period: PeriodPicker;
    onConfirm: (conditions: AnyConditions) => void;
  }) => {
    const chosen: AnyConditions = shallowReactive({ ...props.conditions });
    /** The index of the selected common period, or -1. */
    const common = ref(-1);

    const change = (days: Partial<Conditions>) => {
      common.value = -1;
      Object.assign(chosen, days);
    };
    const resetDays = () => {
      const day = props.period.initialDay?.() ?? "";
      change({ startDate: day, endDate: day });
    };
    const chooseCommon = (index: number) => {
      if (props.period.initialDay && index === common.value) return resetDays();
      common.value = index;
      chosen.startDate = getDateByPastDay(DAYS_BACK[index]!, "yyyy-MM-dd");
      chosen.endDate = index === 1 ? chosen.startDate : getDateByPastDay(0, "yyyy-MM-dd");
    };
    const reset = () => {
      resetDays();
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
        {props.period.row(chosen, change)}
        {!props.singleDay && (
          <>
            <h3 class={css.label}>常用时间段</h3>
            <RadioGroup
              boxed
              class={css.choices}
              items={dateTimeStockArray}
              selected={common.value}
              onChange={chooseCommon}
            />
          </>
        )}
        {props.rows.map(rowOf)}
        <div class={css.buttons}>
          <Button look="second" onClick={reset}>
            重置
          </Button>
          <Button onClick={confirm}>{props.period.confirm}</Button>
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
  { singleDay = false, period = calendar(singleDay) }: PopupOptions = {},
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
        period={period}
        onConfirm={(chosen) => menu.close(chosen as C)}
      />
    ),
  });
  return menu.result;
}
