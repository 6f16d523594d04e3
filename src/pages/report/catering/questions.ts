import { shallowReactive } from "vue";
import * as Requests from "#/api/network/requests/catering_report";
import { ONLY_200, okOrToast } from "#/common/base/base_presenter";
import { untilPageCount, untilTotalCount } from "#/common/base/page_readers";
import type { Reply } from "#/model/base_resp";
import { RechargeData } from "#/model/catering_report/business_recharge_resp";
import { StatisticsResp } from "#/model/catering_report/business_statistics_resp";
import { TotalResp } from "#/model/catering_report/business_total_resp";
import { DataGoods } from "#/model/catering_report/data_business_goods_resp";
import { SalesHourData } from "#/model/catering_report/data_sales_hour_resp";
import { Data } from "#/model/catering_report/order_statistics_resp";
import type { ReportParams } from "#/router/path";
import { unlessFailed } from "#/services/lost_answer";
import { cateringStoreOrAll } from "#/services/store_scope";
import { dateOf, getCustomDateByPastDay } from "#/utils/date_util";
import { pagesOf, type ReportQuestion } from "#/widgets/report/report_state";

// The requests of the catering reports. Each gives its answer, or null after a refusal. An empty reply is an answer.

export const PAGE_SIZE = 20;

const storeOf = ({ store }: ReportQuestion) => ({ merchant_code: cateringStoreOrAll(store) });
const timesOf = ({ begin, end }: ReportQuestion) => ({ start_time: `${begin} 00:00:00`, end_time: `${end} 24:00:00` });

/** The same store and days for the next page. */
export const paramsOf = ({ store, begin, end }: ReportQuestion): ReportParams => ({
  data: store,
  beginDate: begin,
  endDate: end,
});

async function dataOf<T>(request: Promise<Reply & { data: T | null }>, empty: T) {
  const reply = await request;
  return okOrToast(reply, ONLY_200) ? (reply.data ?? empty) : null;
}

export const askTotal = (question: ReportQuestion) =>
  dataOf(Requests.requestBusinessTotal({ ...storeOf(question), ...timesOf(question) }), new TotalResp());

/**
 * The totals and, for a single day, those of the day before. The latter are filled in later, so that the page need not wait for
 * them.
 */
export async function askTotalAndBefore(question: ReportQuestion) {
  const of = await askTotal(question);
  if (!of) return null;
  if (question.begin !== question.end) return { of, before: undefined };
  const day = getCustomDateByPastDay(1, dateOf(question.begin));
  const totals = shallowReactive({ of, before: null as TotalResp | null });
  void unlessFailed(askTotal({ ...question, begin: day, end: day })).then((before) => {
    totals.before = before;
  });
  return totals;
}

export const askRecharge = (question: ReportQuestion) =>
  dataOf(Requests.requestBusinessRecharge({ ...timesOf(question), ...storeOf(question) }), new RechargeData());

const askList = (question: ReportQuestion, data_type: "0" | "1") =>
  dataOf(Requests.requestBusinessList({ ...timesOf(question), data_type, time_type: "0", ...storeOf(question) }), []);

/** Entry i is hour i. */
export const askHours = (question: ReportQuestion) => askList(question, "0");

/** The best first. */
export async function askStores(question: ReportQuestion) {
  const stores = await askList(question, "1");
  return stores?.sort((a, b) => (b.orderAmt ?? 0) - (a.orderAmt ?? 0)) ?? null;
}

/** The whole rankings, or one page of each. */
export const askGoods = (question: ReportQuestion, page?: number) =>
  dataOf(
    Requests.requestBusinessGoods({
      ...storeOf(question),
      ...timesOf(question),
      ...(page && { limit: PAGE_SIZE, page }),
    }),
    new DataGoods(),
  );

export const askPayments = (question: ReportQuestion) =>
  dataOf(Requests.requestStatisticsOrder({ ...timesOf(question), order_type: "-1", ...storeOf(question) }), new Data());

export const askMeals = (question: ReportQuestion) =>
  dataOf(
    Requests.requestGoodsDataSalesHour({ data_time: 0, data_type: 0, ...storeOf(question), ...timesOf(question) }),
    new SalesHourData(),
  );

/** This endpoint takes bare days. */
export const askCustomers = (question: ReportQuestion) =>
  dataOf(
    Requests.requestStoreBusinessStatistics({
      ...storeOf(question),
      start_time: question.begin,
      end_time: question.end,
    }),
    new StatisticsResp(),
  );

/** The settlement summary. The request takes no store, and none of its figures is shown. */
export async function askSettlement({ begin, end }: Omit<ReportQuestion, "store">) {
  const body = { statistics_type: 1, data_type: 1, start_date: begin, end_date: end, page: "1", limit: "20" };
  return okOrToast(await Requests.requestStatisticsBusiness(body), ONLY_200) || null;
}

/** The rows have no id: an order appears in the list once for each of its discounts. */
export const askDiscounts = (question: ReportQuestion) =>
  pagesOf(async (page) => {
    const body = { page, limit: PAGE_SIZE, ...timesOf(question), ...storeOf(question) };
    const reply = await Requests.getOrderDiscountList(body);
    return okOrToast(reply, ONLY_200) ? untilTotalCount(reply.data?.list, reply.data?.totalCount) : null;
  });

export const askRechargeOrders = (question: ReportQuestion) =>
  pagesOf(
    async (page) => {
      const paging = { page: String(page), limit: String(PAGE_SIZE) };
      const body = { ...timesOf(question), order_type: 3, order_type_biz: 0, ...storeOf(question), ...paging };
      const reply = await Requests.requestOrderList(body);
      return okOrToast(reply, ONLY_200) ? untilPageCount(page, reply.data?.list, reply.data) : null;
    },
    (order) => order.orderNo,
  );
