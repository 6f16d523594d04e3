import { cateringInfo, Global, onSessionEnd } from "#/global";
import type { Granted } from "#/model/catering_order/reduction";
import type { DeskInfoDetails } from "#/model/desk_management/desk_info";
import type { GoodsModel } from "#/model/dish/dish_goods_resp";
import type { CateringMember } from "#/model/order_meal/catering_member_list";
import {
  Device,
  type Discount,
  MenuTable,
  OrderMenuBean,
  type OrderMenuGoods,
  type OrderPay,
  OrderRemark,
} from "#/model/order_meal/order_menu_bean";
import type { ConfigData } from "#/model/order_meal/store_config_resp";
import type { Id } from "#/model/record";
import { toast } from "#/overlay/toast";
import { cut } from "#/utils/money";
import { tidy } from "#/utils/num_util";
import { Observed } from "#/utils/observed";
import { atTable, CART, forgetCoupons, hasCoupons, moveCoupons } from "./redeemed_coupons";

export type SentLine = Pick<OrderMenuGoods, "identity" | "goodsId" | "goodsName" | "goodsCnt">;

/** The cart as one request sent it; see sent_order.ts. */
export interface SentOrder {
  lines: SentLine[];
  /** Looks it up: the order's number on proof that it arrived, else null. */
  find: () => Promise<string | null>;
  /** Of a pay-first order: what was granted, and what the reduction took off. */
  granted?: Granted;
  off?: number;
}

/** `table_mode` and `table_business_type` of a store's settings. */
const PICKUP = 0;
const PAID_FIRST = 1;

let current: OrderMealManager | null = null;
onSessionEnd(() => {
  current = null;
});

/**
 * The cart of dine-in ordering: the one order that is being made up for a table or at the counter. Screens draw from it and change
 * it only through its operations, so that counts and amounts always agree.
 */
export class OrderMealManager extends Observed {
  /** The session's cart, made when it is first asked for. */
  static get instance() {
    current ??= new OrderMealManager();
    return current;
  }

  /** Tells this order's cart from the next one's. */
  number = 1;
  /** What is sent to place the order. */
  orderMenuBean = newOrder();
  /** Whose prices count. */
  cateringMember: CateringMember | null = null;
  /** The newest line first. */
  goodsList: OrderMenuGoods[] = [];
  totalCount = 0;
  totalAmount = 0;
  /** Dishes are added to an order that was placed before. */
  isAppendOrder = false;
  /** How the store takes orders; whoever opens ordering puts it here. */
  configData: ConfigData | null = null;

  /** The requests whose response was lost. They may have arrived, so they are looked up before anything is sent again. */
  unanswered: SentOrder[] = [];

  /** Guests collect their meal; there are no tables. */
  get isPickup() {
    return this.configData?.tableConfig?.base?.tableMode === PICKUP;
  }
  get isPaidFirst() {
    return this.configData?.tableConfig?.base?.tableBusinessType === PAID_FIRST;
  }

  /** What the user must know before the cart is given up, beside losing its dishes; "" when there is nothing. */
  get warning() {
    return [
      hasCoupons(CART) && "已核销的优惠券不能恢复",
      this.unanswered.length > 0 && "上一次下单结果未知，菜品可能已经下单，请先核对",
    ]
      .filter(Boolean)
      .join("；");
  }

  /** The total, cut to the cent. */
  get amount() {
    return cut(this.totalAmount);
  }

  get memberLevelId(): Id {
    return this.cateringMember?.memberLevel?.levelId ?? null;
  }

  // --- lines ---

  /** One more of a dish. */
  autoAddGoods(goods: OrderMenuGoods) {
    const line = this.find(goods);
    if (line) line.goodsCnt += 1;
    else this.insert(goods, 1);
    this.calculateAmountAndCount();
  }

  /** One less of a dish; the last one takes the line with it. */
  autoDelGoods(goods: OrderMenuGoods) {
    const line = this.find(goods);
    if (!line) return;
    if (line.goodsCnt > 1) line.goodsCnt -= 1;
    else this.remove(line);
    this.calculateAmountAndCount();
  }

  /** As many of a dish as the given line says; 0 takes the line away. */
  autoUpdateGoods(goods: OrderMenuGoods) {
    const line = this.find(goods);
    if (!line) this.insert(goods, goods.goodsCnt);
    else if (goods.goodsCnt > 0) line.goodsCnt = goods.goodsCnt;
    else this.remove(line);
    this.calculateAmountAndCount();
  }

