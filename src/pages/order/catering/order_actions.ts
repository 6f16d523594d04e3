import type { ButtonLook } from "#/common/widgets/button";
import { confirm } from "#/common/widgets/comm_dialog";
import type { RestaurantOrder } from "#/model/catering_order/restaurant_order";
import * as TakeoutPresenter from "#/pages/takeout/presenter/takeout_presenter";
import { isPickup, MEITUAN_CHANNEL, OrderStatus, OWN_CHANNEL, stateOf } from "#/services/order/order_provider";
import { moveOrder } from "#/services/order/order_state";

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
const cancel: Send = (order) => TakeoutPresenter.orderTakeoutCancel(order.orderNo, takeoutType(order));

/** What can be done with an order, and in which states. */
export interface OrderAction {
  label: string;
  status: number[];
  /** What the user is asked first. */
  question?: string;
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
  {
    label: "取消",
    own: false,
    status: [toAccept, cooking],
    question: "确定取消该订单吗？",
    send: cancel,
    look: "danger",
  },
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

/**
 * Asks and sends. `merchantCode` is that of the store on the page. Unless the user said no (null), the caller then reads the order anew,
 * which also shows what became of it after a lost response.
 */
export async function perform({ question, send }: OrderAction, order: RestaurantOrder, merchantCode?: string | null) {
  if (question && !(await confirm(question, { canCancel: false, danger: true }))) return null;
  const read = () => TakeoutPresenter.getOrderDetails(order.orderNo ?? "", merchantCode);
  return moveOrder({ order, read, stateOf, what: null, send: () => send(order) });
}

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
