import { defineComponent, ref } from "vue";
import type { PagedList } from "#/common/paged_list";
import { Button } from "#/common/widgets/button";
import { Card } from "#/common/widgets/card";
import { share } from "#/common/widgets/chart_geometry";
import { DarazoMenuSelectItemWidget } from "#/common/widgets/darazo_menu_select";
import { Money } from "#/common/widgets/money";
import { Picture } from "#/common/widgets/picture";
import { showTimeSelectDialog, TimeSelectMode } from "#/common/widgets/time_select_dialog";
import { Global } from "#/global";
import { MerchantList } from "#/model/merchant_list_resp";
import type { MerchantStatistics } from "#/model/report/merchant_trade_resp";
import type { Statistics } from "#/model/trade_resp";
import * as Application from "#/router/application";
import type { ReportParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { isHeadOfficeOperator } from "#/services/store_scope";
import { moneyText } from "#/utils/money";
import { isEmpty } from "#/utils/string_tool";
import { Figures, MISSING } from "#/widgets/report/figures";
import { dayText } from "#/widgets/report/filters";
import { plain } from "#/widgets/report/formats";
import { ShareBar } from "#/widgets/report/ranking";
import { Headline, nothingIn } from "#/widgets/report/report_card";
import { reportPage } from "#/widgets/report/report_page";
import type { ReportQuestion, ReportState } from "#/widgets/report/report_state";
import { MerchantHead, StoreBar } from "#/widgets/store/account_grouping_widget";
import { HEADLINE, KEY_FIGURES } from "./key_figures";
import { queryMerchantTrade, queryTrade } from "./presenter/report_presenter";
import css from "./report.module.css";

const METHODS = [
  ["微信支付", "wechat", "#3bb371"],
  ["支付宝", "alipay", "#419cf6"],
  ["现金", "cash", "#f75959"],
  ["会员支付", "member", "#f5c518"],
  ["POS刷卡", "pos", "#f95cec"],
  ["云闪付", "qp", "#652afe"],
] as const;

const Income = defineComponent((props: { statistics: Statistics | null }) => {
  const byAmount = ref(true);
  const pill = (title: string, value: boolean) => {
    const choose = () => {
      byAmount.value = value;
    };
    return <DarazoMenuSelectItemWidget title={title} selected={byAmount.value === value} onClick={choose} />;
  };
  const action = () => (
    <div class={css.pills}>
      {pill("按金额", true)}
      {pill("按笔数", false)}
    </div>
  );
  return () => {
    const { statistics } = props;
    const measure = byAmount.value ? "OrderAmt" : "OrderCnt";
    const textOf = (value: number | null) => (byAmount.value ? moneyText(value, { sign: "¥" }) : plain(value));
    return (
      <Card title="收入分析" v-slots={{ action }}>
        <h3 class={css.note}>收入占比</h3>
        <div class={css.shares}>
          {METHODS.map(([label, key, color]) => (
            <>
              <span>{label}</span>
              <ShareBar
                share={share(statistics?.[`${key}${measure}`], statistics?.[`total${measure}`])}
                color={color}
              />
              <b>{statistics ? textOf(statistics[`${key}${measure}`]) : MISSING}</b>
            </>
          ))}
        </div>
      </Card>
    );
  };
});

/** Only a head office's operator gets the figures of another store than its own. */
const canChooseStore = () => Global.isHeadOffice && isHeadOfficeOperator();

const Stores = defineComponent((props: { list: PagedList<MerchantStatistics> | null; question: ReportQuestion }) => {
  const isOpen = ref(false);
  const toggle = () => {
    isOpen.value = !isOpen.value;
  };
  const row = ({ merchantCode, merchantName, totalTradeAmt }: MerchantStatistics, index: number) => {
    const data = new MerchantList({ merchantCode, merchantName });
    const { begin: beginDate, end: endDate } = props.question;
    const open = () => Application.push(Routes.reportPage, { data, beginDate, endDate, fromStoreRow: true });
    // Without a code, the report would be that of all stores.
    const canOpen = !isEmpty(merchantCode) && canChooseStore();
    return (
      <button key={merchantCode ?? index} type="button" class={css.storeRow} disabled={!canOpen} onClick={open}>
        <span>{merchantName}</span>
        <Money sign="" format="real" value={totalTradeAmt} />
        {canOpen && <Picture name="ic_arrow_right" size={16} />}
      </button>
    );
  };
  const rows = (list: PagedList<MerchantStatistics>) => (
    <>
      <p class={css.note}>当日产生收入的门店有{list.total}家</p>
      {list.rows.map(row)}
      {list.status !== "end" && (
        <div class={css.centre}>
          <Button plain look="main" onClick={() => list.loadMore()}>
            加载更多
          </Button>
        </div>
      )}
    </>
  );
  return () => (
    <>
      <div class={[css.centre, css.toggle]}>
        <Button plain icon={isOpen.value ? "ic_arrow_top" : "ic_arrow_bottom"} onClick={toggle}>
          门店概况
        </Button>
      </div>
      {isOpen.value && <Card>{props.list ? rows(props.list) : nothingIn(null)}</Card>}
    </>
  );
});

type Params = ReportParams & { fromStoreRow?: boolean };
interface View {
  /** The list of all stores is offered. */
  headOfficeView: boolean;
}

function filter(report: ReportState<View, unknown>, { fromStoreRow }: Params) {
  const { begin, end, store } = report.question;
  const chooseStore = (chosen: MerchantList) =>
    report.ask({ store: chosen, headOfficeView: chosen.merchantCode === Global.loginResp?.appId });
  const choosePeriod = async ({ currentTarget }: MouseEvent) => {
    const period = await showTimeSelectDialog(currentTarget as Element, { mode: TimeSelectMode.DayWeekMonth });
    if (period) await report.ask({ begin: period.startDate, end: period.endDate });
  };
  return (
    <>
      {fromStoreRow && <StoreBar name={store?.merchantName} />}
      {!fromStoreRow && canChooseStore() && <MerchantHead withAll store={store} onChange={chooseStore} />}
      <button type="button" class={[css.centre, css.period]} onClick={choosePeriod}>
        时间：{dayText(begin)} ~ {dayText(end)}
        <Picture name="ic_arrow_tria_bot" size={14} />
      </button>
    </>
  );
}

export const ReportPage = reportPage("ReportPage", {
  title: "经营报表",
  more: ({ fromStoreRow }: Params): View => ({ headOfficeView: Global.isHeadOffice && !fromStoreRow }),
  filter,
  body: "pulled",
  asks: { statistics: queryTrade, stores: queryMerchantTrade },
  unshown: ({ headOfficeView }) => (headOfficeView ? [] : ["stores"]),
  view: ({ statistics, stores }, { question }) => (
    <>
      <Headline>
        <Figures columns={2} of={statistics} figures={HEADLINE} />
      </Headline>
      <Card>
        <Figures of={statistics} figures={KEY_FIGURES} />
      </Card>
      {question.headOfficeView && <Stores list={stores} question={question} />}
      <Income statistics={statistics} />
    </>
  ),
});