  /** Puts in what a choice sheet made up. The same choice made before is one line with it, and stays packed. */
  addGoods(goods: OrderMenuGoods) {
    const line = this.find(goods);
    if (line) {
      goods.goodsCnt += line.goodsCnt;
      goods.goodsPackStatus = line.goodsPackStatus;
      this.goodsList[this.goodsList.indexOf(line)] = goods;
    } else {
      this.insert(goods, goods.goodsCnt);
    }
    this.calculateAmountAndCount();
  }

  /** Puts a changed line in its place. */
  updateGoods(goods: OrderMenuGoods) {
    const line = this.find(goods);
    if (line) this.goodsList[this.goodsList.indexOf(line)] = goods;
    this.calculateAmountAndCount();
  }

  /** A count typed into a line. At 0 the line stays, so that the next digit finds it. */
  setGoodsCnt(goods: OrderMenuGoods, count: number) {
    const line = this.find(goods);
    if (line) line.goodsCnt = count;
    this.calculateAmountAndCount();
  }

  deleteGoodsAt(index: number) {
    if (index >= 0) this.goodsList.splice(index, 1);
    this.calculateAmountAndCount();
  }

  clear() {
    this.goodsList.splice(0);
    this.calculateAmountAndCount();
  }

  /** What a line costs: its portions and, when they are packed, the fee for each. */
  getItemTotalAmt(goods: OrderMenuGoods) {
    const packFee = goods.goodsPackStatus === 1 ? goods.packFee : 0;
    return cut(goods.goodsCnt * goods.salePrice + goods.goodsCnt * packFee);
  }

  calculateAmountAndCount() {
    for (const line of this.goodsList) line.goodsAmount = this.getItemTotalAmt(line);
    this.totalCount = this.goodsList.reduce((sum, line) => sum + line.goodsCnt, 0);
    this.totalAmount = this.goodsList.reduce((sum, line) => sum + line.goodsAmount, 0);
  }

  /** Writes beside each dish of a menu how many of it are in the cart, however they were made. */
  resetGoodsListBadge(dishes: GoodsModel[]) {
    const counts = new Map<Id, number>();
    for (const { goodsId, goodsCnt } of this.goodsList) counts.set(goodsId, (counts.get(goodsId) ?? 0) + goodsCnt);
    for (const dish of dishes) dish.buyCnt = counts.get(dish.goodsId) ?? 0;
    return dishes;
  }

  private find(goods: OrderMenuGoods) {
    const { identity } = goods;
    return this.goodsList.find((line) => line.identity === identity);
  }
  private insert(goods: OrderMenuGoods, count: number) {
    goods.goodsCnt = count;
    this.goodsList.unshift(goods);
  }
  private remove(line: OrderMenuGoods) {
    this.goodsList.splice(this.goodsList.indexOf(line), 1);
  }

  // --- the order ---

  /** Everybody's prices follow the member: null puts the base prices back. */
  setCateringMember(member: CateringMember | null) {
    if (member && this.cateringMember?.memberId === member.memberId) return;
    this.cateringMember = member;
    for (const line of this.goodsList) line.salePrice = tidy(line.getMemberPrice(this.memberLevelId) + line.plusPrice);
    this.calculateAmountAndCount();
  }

  setOrderTable(tableId: Id, tableName: string | null, tableCnt: number | null, enableShare: boolean | null) {
    this.orderMenuBean.table = new MenuTable({ tableId, tableName, tableCnt, enableShare });
  }

  /** The guests have changed tables. */
  tableTurned({ tableId, tableName, isShared }: DeskInfoDetails) {
    const { table } = this.orderMenuBean;
    moveCoupons(atTable(table?.tableId ?? null), atTable(tableId));
    this.setOrderTable(tableId, tableName, table?.tableCnt ?? null, !isShared);
  }
  /** Other guests have sat down at the same table: what follows is their order. Vouchers stay with the first guests. */
  tableShared({ tableId, tableName, tableNum }: DeskInfoDetails) {
    const { table } = this.orderMenuBean;
    if (hasCoupons(CART)) toast(`已核销的优惠券留在${table?.tableName ?? "原桌台"}，该桌结账时可以抵扣`);
    moveCoupons(CART, atTable(table?.tableId ?? null));
    this.clear();
    this.unanswered = [];
    this.number += 1;
    this.setOrderTable(tableId, tableName, tableNum, false);
  }

