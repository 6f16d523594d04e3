import { reactive } from "vue";
import * as GoodsRequests from "#/api/network/requests/goods";
import * as Requests from "#/api/network/requests/report";
import * as TradeRequests from "#/api/network/requests/trade";
import { createOwnRequest, createRequest } from "#/api/request_data_factory";
import { ANY_SUCCESS, ONLY_SUCCESS, okOrToast } from "#/common/base/base_presenter";
import { untilEmpty, untilPageCount } from "#/common/base/page_readers";
import { loginInfo } from "#/global";
import type { Id } from "#/model/record";
import { BusinessIncomeStatisticsTotal } from "#/model/report/business_income_statistics";
import { Statistics } from "#/model/trade_resp";
import { toast } from "#/overlay/toast";
import { isHeadOfficeOperator, storeOrAll } from "#/services/store_scope";
import { randomInt } from "#/utils/num_util";
import type { Interval } from "#/widgets/report/filters";
import { pagesOf, type ReportQuestion } from "#/widgets/report/report_state";

// The requests of the retail reports. Each gives its answer, or null after a refusal. An empty reply is an answer.

const PAGE_SIZE = 20;
const BY_DAY = 2;

const digitsOf = (day: string) => day.replaceAll("-", "");

const tradeParams = ({ begin, end }: ReportQuestion, more: object) => ({
  appId: loginInfo().appId,
  random: randomInt(8),
  beginDate: digitsOf(begin),
  beginTime: "000000",
  endDate: digitsOf(end),
  endTime: "235959",
  ...more,
  key: loginInfo().key,
});

export async function queryTrade(question: ReportQuestion) {
  const merchantCode = isHeadOfficeOperator() ? storeOrAll(question.store) : loginInfo().merchantCode;
  const reply = await TradeRequests.queryTrade({
    ...tradeParams(question, { orderType: -1 }),
    merchantCode: merchantCode ?? "",
  });
  return okOrToast(reply, ONLY_SUCCESS) ? (reply.statistics ?? new Statistics()) : null;
}

/** All stores of the account, whichever is chosen. */
export async function queryMerchantTrade(question: ReportQuestion) {
  const stores = await pagesOf(
    async (pageNumber) => {
      const reply = await Requests.queryMerchantTrade(tradeParams(question, { pageSize: PAGE_SIZE, pageNumber }));
      return okOrToast(reply, ONLY_SUCCESS) ? untilPageCount(pageNumber, reply.statisticsList, reply) : null;
    },
    (store) => store.merchantCode,
  );
  await stores?.list.load();
  return stores?.list ?? null;
}

/** A statement for each day, week or month; today's is asked for by day. */
export async function getBaseStatistics({ store, begin, end, type }: ReportQuestion & Interval) {
  const params = createRequest(store, {
    superMerchantCode: loginInfo().appId,
    beginDate: `${digitsOf(begin)}000000`,
    endDate: `${digitsOf(end)}235959`,
    type: Math.max(BY_DAY, type),
  });
  const reply = await Requests.zqStatementStatistics(params);
  if (!okOrToast(reply, ONLY_SUCCESS)) return null;
  if (!reply.result?.length) toast("无统计数据");
  return reply.result ?? [];
}

export async function getGoodsCategory() {
  const params = createOwnRequest({ categoryScene: "1", merchantCode: loginInfo().appId });
  const reply = await GoodsRequests.requestCategoryList(params);
  return okOrToast(reply, ANY_SUCCESS) ? (reply.result ?? []) : null;
}

/** What a category's goods sold, and the totals that came with the latest page. */
export async function businessIncomeStatistics({ store, begin, end }: ReportQuestion, goodsCategoryId: Id) {
  const latest = reactive({ total: new BusinessIncomeStatisticsTotal() });
  const goods = await pagesOf(async (currentPage) => {
    const params = createRequest(store, {
      startTime: begin,
      endTime: end,
      pageSize: PAGE_SIZE,
      currentPage,
      goodsCategoryId,
    });
    const reply = await Requests.businessIncomeStatistics(params);
    if (!okOrToast(reply, ANY_SUCCESS)) return null;
    // The empty page that ends the list may come without totals.
    if (reply.result?.data || currentPage === 1)
      latest.total = reply.result?.data ?? new BusinessIncomeStatisticsTotal();
    return untilEmpty(reply.result?.items);
  });
  return goods && { ...goods, latest };
}
