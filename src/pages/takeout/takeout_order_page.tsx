import { ref } from "vue";
import { PageFrame } from "#/common/widgets/page_frame";
import { SearchButton, SourceButton } from "#/pages/order/catering/order_bar";
import { takeawayCard } from "#/pages/order/catering/order_card_text";
import { TakeoutOrders } from "#/pages/order/catering/order_lists";
import { SOURCES, type Source } from "#/pages/order/catering/sources";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { TakeoutOrderList } from "./takeout_order_list";

/** The takeaway orders on a page of their own. */
export const TakeoutOrderPage = page<StoreParams>("TakeoutOrderPage", ({ data: store = null }) => {
  const orders = new TakeoutOrders(store);
  const source = ref(SOURCES[0]!);
  const choose = (chosen: Source) => {
    source.value = chosen;
    return orders.showChannel(chosen.channel);
  };
  const actions = () => (
    <>
      <SourceButton source={source.value} onChange={choose} />
      <SearchButton orders={orders} />
    </>
  );
  return () => (
    <PageFrame
      title="外卖订单"
      v-slots={{ actions, default: () => <TakeoutOrderList orders={orders} text={takeawayCard} /> }}
    />
  );
});
