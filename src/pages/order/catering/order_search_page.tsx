import { onMounted, ref, shallowRef } from "vue";
import * as Requests from "#/api/network/requests/catering_order";
import { ONLY_200, okOrToast } from "#/common/base/base_presenter";
import { Nothing } from "#/common/widgets/nothing";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import type { RestaurantOrder } from "#/model/catering_order/restaurant_order";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { TAKEAWAY } from "#/services/order/order_provider";
import { openOrder } from "./open_order";
import { takeawayActions } from "./order_actions";
import { OrderCard } from "./order_card";
import { foundCard } from "./order_card_text";
import css from "./order_search_page.module.css";

const actions = (order: RestaurantOrder) => (order.orderType === TAKEAWAY ? takeawayActions(order) : []);

/** Finds orders by their number. */
export const OrderSearchPage = page<StoreParams & { barcode?: string }>(
  "OrderSearchPage",
  ({ data, barcode }, self) => {
    const field = ref<HTMLInputElement>();
    const orderNo = ref(barcode ?? "");
    const found = shallowRef<RestaurantOrder[]>([]);
    const search = async () => {
      field.value?.blur();
      const reply = await Requests.orderListRestaurant({ order_no: orderNo.value });
      if (okOrToast(reply, ONLY_200)) found.value = reply.data?.list ?? [];
    };
    const open = async (order: RestaurantOrder) => {
      if (await openOrder(order, data?.merchantCode ?? null)) await search();
    };
    onMounted(() => field.value?.focus());

    return () => (
      <PageFrame
        v-slots={{
          bar: () => (
            <form
              class={css.bar}
              onSubmit={(event) => {
                event.preventDefault();
                void search();
              }}
            >
              <label class={css.field}>
                <Picture name="ic_search" size={18} />
                <input
                  ref={field}
                  type="search"
                  enterkeyhint="search"
                  placeholder="输入订单号"
                  v-model={orderNo.value}
                />
              </label>
              <button type="button" class={css.cancel} onClick={() => self.close()}>
                取消
              </button>
            </form>
          ),
          default: () => (
            <div class={css.found}>
              {found.value.map((order) => (
                <OrderCard
                  key={order.orderNo ?? ""}
                  order={order}
                  text={foundCard}
                  actions={actions}
                  onOpen={open}
                  onChanged={search}
                />
              ))}
              {found.value.length === 0 && <Nothing text="暂无订单" />}
            </div>
          ),
        }}
      />
    );
  },
);
