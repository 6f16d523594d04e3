import * as Requests from "#/api/network/requests/catering_report";
import { ONLY_200, okOrToast } from "#/common/base/base_presenter";
import { untilPageCount, wholeList } from "#/common/base/page_readers";
import { PagedList } from "#/common/paged_list";
import { Data } from "#/model/catering_report/goods_sales_resp";
import type { MerchantList } from "#/model/merchant_list_resp";
import { cateringStoreOrAll } from "#/services/store_scope";
import * as DateUtil from "#/utils/date_util";
import { amountText } from "#/utils/money";
import { Observed } from "#/utils/observed";

interface Column {
  title: string;
  /** The backend's code for sorting by this column. */
  sort?: number;
}
const GOODS_COLUMNS: Column[] = [
  { title: "商品名称" },
  { title: "销量/套餐", sort: 0 },
  { title: "小计" },
  { title: "商品金额(元)", sort: 1 },
];
const PACKAGE_COLUMNS: Column[] = [
  { title: "商品名称" },
  { title: "商品销量", sort: 1 },
  { title: "商品金额(元)", sort: 3 },
];

export const TABS = ["销售统计", "单品统计", "套餐统计"];
const SINGLE = 1;
const PACKAGE = 2;

/** Both ends as "yyyy-MM-dd HH:mm:ss". */
export interface Period {
  startTime: string;
  endTime: string;
}
export const PERIODS = [
  { title: "昨日", obj: "yesterday" },
  { title: "今日", obj: "today" },
  { title: "其他", obj: "other" },
] as const;

const OTHER = 2;

/** What a store sold in a period, sorted by the backend. Each row holds one text for each column. */
export class GoodsStatisticsSalesState extends Observed {
  tab = 0;
  sort = 0;
  /** The index of the chosen period in PERIODS. */
  segment = 1;
  readonly rows = new PagedList<string[]>((page) => (this.tab === PACKAGE ? this.askPackages() : this.askGoods(page)));
  /** Works out the chosen period for each load: 今日 reaches up to now, and both 今日 and 昨日 move on with the calendar. */
  private period = today;
  /** The period of the rows on screen, for their further pages. */
  private asked = today();

  constructor(public store: MerchantList | null) {
    super();
  }

  get columns() {
    return this.tab === PACKAGE ? PACKAGE_COLUMNS : GOODS_COLUMNS;
  }

  selectTab(tab: number) {
    this.tab = tab;
    this.sort = tab === PACKAGE ? 1 : 0;
    return this.rows.load();
  }
  sortBy(sort: number) {
    this.sort = sort;
    return this.rows.reload({ fromTop: true });
  }
  selectStore(store: MerchantList) {
    this.store = store;
    return this.rows.load();
  }
  showYesterday() {
    return this.showPeriod(0, yesterday);
  }
  showToday() {
    return this.showPeriod(1, today);
  }
  showOther(period: Period) {
    return this.showPeriod(OTHER, () => period);
  }
  private showPeriod(segment: number, period: () => Period) {
    this.segment = segment;
    this.period = period;
    return this.rows.load();
  }

  /** When the day has changed. */
  async reload() {
    if (this.segment !== OTHER) await this.rows.load();
  }

  private timesOf(page: number) {
    if (page === 1) this.asked = this.period();
    return { start_time: this.asked.startTime, end_time: this.asked.endTime };
  }

  private async askGoods(page: number) {
    const body = {
      ...this.timesOf(page),
      page,
      limit: 1000,
      sortType: 0,
      sort_column: this.sort,
      stat_meal_type: this.tab === SINGLE ? 1 : undefined,
      merchant_code: cateringStoreOrAll(this.store),
    };
    const reply = await Requests.getGoodsStatisticsGoodsSales(body);
    if (!okOrToast(reply, ONLY_200)) return null;
    const data = reply.data ?? new Data();
    const sold = untilPageCount(page, data.goodsStatisticsSales?.list, data.goodsStatisticsSales);
    const rows = sold.rows.map((row) => goodsRow(row.goodsName, row, row.goodsItemSubtotal));
    if (page === 1) rows.unshift(goodsRow("合计", data, data.goodsSubtotal));
    return { ...sold, rows };
  }

  private async askPackages() {
    const body = {
      ...this.timesOf(1),
      data_sale: 1,
      data_type: 0,
      data_sort: this.sort,
      merchant_code: cateringStoreOrAll(this.store),
    };
    const reply = await Requests.getGoodsDataSales(body);
    if (!okOrToast(reply, ONLY_200)) return null;
    const { salesList = [], salesTotal } = reply.data ?? {};
    const row = (name: string | null, sold?: { salesCnt: number; salesAmt: number }) => [
      name ?? "",
      String(sold?.salesCnt ?? 0),
      amountText(sold?.salesAmt),
    ];
    return wholeList([row("合计", salesTotal), ...salesList.map((sold) => row(sold.goodsName, sold))]);
  }
}

function yesterday(): Period {
  const day = DateUtil.getYesterdayDate();
  return { startTime: `${day} 00:00:00`, endTime: `${day} 23:59:59` };
}
const today = (): Period => ({ startTime: `${DateUtil.getTodayDate()} 00:00:00`, endTime: DateUtil.getNowDateStr() });

interface Sold {
  singleGoodsCnt: number;
  packageGoodsCnt: number;
  singleGoodsAmt: number;
  packGoodsAmt: number;
}
const goodsRow = (name: string | null, sold: Sold, subtotal: number) => [
  name ?? "",
  sold.packageGoodsCnt > 0 ? `${sold.singleGoodsCnt}/${sold.packageGoodsCnt}` : String(sold.singleGoodsCnt),
  String(subtotal),
  amountText(sold.singleGoodsAmt + sold.packGoodsAmt, { format: "plain" }),
];
