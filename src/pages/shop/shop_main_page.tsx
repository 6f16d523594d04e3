import { ref } from "vue";
import { BottomTabs } from "#/common/widgets/bottom_tabs";
import { PageFrame } from "#/common/widgets/page_frame";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { ShopOrderPage } from "./order/shop_order_page";
import { ShopPage } from "./shop_page";

const TABS = [
  { label: "订单管理", picture: "ic_shop_orders" },
  { label: "店铺管理", picture: "ic_store_logo" },
] as const;

/** The online mall: two tabs, of which only the one on screen exists. */
export const ShopMainPage = page<StoreParams>("ShopMainPage", ({ data = null }, self) => {
  const current = ref(0);
  const show = (tab: number) => {
    // Switching tabs unmounts the order list, so it is blocked like leaving the page while an order is being changed.
    if (!self.holdsBack()) current.value = tab;
  };
  const bottom = () => <BottomTabs tabs={TABS} value={current.value} onChange={show} />;
  return () => (
    <PageFrame v-slots={{ bottom }}>{current.value === 0 ? <ShopOrderPage /> : <ShopPage store={data} />}</PageFrame>
  );
});
