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
import { getTodayDate } from "#/utils/date_util";
import { Observed } from "#/utils/observed";
import { showStoreFilterDialog } from "#/widgets/store/store_filter_dialog";
import css from "./time_store_filter_tab.module.css";

/** The period and store that a page is filtered by. The page creates this object, and the filter bar writes to it. */
export class TimeStoreFilter extends Observed {
  startDate = getTodayDate();
  endDate = getTodayDate();
  /** The unit of the period in `TimeIntervalStoreFilterTab`: 1 实时, 2 按日, 3 按周, 4 按月. */
  type = 1;

  constructor(public store: MerchantList | null = null) {
    super();
  }
}

interface Props {
  filter: TimeStoreFilter;
  onChange: () => unknown;
}

const FilterBar = defineComponent(
  (props: Props & { label: string; askPeriod: (bar: Element) => Promise<ChosenPeriod | undefined> }) => {
    const bar = ref<HTMLElement>();
    const choosePeriod = async () => {
      const period = await props.askPeriod(bar.value!);
      if (!period) return;
      const { startDate, endDate, tab } = period;
      Object.assign(props.filter, { startDate, endDate, type: tab });
      props.onChange();
    };
    const chooseStore = async () => {
      const store = await showStoreFilterDialog(bar.value!, props.filter.store);
      if (!store) return;
      props.filter.store = store;
      props.onChange();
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
export const TimeIntervalStoreFilterTab = defineComponent((props: Props) => {
  const askPeriod = (bar: Element) => showTimeIntervalSelectDialog(bar, Math.max(2, props.filter.type));
  return () => <FilterBar {...props} label={intervalTitle(props.filter.type)} askPeriod={askPeriod} />;
});
