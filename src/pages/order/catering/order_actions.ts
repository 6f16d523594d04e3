import type { ButtonLook } from "#/common/widgets/button";
import { confirm } from "#/common/widgets/comm_dialog";
import type { RestaurantOrder } from "#/model/catering_order/restaurant_order";
import * as TakeoutPresenter from "#/pages/takeout/presenter/takeout_presenter";
import { sendOrLookUp } from "#/services/lost_answer";
import { isPickup, MEITUAN_CHANNEL, OrderStatus, OWN_CHANNEL } from "#/services/order/order_provider";

const { toAccept, cooking, ready, delivering } = OrderStatus;

/** The action codes of a status change. They are not the codes of the states. */
const FINISH = 0;
const ACCEPT = 1;
const PREPARED = 3;
const DELIVER = 4;

type Send = (order: RestaurantOrder) => Promise<boolean>;
const change =
  (action: number): Send =>
  ({ orderNo }) =>
    TakeoutPresenter.modifyOrderStatus(orderNo, action);
/** `take_out_type`: 1 for Meituan, 0 for every other platform. */
const takeoutType = ({ orderChannel }: RestaurantOrder) => (orderChannel === MEITUAN_CHANNEL ? 1 : 0);
const cancel: Send = async (order) =>
  (await confirm("确定取消该订单吗？", { canCancel: false, danger: true })) &&
  TakeoutPresenter.orderTakeoutCancel(order.orderNo, takeoutType(order));

/** What can be done with an order, and in which states. */
export interface OrderAction {
  label: string;
  status: number[];
  send: Send;
  look?: ButtonLook;
}
interface TakeawayAction extends OrderAction {
  /** true: for the store's own takeaway orders. false: for those of outside platforms. */
  own: boolean;
  /** Only on list cards. true: for pickup orders. false: for deliveries. Absent: for both. */
  pickup?: boolean;
}

/** In the order of the buttons: the next step comes last. */
const TAKEAWAY_ACTIONS: TakeawayAction[] = [
  { label: "取消", own: false, status: [toAccept, cooking], send: cancel, look: "danger" },
  { label: "配送完成", own: true, status: [delivering], send: change(FINISH) },
  { label: "确认自提", own: true, status: [ready], pickup: true, send: change(FINISH) },
  { label: "开始配送", own: true, status: [ready], pickup: false, send: change(DELIVER) },
  { label: "出餐", own: true, status: [cooking], send: change(PREPARED) },
  { label: "出餐", own: false, status: [cooking], send: ({ orderNo }) => TakeoutPresenter.orderPrepared(orderNo) },
  { label: "确认接单", own: true, status: [toAccept], send: change(ACCEPT) },
  {
    label: "确认接单",
    own: false,
    status: [toAccept],
    send: (order) => TakeoutPresenter.orderConfirm(order.orderNo, takeoutType(order)),
  },
];

const KITCHEN_ACTIONS: OrderAction[] = [
  { label: "出餐", status: [cooking], send: change(PREPARED) },
  { label: "取餐", status: [ready], send: change(FINISH) },
];

/** Sends an action. After a lost response the caller reloads the order, which shows what became of it. */
export const perform = async (action: OrderAction, order: RestaurantOrder) =>
  (await sendOrLookUp({ what: null, send: () => action.send(order) })).state;

const isIn = (order: RestaurantOrder) => (action: OrderAction) => action.status.includes(order.orderStatus ?? -1);

/** What a cashier order's state allows. */
export const kitchenActions = (order: RestaurantOrder): OrderAction[] => KITCHEN_ACTIONS.filter(isIn(order));

/** The actions that a takeaway order's state allows. Only list cards (`onList`) distinguish pickup from delivery. */
export function takeawayActions(order: RestaurantOrder, { onList = false } = {}): OrderAction[] {
  const collected = onList && isPickup(order);
  return TAKEAWAY_ACTIONS.filter(isIn(order)).filter(
    ({ own, pickup }) => own === (order.orderChannel === OWN_CHANNEL) && (pickup ?? collected) === collected,
  );
}
