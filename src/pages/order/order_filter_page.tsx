import { reactive } from "vue";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { LinearGroup, LinearLayout } from "#/common/widgets/form_rows";
import { Hint } from "#/common/widgets/hint";
import { PageFrame } from "#/common/widgets/page_frame";
import { OrderFilter } from "#/model/retail_order/order_filter";
import { page } from "#/router/page";
import { formatDate, yMdHmsToDateStr } from "#/utils/date_util";
import * as OrderFilterUtil from "#/widgets/filter/order_filter_util";
import css from "./order.module.css";

interface Params {
  orderFilter: OrderFilter;
  /** A head office, which also chooses the store. */
  isManager: boolean;
}

/** Edits a copy of an order list's filter. */
export const OrderFilterPage = page<Params, OrderFilter>("OrderFilterPage", ({ orderFilter, isManager }, self) => {
  const filter = reactive(OrderFilter.fromJson(orderFilter.toJson()));
  const chooseStore = async () => {
    const store = await OrderFilterUtil.queryMerchantListAndShowBottomSheet(filter.merchantCode);
    if (store) Object.assign(filter, { merchantCode: store.merchantCode, merchantName: store.merchantName });
  };
  const choosePayType = async () => {
    const payType = await OrderFilterUtil.showPayTypeBottomSheet(filter.payType);
    if (payType === undefined) return;
    filter.payType = payType;
    filter.payTypeIndex = OrderFilterUtil.PAY_TYPES.findIndex(({ obj }) => obj === payType);
  };
  const timeRow = (label: string, key: "billBeginTime" | "billEndTime") => {
    const choose = async () => {
      const date = await OrderFilterUtil.showDatePickerBottomSheet();
      if (date) filter[key] = formatDate(date, "yyyyMMddHHmmss");
    };
    const value = yMdHmsToDateStr(filter[key], "yyyy年MM月dd日 HH时mm分ss秒");
    return (
      <LinearLayout label={label} arrow onClick={choose}>
        <span class={css.time}>{value}</span>
      </LinearLayout>
    );
  };
  const bottom = () => (
    <BottomBar>
      <Button onClick={() => self.close(filter)}>查询</Button>
    </BottomBar>
  );
  return () => (
    <PageFrame title="自定义查询" v-slots={{ bottom }}>
      <Hint text="目前仅支持开始时间起31日内的查询" />
      <LinearGroup>
        {isManager && <LinearLayout label="选择门店" value={filter.merchantName} arrow onClick={chooseStore} />}
        {timeRow("开始时间", "billBeginTime")}
        {timeRow("结束时间", "billEndTime")}
        <LinearLayout
          label="支付方式"
          value={OrderFilterUtil.PAY_TYPES[filter.payTypeIndex]?.title}
          arrow
          onClick={choosePayType}
        />
      </LinearGroup>
    </PageFrame>
  );
});
