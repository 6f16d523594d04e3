import { defineComponent, ref } from "vue";
import { Picture } from "#/common/widgets/picture";
import {
  type ChosenPeriod,
  intervalTitle,
  showTimeIntervalSelectDialog,
  showTimeSelectDialog,
} from "#/common/widgets/time_select_dialog";
import { Global } from "#/global";
import type { MerchantList } from "#/model/merchant_list_resp";
import { showStoreFilterDialog } from "#/widgets/store/store_filter_dialog";
import css from "./time_store_filter_tab.module.css";

interface Period {
  startDate: string;
  endDate: string;
  /** The unit of the period in `TimeIntervalStoreFilterTab`: 1 实时, 2 按日, 3 按周, 4 按月. */
  type: number;
}
/** What was chosen in a filter bar: only that changes, whatever the page has asked for meanwhile. */
export type TimeStoreChoice = Period | { store: MerchantList };

interface Props<F = Omit<Period, "type">> {
  filter: F & { store: MerchantList | null };
  onChange: (chosen: TimeStoreChoice) => unknown;
}

const FilterBar = defineComponent(
  (props: Props & { label: string; askPeriod: (bar: Element) => Promise<ChosenPeriod | undefined> }) => {
    const bar = ref<HTMLElement>();
    const choosePeriod = async () => {
      const period = await props.askPeriod(bar.value!);
      if (period) props.onChange({ startDate: period.startDate, endDate: period.endDate, type: period.tab });
    };
    const chooseStore = async () => {
      const store = await showStoreFilterDialog(bar.value!, props.filter.store);
      if (store) props.onChange({ store });
    };
    return () => {
      const { startDate, endDate, store } = props.filter;
      return (
        <div ref={bar} class={css.bar}>
          <button type="button" class={css.period} onClick={choosePeriod}>
            <span class={css.label}>{props.label}</span>
            {startDate === endDate ? startDate : `${startDate}~${endDate}`}
            <Picture name="ic_order_arrow_bottom" size={14} />
          </button>
          {Global.isHeadOffice && (
            <button type="button" class={css.store} onClick={chooseStore}>
              <span class={css.name}>{(store ?? Global.loginResp)?.merchantName}</span>
              <Picture name="ic_order_arrow_bottom" size={14} />
            </button>
          )}
        </div>
      );
    };
  },
);

/** A filter bar for a single day, week, month or quarter. A head office can also pick a store. */
export const TimeStoreFilterTab = defineComponent((props: Props) => () => (
  <FilterBar {...props} label="日期" askPeriod={showTimeSelectDialog} />
));

/** A filter bar for today or a range of days, weeks or months. A head office can also pick a store. */
export const TimeIntervalStoreFilterTab = defineComponent((props: Props<Period>) => {
  const askPeriod = (bar: Element) => showTimeIntervalSelectDialog(bar, Math.max(2, props.filter.type));
  return () => <FilterBar {...props} label={intervalTitle(props.filter.type)} askPeriod={askPeriod} />;
});