  /** The store that the order is for. */
  setOrderMerchant(merchantCode: string | null, merchantName: string | null) {
    Object.assign(this.orderMenuBean, { merchantCode, merchantName });
  }

  setOrderRemark(remark: OrderRemark | null) {
    this.orderMenuBean.remark = remark;
  }

  setOrderDiscount(discount: Discount | null) {
    this.orderMenuBean.discount = discount;
  }

  /** Completes an order that is paid after the meal. */
  createPayOrder(remark: string | null) {
    this.complete();
    this.setOrderRemark(new OrderRemark({ merchantRemark: remark?.trim() ?? null }));
    this.setOrderDiscount(null);
  }

  /** Completes an order that is paid at once. Its remark and discount are the checkout's. */
  createPrePayOrder(orderPay: OrderPay) {
    this.complete();
    this.orderMenuBean.orderPay = orderPay;
  }

  /** The dishes that were put in since a request was sent. */
  addedSince(sent: SentOrder) {
    return surplus(this.goodsList, sent.lines);
  }
  /** The dishes that were taken out since. */
  removedSince(sent: SentOrder) {
    return surplus(sent.lines, this.goodsList);
  }
  /** A request has arrived in this order: what was put in since stays in the cart, to be added to it. */
  hasArrived(sent: SentOrder, orderNo: string) {
    const added = this.addedSince(sent);
    for (const line of this.goodsList) line.goodsCnt = countOf(added, line);
    this.goodsList.splice(0, Infinity, ...this.goodsList.filter(({ goodsCnt }) => goodsCnt > 0));
    this.orderMenuBean.orderNo = orderNo;
    this.isAppendOrder = true;
    this.unanswered = [];
    this.calculateAmountAndCount();
  }

  private complete() {
    const order = this.orderMenuBean;
    order.memberId = this.cateringMember?.memberId ?? null;
    order.orderAmt = this.amount;
    order.goods = this.goodsList;
    if (!this.isAppendOrder) order.employeeId = cateringInfo().employeeId;
  }

  /** What follows is added to an order that was placed before, for its member. */
  appendOrder(order: {
    orderNo: string | null;
    employeeId: Id;
    merchantCode: string | null;
    merchantName: string | null;
    tableId: Id;
    tableName: string | null;
    tableCnt: number | null;
    enableShare: boolean | null;
    member: CateringMember | null;
  }) {
    this.isAppendOrder = true;
    Object.assign(this.orderMenuBean, { orderNo: order.orderNo, employeeId: order.employeeId });
    this.setOrderMerchant(order.merchantCode, order.merchantName);
    this.setOrderTable(order.tableId, order.tableName, order.tableCnt, order.enableShare);
    this.setCateringMember(order.member);
  }

  /** Ends the order. The next one is for the same store. */
  clearAll() {
    const { merchantCode, merchantName } = this.orderMenuBean;
    this.clear();
    this.unanswered = [];
    forgetCoupons(CART);
    this.isAppendOrder = false;
    this.cateringMember = null;
    this.orderMenuBean = newOrder();
    this.number += 1;
    this.setOrderMerchant(merchantCode, merchantName);
  }
}

const countOf = (lines: SentLine[], { identity }: SentLine) =>
  lines.find((line) => line.identity === identity)?.goodsCnt ?? 0;

/** What `lines` have more than `others`. */
const surplus = (lines: SentLine[], others: SentLine[]): SentLine[] =>
  lines.flatMap((line) => {
    const { identity, goodsId, goodsName } = line;
    const goodsCnt = tidy(line.goodsCnt - countOf(others, line));
    return goodsCnt > 0 ? { identity, goodsId, goodsName, goodsCnt } : [];
  });

/** An order for the signed-in store, taken by the signed-in employee on this device. */
function newOrder() {
  const { merchantCode, merchantName, employeeId } = cateringInfo();
  const device = new Device({ deviceNo: Global.deviceNo, deviceVer: Global.deviceVersion ?? "" });
  const order = new OrderMenuBean({ merchantCode, employeeId, device });
  order.merchantName = merchantName;
  return order;
}
