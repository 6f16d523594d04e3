import { shallowRef } from "vue";
import { Loaded } from "#/common/loaded";
import { AutoText } from "#/common/widgets/auto_text";
import { Card } from "#/common/widgets/card";
import { LoadedView } from "#/common/widgets/loaded_view";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import { TileGrid } from "#/common/widgets/tile_grid";
import type { MerchantList } from "#/model/merchant_list_resp";
import { balancesOf, type Property } from "#/model/property/property";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { amountText } from "#/utils/money";
import { MerchantHead } from "#/widgets/store/account_grouping_widget";
import css from "./property.module.css";
import { getProperty } from "./property_presenter";

const SERVICES = [
  { label: "提现记录", picture: "ic_record_tx", path: Routes.withdrawalRecordPage },
  { label: "结算账单", picture: "ic_settlement_bills", path: Routes.settlementRecordPage },
] as const;

export const provider = () => <p class={css.provider}>由鸥屿管家提供服务</p>;

/** What a store holds on the platform. */
export const PropertyPage = page<StoreParams>("PropertyPage", ({ data }) => {
  const store = shallowRef(data ?? null);
  const accounts = new Loaded(() => getProperty(store.value));
  void accounts.load();

  const changeStore = (chosen: MerchantList) => {
    store.value = chosen;
    return accounts.load();
  };
  const openBalance = async (held: Property[]) => {
    await Application.pushForResult(Routes.balancePage, { data: held, merchant: store.value });
    await accounts.reload(); // money may have been withdrawn
  };
  const openService = ({ path }: (typeof SERVICES)[number]) => Application.push(path, { merchant: store.value });

  const card = (held: Property[]) => (
    <button type="button" class={css.funds} onClick={() => openBalance(held)}>
      <span class={css.fundsTitle}>
        资金账户
        <Picture name="ic_arrow_right" size={18} />
      </span>
      <span>可用店铺余额(元)</span>
      <AutoText class={css.figure} text={amountText(balancesOf(held).total)} minSize={18} />
    </button>
  );

  return () => (
    <PageFrame title="资产" v-slots={{ bottom: provider }}>
      <MerchantHead store={store.value} onChange={changeStore} />
      <div class={css.fundsPlace}>
        <LoadedView loaded={accounts} what="资金账户" draw={card} />
      </div>
      <Card rows title="资产服务">
        <TileGrid tiles={SERVICES} columns={3} onOpen={openService} />
      </Card>
    </PageFrame>
  );
});
