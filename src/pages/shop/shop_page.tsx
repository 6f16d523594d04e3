import { defineComponent, shallowRef } from "vue";
import { keepsToday } from "#/common/keeps_fresh";
import { Loaded, TodaysFigures } from "#/common/loaded";
import { FigureGrid } from "#/common/widgets/figure_grid";
import { LinearGroup, LinearLayout } from "#/common/widgets/form_rows";
import { LoadFailed } from "#/common/widgets/load_failed";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import type { MerchantList } from "#/model/merchant_list_resp";
import type { PictureName } from "#/resource/pictures";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import type { ShopModes } from "#/router/routes/shop";
import { moneyText } from "#/utils/money";
import { StoreTitle, showMerchantBottomDialog } from "#/widgets/store/account_grouping_widget";
import { hoursText } from "./management/hours";
import { modesOf } from "./management/shop_management_state";
import * as ShopManagementPresenter from "./presenter/shop_management_presenter";
import css from "./shop_page.module.css";

const summaryOf = ({ selfRaisingSwitch, takeoutSwitch, selfLocalSwitch }: ShopModes) =>
  [selfRaisingSwitch && "自提", takeoutSwitch && "外送", selfLocalSwitch && "堂食"].filter(Boolean).join("、");

/** The tab 店铺管理: a store's mall today, and links to its goods and settings. */
export const ShopPage = defineComponent((props: { store: MerchantList | null }) => {
  const store = shallowRef(props.store);
  const trade = new TodaysFigures(() => ShopManagementPresenter.queryTrade(store.value));
  const modes = new Loaded(async () => {
    const rules = await ShopManagementPresenter.managementSettingDetails(store.value);
    return rules && modesOf(rules);
  });
  const load = () => Promise.all([trade.load(), modes.load()]);
  void load();
  keepsToday(trade);

  const chooseStore = async () => {
    const chosen = await showMerchantBottomDialog(store.value);
    if (!chosen) return;
    store.value = chosen;
    await load();
  };
  const toManagementPage = async () => {
    const changed = await Application.pushForResult(Routes.shopManagement, { data: store.value });
    if (changed) modes.set(changed);
    else await modes.reload();
  };

  const entry = (label: string, picture: PictureName, onClick: () => unknown, noDivider = false) => (
    <LinearLayout
      {...{ label, onClick, noDivider }}
      arrow
      v-slots={{ icon: () => <Picture name={picture} size={28} /> }}
    />
  );
  return () => {
    const today = trade.value;
    const summary = modes.value && summaryOf(modes.value);
    return (
      <PageFrame title="线上商城" background="var(--accent-ground)" onColor>
        <div class={css.page}>
          <header class={css.top}>
            <StoreTitle class={css.store} store={store.value} onChoose={chooseStore} />
            <p class={css.hours}>{hoursText(modes.value?.takeoutSwitchVal, "  ")}</p>
            <FigureGrid
              size="large"
              figures={[
                { label: "今日订单", value: today?.totalTradeCnt ?? "--" },
                {
                  label: "今日收入",
                  value: today ? moneyText(today.totalTradeAmt, { sign: "¥", format: "real" }) : "--",
                },
              ]}
            />
            {[trade, modes].some(({ status }) => status === "failed") && (
              <LoadFailed compact onColor text="数据未能加载，点此重试" onRetry={load} />
            )}
          </header>
          <div class={css.rows}>
            <LinearGroup>
              {entry("商品管理", "ic_menu_goods", () => Application.push(Routes.goodsPage, { data: store.value }))}
              {entry("经营方式", "ic_shop_modes", toManagementPage, true)}
              {summary && (
                <button type="button" class={css.modes} onClick={toManagementPage}>
                  已开启{summary}
                </button>
              )}
            </LinearGroup>
            <LinearGroup>{entry("更多设置", "ic_shop_more", () => Application.push(Routes.shopSetting))}</LinearGroup>
          </div>
        </div>
      </PageFrame>
    );
  };
});
