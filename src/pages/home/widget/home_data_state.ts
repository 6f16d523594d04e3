import { type Loaded, LoadedFigures } from "#/common/loaded";
import type { MerchantList } from "#/model/merchant_list_resp";
import { balancesOf, type Property } from "#/model/property/property";
import { Statistics, type TradeResp } from "#/model/trade_resp";
import { getStatisticsShowName } from "#/pages/home/helper/statistics_show_helper";
import * as HomePresenter from "#/pages/home/presenter/home_presenter";
import { StatisticsShowProvider } from "#/services/db/shown_provider";
import { unlessFailed } from "#/services/lost_answer";
import * as SharedPreHelper from "#/services/sharedpre_helper";
import { storeOrOwn } from "#/services/store_scope";
import { getTodayDate } from "#/utils/date_util";
import { type Amount, amountText } from "#/utils/money";
import { Observed } from "#/utils/observed";

const SHOWN = "enable_home_show_statistics";

interface Figure {
  label: string;
  value: string;
}

/** By statistics key. */
type Values = Record<string, Amount>;

/** Today's figures of a store: two fixed ones, and those that the user has chosen. */
export class HomeDataState extends Observed {
  /** Off: the figures are masked, so that customers cannot read them. */
  shown = true;
  private keys: string[] = [];
  private store: MerchantList | null = null;
  /** The store and day that the figures are for. */
  private asked = "";

  private readonly trade = new LoadedFigures(async () => {
    const reply = await HomePresenter.queryTrade(this.store);
    return reply && tradeValues(reply);
  });

  private readonly funds: Loaded<Values> = new LoadedFigures(async () => {
    const accounts = await HomePresenter.getProperty(this.store);
    if (!accounts) return null;
    return accounts.length ? fundValues(accounts) : (this.funds.value ?? {});
  });

  async start() {
    const settings = await SharedPreHelper.getInstance();
    this.shown = settings.getBool(SHOWN) ?? this.shown;
    await this.loadKeys();
  }

  async loadKeys() {
    this.keys = (await unlessFailed(StatisticsShowProvider.query())) ?? this.keys;
  }

  async toggleShown() {
    this.shown = !this.shown;
    const settings = await SharedPreHelper.getInstance();
    await settings.putBool(SHOWN, this.shown);
  }

  /** Requests all figures. Those on screen stay meanwhile only if they are for the same store and day. */
  async refresh(store = this.store) {
    const before = this.asked;
    this.store = store;
    this.asked = `${storeOrOwn(store)} ${getTodayDate()}`;
    const read = (part: Loaded<Values>) => (this.asked === before ? part.reload() : part.load());
    await Promise.all([this.trade, this.funds].map(read));
  }

  get hasFailed() {
    return this.trade.status === "failed";
  }

  /** The figures in pages of rows: the second page is there only when more than three are chosen. */
  get pages(): Figure[][][] {
    const fixed = [
      this.figure("totalOrderCnt", { isCount: true, first: 0 }),
      this.figure("totalOrderAmt", { first: 0 }),
    ];
    const chosen = this.keys.map((key) => this.figure(key, { isCount: key === "totalTradeCnt" }));
    const first = [fixed, chosen.slice(0, 3)];
    return chosen.length > 3 ? [first, [chosen.slice(3, 6), chosen.slice(6)]] : [first];
  }

  /** `first` is shown until the response is there. A figure that could not be loaded reads "--", never 0. */
  private figure(key: string, { isCount, first }: { isCount?: boolean; first?: number }): Figure {
    const label = getStatisticsShowName(key);
    const source = key.startsWith("property") ? this.funds : this.trade;
    if (!this.shown) return { label, value: "****" };
    if (source.status === "failed") return { label, value: "--" };
    const value = source.value?.[key] ?? first;
    return { label, value: isCount ? (value?.toFixed(0) ?? "") : amountText(value, { absent: "" }) };
  }
}

function tradeValues({ statistics, mallStatistics }: TradeResp): Values {
  const totals = statistics ?? new Statistics();
  return {
    // One by one, so that the types tell when the record no longer has one of them.
    totalOrderCnt: totals.totalOrderCnt,
    totalOrderCntClient: totals.totalOrderCnt,
    totalOrderAmt: totals.totalOrderAmt,
    totalTradeCnt: totals.totalTradeCnt,
    totalTradeAmt: totals.totalTradeAmt,
    totalRefundCnt: totals.totalRefundCnt,
    totalRefundAmt: totals.totalRefundAmt,
    totalTradeFee: totals.totalTradeFee,
    totalSettleAmt: totals.totalSettleAmt,
    totalPrice: totals.totalTradeCnt > 0 ? totals.totalTradeAmt / totals.totalTradeCnt : 0,
    totalCount: mallStatistics?.totalCount,
  };
}

function fundValues(accounts: Property[]): Values {
  const { total, pending, withdrawable } = balancesOf(accounts);
  return { propertyBalance: total, propertyUnsettled: pending, propertyCanUse: withdrawable };
}
