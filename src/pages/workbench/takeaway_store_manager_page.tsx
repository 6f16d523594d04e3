import { defineComponent } from "vue";
import * as Requests from "#/api/network/requests/workbench";
import { ONLY_200, okOrToast } from "#/common/base/base_presenter";
import { wholeList } from "#/common/base/page_readers";
import { PagedList } from "#/common/paged_list";
import { Button } from "#/common/widgets/button";
import { ListView } from "#/common/widgets/list_view";
import { PageFrame } from "#/common/widgets/page_frame";
import type { SimpleStore } from "#/model/workbench/simple_store_list_resp";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import type { ChannelParams } from "#/router/routes/home";
import { openChannelAuth } from "#/services/channel_auth";
import { CHANNEL } from "./channel";
import css from "./takeaway_store_manager_page.module.css";

const StoreRow = defineComponent(
  (props: { store: SimpleStore; channel: string; onBind: (merchantCode: string | null) => unknown }) => () => {
    const { store, channel, onBind } = props;
    return (
      <article class={css.row}>
        <div class={css.store}>
          <p>{store.merchantName}</p>
          <p class={css.code}>门店编号：{store.merchantCode}</p>
        </div>
        <Button small class={css.bind} onClick={() => onBind(store.merchantCode)}>
          绑定{channel}门店
        </Button>
      </article>
    );
  },
);

/** A brand's stores, each of which is bound to its shop in one sales channel. */
export const TakeawayStoreManagerPage = page<ChannelParams>("TakeawayStoreManagerPage", ({ channelType, title }) => {
  const stores = new PagedList<SimpleStore>(async () => {
    const reply = await Requests.requestStoreListSimple({ merchant_status: 0 });
    return okOrToast(reply, ONLY_200, { centered: true }) ? wholeList(reply.data) : null;
  });
  const bind = (merchantCode: string | null) =>
    channelType === String(CHANNEL.douyin)
      ? Application.push(Routes.tikTokPoiBindPage, { merchantCode })
      : openChannelAuth(channelType, merchantCode);
  const row = (store: SimpleStore) => (
    <StoreRow key={store.merchantCode ?? ""} store={store} channel={title} onBind={bind} />
  );
  return () => (
    <PageFrame title={`${title}管理`}>
      <ListView list={stores} row={row} empty="还没有门店" />
    </PageFrame>
  );
});
