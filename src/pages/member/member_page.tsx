/*
 * Shows the number of members and today's member trade for one store or for all, with links to the
 * member list and the member code. Two separate TodaysFigures hold the trade and the member
 * counts, and both read the chosen store when they make their request. Choosing a store therefore
 * sets it first and then loads both. If either fails, its figures read "--" and a retry appears.
 */
import { shallowRef } from "vue";
import { createMemberUrl } from "#/api/qrcode_util";
import { keepsFresh, keepsToday } from "#/common/keeps_fresh";
import { type Loaded, TodaysFigures } from "#/common/loaded";
import { Card } from "#/common/widgets/card";
import { FigureGrid } from "#/common/widgets/figure_grid";
import { LinearGroup, LinearLayout } from "#/common/widgets/form_rows";
import { LoadFailed } from "#/common/widgets/load_failed";
import { PageFrame } from "#/common/widgets/page_frame";
import { RefreshView } from "#/common/widgets/refresh_view";
import textCss from "#/common/widgets/text.module.css";
import { loginInfo } from "#/global";
import type { MerchantList } from "#/model/merchant_list_resp";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import { storeOrAll } from "#/services/store_scope";
import { MerchantHead } from "#/widgets/store/account_grouping_widget";
import shared from "./member.module.css";
import css from "./member_page.module.css";
import { balanceText } from "./member_parts";
import * as MemberPresenter from "./member_presenter";

/** Always the signed-in merchant's code, whichever store is chosen. */
function showMemberCode() {
  const { merchantId, merchantName } = loginInfo();
  // The id becomes text, as it serves both as the cache key and as the content of the member URL.
  // A missing id gives an empty text.
  const cacheKey = String(merchantId ?? "");
  const code = { from: 1, cacheKey, cacheUrl: createMemberUrl(cacheKey), cacheMsg: merchantName ?? "" };
  return Application.push(Routes.qrCodeDetailPage, code);
}

/** A figure that could not be loaded must not read 0. */
const shown = (loaded: Loaded<unknown>, figure: string | number | null | undefined) =>
  loaded.status === "failed" ? "--" : (figure ?? 0);

/** How many members there are, and what they have spent today. */
export const MemberPage = page("MemberPage", () => {
  // Null stands for all stores; storeOrAll() turns it into what the requests need.
  const store = shallowRef<MerchantList | null>(null);
  // The loader reads the store at the time of each request, so a later reload follows the store
  // chosen by then.
  const trade = new TodaysFigures(() => MemberPresenter.queryTrade(storeOrAll(store.value)));
  const members = new TodaysFigures(() => MemberPresenter.queryMemberNew(storeOrAll(store.value)));

  // Serves both the pull to refresh and the retry, so a retry asks for both parts even if only one
  // of them failed.
  const refresh = () => Promise.all([trade.reload(), members.reload()]);
  const showStore = (chosen: MerchantList | null) => {
    // Must come before the loads below, which would otherwise ask for the store chosen before.
    store.value = chosen;
    return Promise.all([trade.load(), members.load()]);
  };
  // Starts with all stores. The result is not awaited, so the page is drawn while the figures
  // load.
  void showStore(null);
  keepsFresh(trade); // a deduction counts in the day's trade
  // Both hold figures of the current day, so both are handed over here, while the line above
  // concerns the trade alone.
  keepsToday(trade, members);

  return () => (
    <PageFrame title="会员管理">
      <div class={shared.column}>
        <MerchantHead withAll store={store.value} onChange={showStore} />
        <div class={[shared.rest, shared.scrolls]}>
          <RefreshView onRefresh={refresh}>
            <Card class={shared.spaced}>
              <div class={css.totals}>
                <p class={textCss.quiet}>会员总计</p>
                <p>
                  <span class={css.total}>{shown(members, members.value?.totalCount)}</span>人
                </p>
                <p class={textCss.quiet}>
                  今日新增会员<span class={css.today}>{shown(members, members.value?.count)}</span>人
                </p>
              </div>
              <FigureGrid
                figures={[
                  {
                    label: "会员交易金额",
                    value: shown(trade, balanceText(trade.value?.amount, "¥ ")),
                  },
                  { label: "会员交易笔数", value: shown(trade, trade.value?.count) },
                ]}
              />
              {[trade, members].some(({ status }) => status === "failed") && (
                <LoadFailed compact text="会员数据未能加载，点此重试" onRetry={refresh} />
              )}
            </Card>
            <LinearGroup>
              <LinearLayout label="会员列表" arrow onClick={() => Application.push(Routes.memberList)} />
              <LinearLayout label="查看会员码" placeholder="邀请顾客成为会员" arrow onClick={showMemberCode} />
            </LinearGroup>
          </RefreshView>
        </div>
      </div>
    </PageFrame>
  );
});
