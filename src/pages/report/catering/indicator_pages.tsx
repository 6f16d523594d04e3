import { defineComponent, ref } from "vue";
import { Card } from "#/common/widgets/card";
import { Picture } from "#/common/widgets/picture";
import { TabBar } from "#/common/widgets/tab_bar";
import type { TotalResp } from "#/model/catering_report/business_total_resp";
import type { PictureName } from "#/resource/pictures";
import { type Figure, Figures } from "#/widgets/report/figures";
import { dayFilter } from "#/widgets/report/filters";
import { fixed, plain, rate, signed } from "#/widgets/report/formats";
import { reportPage } from "#/widgets/report/report_page";
import { askTotal, askTotalAndBefore } from "./questions";
import css from "./reports.module.css";

type Line = Figure<TotalResp>;
const hundredths = fixed(2, "0");

const averages = (of: "table" | "take"): Line[] => [
  ["折前单均(元)", (t) => t[of]?.avgOrderBeforeAmt, hundredths],
  ["折后单均(元)", (t) => t[of]?.avgOrderAmt, hundredths],
  ["折前人均(元)", (t) => t[of]?.avgUserBeforeAmt, hundredths],
  ["折后人均(元)", (t) => t[of]?.avgUserAmt, hundredths],
];

const DINE_IN: Line[] = [
  ...averages("table"),
  ["堂食顾客", (t) => t.table?.userCnt, plain],
  ["用餐时长(分钟)", (t) => t.table?.avgMealTime, plain],
  ["翻台率", (t) => t.table?.turnoverRate, rate],
  ["上座率", (t) => t.table?.seatOnRate, rate],
  ["消费桌数", (t) => t.table?.tableCnt, plain],
  ["开台率", (t) => t.table?.tableOnRate, rate],
];

const TAKEAWAY: Line[] = [
  ["外卖收入", (t) => t.take?.takeOrderAmt, hundredths],
  ["外卖笔数", (t) => t.take?.takeOrderCnt, hundredths],
  ["实收金额", (t) => t.take?.takeReceiptAmt, hundredths],
  ["外卖顾客", (t) => t.take?.takeUserCnt, hundredths],
  ...averages("take"),
];

const orders = (of: "mt" | "ele" | "store"): Line[] => [
  ["订单金额", (t) => t.take?.[`${of}TakeAmt`], signed("￥", fixed(1, "0"))],
  ["订单数量", (t) => t.take?.[`${of}TakeCnt`], plain],
];
const discount = (of: "mt" | "ele"): Line => ["优惠金额", (t) => t.take?.[`${of}TakeDiscountAmt`], signed("￥", plain)];

const PLATFORMS: [string, PictureName, Line[]][] = [
  ["美团外卖", "ic_delivery_meituan", [...orders("mt"), discount("mt")]],
  ["饿了么", "ic_delivery_elem", [...orders("ele"), discount("ele")]],
  ["自营外卖", "ic_delivery_ziying", orders("store")],
];

const Indicators = defineComponent((props: { of: TotalResp | null; before: TotalResp | null | undefined }) => {
  const tab = ref(0);
  const choose = (index: number) => {
    tab.value = index;
  };
  return () => (
    <>
      <div class={css.tabs}>
        <TabBar titles={["堂食指标", "外卖指标"]} current={tab.value} onChange={choose} />
      </div>
      {tab.value === 1 &&
        PLATFORMS.map(([name, picture, figures]) => (
          <Card key={name}>
            <h2 class={css.named}>
              <Picture name={picture} size={24} />
              {name}
            </h2>
            <Figures of={props.of} figures={figures} />
          </Card>
        ))}
      <Card>
        <Figures columns={2} of={props.of} before={props.before} figures={tab.value ? TAKEAWAY : DINE_IN} />
      </Card>
    </>
  );
});

export const BusinessIndicatorsPage = reportPage("BusinessIndicatorsPage", {
  title: "营业指标",
  filter: dayFilter,
  asks: { totals: askTotalAndBefore },
  view: ({ totals }) => <Indicators of={totals?.of ?? null} before={totals?.before} />,
});

const CONSUMPTION: Record<string, Line[]> = {
  基础指标: [
    ["订单总额", (t) => t.order?.orderAmt, hundredths],
    ["客流总数", (t) => t.order?.totalFlowCnt, plain],
    ["折前单均", (t) => t.order?.avgOrderBeforeAmt, hundredths],
    ["单均价格", (t) => t.order?.avgOrderAmt, hundredths],
    ["折前人均", (t) => t.order?.avgUserBeforeAmt, hundredths],
    ["人均价格", (t) => t.order?.avgUserAmt, hundredths],
    ["用餐人数", (t) => t.table?.userCnt, plain],
    ["用餐时长(分钟)", (t) => t.table?.avgMealTime, plain],
  ],
  门店指标: [
    ["上座率（百分比）", (t) => t.table?.seatOnRate, rate],
    ["开台率（百分比）", (t) => t.table?.tableOnRate, rate],
    ["翻台率（百分比）", (t) => t.table?.turnoverRate, rate],
    ["消费桌数", (t) => t.table?.tableCnt, plain],
  ],
};

export const ConsumptionIndicatorsPage = reportPage("ConsumptionIndicatorsPage", {
  title: "消费指标",
  filter: dayFilter,
  asks: { total: askTotal },
  view: ({ total }) =>
    Object.entries(CONSUMPTION).map(([title, figures]) => (
      <Card key={title} title={title}>
        <Figures columns={2} of={total} figures={figures} />
      </Card>
    )),
});
