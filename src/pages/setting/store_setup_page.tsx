import { Loaded } from "#/common/loaded";
import { LinearGroup, LinearLayout } from "#/common/widgets/form_rows";
import { LoadFailed } from "#/common/widgets/load_failed";
import { NetImage } from "#/common/widgets/net_image";
import { PageFrame } from "#/common/widgets/page_frame";
import { BUSINESS_STATUSES, BusinessStatusData, CHANNEL } from "#/model/setting/store_business_resp";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { Path } from "#/router/path";
import { Routes } from "#/router/routes";
import { requestStoreBusiness, requestStoreInfo } from "./store_presenter";
import css from "./store_setup.module.css";

/** Shown for a state that could not be loaded, since 休息中 would say that the store is closed. */
const UNKNOWN = "--";

/** The signed-in store: whether it is open, and which of its sales channels are. */
export const StoreSetupPage = page("StoreSetupPage", () => {
  const store = new Loaded(requestStoreInfo);
  const business = new Loaded(requestStoreBusiness);
  const load = () => Promise.all([store.reload(), business.reload()]);
  void load();

  const row = (label: string, value: string | undefined, path: Path) => {
    const open = async () => {
      await Application.pushForResult(path);
      await business.reload();
    };
    return <LinearLayout label={label} value={value} arrow onClick={open} />;
  };
  const hasFailed = () => business.status === "failed";
  const stateOf = (status: number | null) => (hasFailed() ? UNKNOWN : status === CHANNEL.on ? "营业中" : "休息中");

  const draw = ({ merchantStatus, tableStatus, takeStatus, fetchStatus }: BusinessStatusData) => (
    <>
      <h2 class={css.caption}>基本信息</h2>
      <LinearGroup>
        <LinearLayout label="门店名称" value={store.value?.merchantName} />
        <LinearLayout label="门店电话" value={store.value?.storePhone} />
        {row(
          "营业状态",
          hasFailed() ? UNKNOWN : BUSINESS_STATUSES[merchantStatus ?? -1],
          Routes.businessStatusSettingPage,
        )}
      </LinearGroup>
      <h2 class={css.caption}>基础设置</h2>
      <LinearGroup>
        {row("堂食设置", stateOf(tableStatus), Routes.dineinSetupPage)}
        {row("外卖设置", stateOf(takeStatus), Routes.takeawaySettingPage)}
        {row("自提设置", stateOf(fetchStatus), Routes.pickupSettingPage)}
      </LinearGroup>
    </>
  );

  return () => (
    <PageFrame title="门店设置" backText="我的">
      {(store.status === "failed" || hasFailed()) && (
        <LoadFailed compact text="门店信息未能加载，点此重试" onRetry={load} />
      )}
      <header class={css.store}>
        <span class={css.logo}>
          <NetImage src={store.value?.storeShow?.logo ?? null} size={76} fallback="ic_store_logo" />
        </span>
        <h2>{store.value?.merchantName}</h2>
      </header>
      {draw(business.value ?? new BusinessStatusData())}
    </PageFrame>
  );
});
