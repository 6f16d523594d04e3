import { ref } from "vue";
import { PageFrame } from "../../common/widgets/page_frame";
import { page } from "../../router/page";
import type { StoreParams } from "../../router/path";
import { SearchButton, SourceButton } from "./order_bar";
import { takeawayCard } from "./order_card_text";
import { TakeoutOrders } from "./order_lists";
import { SOURCES, type Source } from "./sources";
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
      <SearchButton store={store} />
    </>
  );
  return () => (
    <PageFrame
      title="外卖订单"
      v-slots={{ actions, default: () => <TakeoutOrderList orders={orders} text={takeawayCard} /> }}
    />
  );
});
