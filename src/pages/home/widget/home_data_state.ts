import type { MerchantList } from "#/model/merchant_list_resp";
import type { Property } from "#/model/property/property";
import { Statistics, type TradeResp } from "#/model/trade_resp";
import { getStatisticsShowName } from "#/pages/home/helper/statistics_show_helper";
import * as HomePresenter from "#/pages/home/presenter/home_presenter";
import { StatisticsShowProvider } from "#/services/db/shown_provider";
import * as SharedPreHelper from "#/services/sharedpre_helper";
import { Observed, Turns } from "#/utils/observed";

const SHOWN = "enable_home_show_statistics";

interface Figure {
  label: string;
  value: string;
}

/** Today's figures of a store: two that always stand there, and those that the user has chosen. */
export class HomeDataState extends Observed {
  /** Off: the figures are covered, for eyes beside the screen. */
  shown = true;
  private keys: string[] = [];
  private statistics = new Statistics();
  private values: Record<string, number | null> = {};
  private readonly turns = new Turns();

  async start() {
    const settings = await SharedPreHelper.getInstance();
    this.shown = settings.getBool(SHOWN) ?? this.shown;
    this.keys = await StatisticsShowProvider.query();
  }

  async toggleShown() {
    this.shown = !this.shown;
    const settings = await SharedPreHelper.getInstance();
    await settings.putBool(SHOWN, this.shown);
  }

  /** Only the answers to the latest call are shown. */
  async refresh(store: MerchantList | null) {
    const isLatest = this.turns.next();
    const askTrade = async () => {
      const trade = await HomePresenter.queryTrade(store);
      if (trade && isLatest()) this.takeTrade(trade);
    };
    const askProperty = async () => {
      const accounts = await HomePresenter.getProperty(store);
      if (accounts?.length && isLatest()) this.takeProperty(accounts);
    };
    await Promise.all([askTrade(), askProperty()]);
  }

  private takeTrade({ statistics, mallStatistics }: TradeResp) {
    this.statistics = statistics ?? new Statistics();
    const { totalOrderCnt, totalTradeAmt, totalTradeCnt } = this.statistics;
    Object.assign(this.values, this.statistics.toJson(), {
      totalOrderCntClient: totalOrderCnt,
      totalPrice: totalTradeCnt > 0 ? totalTradeAmt / totalTradeCnt : 0,
      totalCount: mallStatistics?.totalCount,
    });
  }

  private takeProperty(accounts: Property[]) {
    let [propertyBalance, propertyUnsettled, propertyCanUse] = [0, 0, 0];
    for (const { accountType, availableBalance } of accounts) {
      const amount = availableBalance ?? 0;
      if (accountType === 0) propertyUnsettled = amount;
      else if (accountType === 1) propertyCanUse = amount;
      else continue;
      propertyBalance += amount;
    }
    Object.assign(this.values, { propertyBalance, propertyUnsettled, propertyCanUse });
  }

  /** The figures in pages of rows: the second page is there only when more than three are chosen. */
  get pages(): Figure[][][] {
    const { totalOrderCnt, totalOrderAmt } = this.statistics;
    const fixed = [
      { label: "支付订单数", value: this.text(totalOrderCnt, 0) },
      { label: "营业额", value: this.text(totalOrderAmt) },
    ];
    const chosen = this.keys.map((key) => ({
      label: getStatisticsShowName(key),
      value: this.text(this.values[key], key === "totalTradeCnt" ? 0 : 2),
    }));
    const first = [fixed, chosen.slice(0, 3)];
    return chosen.length > 3 ? [first, [chosen.slice(3, 6), chosen.slice(6)]] : [first];
  }

  private text(value: number | null | undefined, digits = 2) {
    return this.shown ? (value?.toFixed(digits) ?? "") : "****";
  }
}
