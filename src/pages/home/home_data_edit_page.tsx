import { Button } from "#/common/widgets/button";
import { LinearGroup, SwitchLayout } from "#/common/widgets/form_rows";
import { PageFrame } from "#/common/widgets/page_frame";
import { page } from "#/router/page";
import { StatisticsShowProvider } from "#/services/db/shown_provider";
import { guarded } from "#/utils/guarded";
import { ChosenGrid } from "./chosen_grid";
import { getStatisticsShowName } from "./helper/statistics_show_helper";
import css from "./home_data_edit_page.module.css";
import { ShownState } from "./shown_state";

const GROUPS = [
  {
    title: "交易数据",
    keys: [
      "totalTradeCnt",
      "totalTradeAmt",
      "totalOrderCntClient",
      "totalPrice",
      "totalRefundCnt",
      "totalRefundAmt",
      "totalTradeFee",
      "totalSettleAmt",
    ],
  },
  {
    title: "收银数据",
    keys: [
      "cashierTotalOrderCnt",
      "cashierTotalOrderAmt",
      "cashierTotalOrderCntClient",
      "cashierPrice",
      "cashierTotalRefundCnt",
      "cashierTotalTradeFee",
      "cashierTotalSettleAmt",
    ],
  },
  {
    title: "托管数据",
    keys: ["entrustPayOrderNum", "entrustTurnover", "entrustPrice", "entrustHandlingFee", "entrustSettlementAmount"],
  },
  { title: "财务数据", keys: ["propertyBalance", "propertyCanUse", "propertyUnsettled"] },
];
/** A figure's name in the list, which has room for a longer one than the card. */
const rowNameOf = (key: string) => (key === "propertyUnsettled" ? "待结算金额" : getStatisticsShowName(key));

/** Lets the user choose and order the figures on the retail home's card. */
export const HomeDataEditPage = page<object, boolean>("HomeDataEditPage", (_, self) => {
  const state = new ShownState(StatisticsShowProvider, 9);
  void state.start();
  const save = guarded(async () => {
    if (await state.save()) self.close(true);
  });
  const actions = () => (
    <Button plain disabled={!state.ready} onClick={save}>
      保存
    </Button>
  );
  return () => (
    <PageFrame title="自定义数据" v-slots={{ actions }}>
      <ChosenGrid title="我的数据" hint="(按住拖动调整顺序)" state={state} nameOf={getStatisticsShowName} removable />
      {GROUPS.map(({ title, keys }) => (
        <section key={title}>
          <h2 class={css.group}>{title}</h2>
          <LinearGroup>
            {keys.map((key) => (
              <SwitchLayout
                key={key}
                content={rowNameOf(key)}
                value={state.has(key)}
                onChange={(on: boolean) => (on ? state.add(key) : state.remove(key))}
              />
            ))}
          </LinearGroup>
        </section>
      ))}
    </PageFrame>
  );
});
