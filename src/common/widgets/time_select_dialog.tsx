import { defineComponent, ref, shallowRef } from "vue";
import { open } from "#/overlay/stack";
import { toast } from "#/overlay/toast";
import { Button } from "./button";
import { DateSelect, QuarterSelect, type SelectBase, WeekSelect } from "./date_select";
import { PickerWheels } from "./picker_wheels";
import css from "./time_select_dialog.module.css";

/** A chosen period: its dates as "yyyy-MM-dd", and the tab that it was chosen on, counted from 1. */
export interface ChosenPeriod {
  startDate: string;
  endDate: string;
  tab: number;
}

interface Tab {
  title: string;
  select: () => SelectBase;
  /** Tapping the tab confirms at once, without the wheels. */
  atOnce?: boolean;
}
const day = () => new DateSelect();
const week = () => new WeekSelect();
const month = () => new DateSelect(new Date(), false);

const PeriodMenu = defineComponent(
  (props: {
    tabs: readonly Tab[];
    startTab: number;
    /** The start and the end have wheels of their own. */
    interval: boolean;
    onClose: (chosen?: ChosenPeriod) => void;
  }) => {
    const tab = ref(props.startTab);
    const newWheels = () => {
      const { select } = props.tabs[tab.value - 1]!;
      return props.interval ? [select(), select()] : [select()];
    };
    const wheels = shallowRef(newWheels());

    const confirm = () => {
      const startDate = wheels.value[0]!.getStartSelectDate();
      const endDate = wheels.value[wheels.value.length - 1]!.getEndSelectDate();
      if (endDate < startDate) toast("开始时间不能大于结束时间！");
      else props.onClose({ startDate, endDate, tab: tab.value });
    };
    const choose = (chosen: number) => {
      tab.value = chosen;
      wheels.value = newWheels();
      if (props.tabs[chosen - 1]!.atOnce) confirm();
    };

    return () => (
      <>
        <div class={css.tabs}>
          {props.tabs.map(({ title }, i) => (
            <button
              key={i}
              type="button"
              class={css.tab}
              aria-pressed={i + 1 === tab.value}
              onClick={() => choose(i + 1)}
            >
              <span>{title}</span>
            </button>
          ))}
        </div>
        {wheels.value.map((select, i) => (
          <div key={`${tab.value} ${i}`}>
            {props.interval && <h3 class={css.label}>{i ? "结束日期" : "开始日期"}</h3>}
            <PickerWheels select={select} rows={props.interval ? 3 : 5} />
          </div>
        ))}
        <div class={css.buttons}>
          <Button look="second" onClick={() => props.onClose()}>
            取消
          </Button>
          <Button onClick={confirm}>确认</Button>
        </div>
      </>
    );
  },
);

const showPeriodMenu = (below: Element, tabs: readonly Tab[], startTab: number, interval: boolean) => {
  const menu = open<ChosenPeriod>({
    look: "dropdown",
    name: "时间筛选",
    below,
    draw: () => (
      <PeriodMenu tabs={tabs} startTab={startTab} interval={interval} onClose={(chosen) => menu.close(chosen)} />
    ),
  });
  return menu.result;
};

const SINGLE: Tab[] = [
  { title: "日", select: day },
  { title: "周", select: week },
  { title: "月", select: month },
  { title: "季度", select: () => new QuarterSelect() },
];
/** How many of the tabs 日, 周, 月 and 季度 are shown. */
export const TimeSelectMode = { DayWeek: 2, DayWeekMonth: 3, DayWeekMonthQuarterly: 4 } as const;

/** Opens a dropdown below an element for picking a day, week, month or quarter. Resolves to undefined if cancelled. */
export const showTimeSelectDialog = (
  below: Element,
  { tab = 1, mode = TimeSelectMode.DayWeekMonthQuarterly as number } = {},
) => showPeriodMenu(below, SINGLE.slice(0, mode), tab, false);

const INTERVAL: Tab[] = [
  { title: "实时", select: day, atOnce: true },
  { title: "按日", select: day },
  { title: "按周", select: week },
  { title: "按月", select: month },
];
/** The title of a tab of `showTimeIntervalSelectDialog`, counted from 1. */
export const intervalTitle = (tab: number) => INTERVAL[tab - 1]?.title ?? "";

/** Opens a dropdown for picking today, or a range of days, weeks or months. */
export const showTimeIntervalSelectDialog = (below: Element, tab = 2) => showPeriodMenu(below, INTERVAL, tab, true);
