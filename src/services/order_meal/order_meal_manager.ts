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
import { moveUnsettled, newCartKey } from "#/services/payment/payment_follower";
import { amend, forget, recall, recalled, remember } from "#/services/unanswered";
import { cut } from "#/utils/money";
import { tidy } from "#/utils/num_util";
import { Observed } from "#/utils/observed";
import { atTable, forgetCoupons, hasCoupons, moveCoupons } from "./redeemed_coupons";

export type SentLine = Pick<OrderMenuGoods, "identity" | "goodsId" | "goodsName" | "goodsCnt">;

/** A snapshot of the cart as one request sent it; see sent_order.ts. */
export interface SentOrder {
  lines: SentLine[];
  /** Looks the request up: resolves to the order number if it provably arrived, else to null. */
  find: () => Promise<string | null>;
  /** For a pay-first order: the discount that was granted, and the amount that it took off. */
  granted?: Granted;
  off?: number;
}

/**
 * The carts whose bill was opened, by their table, and the unpaid orders that have come of them. One that is still there after a restart
 * may have taken money or vouchers.
 */
const CART = "cart";
const billsOf = (key: string) => recalled<string>(CART).filter(({ content }) => content === key);
/** Nobody needs to be asked about this cart or order any more. */
export const closeBill = (key: string) => forget(...billsOf(key));
/** A cart that was being paid when the app was closed may now be the order at its table, whose bill then asks about that payment. */
export async function takeOverPayments(tableId: Id, orderNo: string) {
  const carts = await recall<string>(CART, atTable(tableId));
  for (const { content } of carts) await moveUnsettled(content, orderNo);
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

  /** What the cart's payment and vouchers are kept under while there is no order number yet. It never repeats. */
  key = newCartKey();
  /** What is sent to place the order. */
  orderMenuBean = newOrder();
  /** The member whose prices apply. */
  cateringMember: CateringMember | null = null;
  /** The newest line first. */
  goodsList: OrderMenuGoods[] = [];
  totalCount = 0;
  totalAmount = 0;
  /** Dishes are added to an order that was placed before. */
  isAppendOrder = false;
  /** The store's ordering settings. The page that opens ordering sets them. */
  configData: ConfigData | null = null;

  /** The order that stood at the cart's table when the table was chosen. */
  orderAtTable: string | null = null;

  /** The requests whose response was lost. They may have arrived, so they are looked up before anything is sent again. */
  unanswered: SentOrder[] = [];

  get isPaidFirst() {
    return this.configData?.tableConfig?.base?.tableBusinessType === PAID_FIRST;
  }
  /** Guests pay first and collect their meal; there are no tables. */
  get isPickup() {
    return this.isPaidFirst && this.configData?.tableConfig?.base?.tableMode === PICKUP;
  }

  /** Extra warnings for the confirmation before the cart is discarded; "" if there are none. */
  get warning() {
    return [
      hasCoupons(this.key) && "已核销的优惠券不能恢复",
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

  /** Adds one portion of a dish. */
  autoAddGoods(goods: OrderMenuGoods) {
    const line = this.find(goods);
    if (line) line.goodsCnt += 1;
    else this.insert(goods, 1);
    this.calculateAmountAndCount();
  }

  /** Removes one portion of a dish, and the line with the last one. */
  autoDelGoods(goods: OrderMenuGoods) {
    const line = this.find(goods);
    if (!line) return;
    if (line.goodsCnt > 1) line.goodsCnt -= 1;
    else this.remove(line);
    this.calculateAmountAndCount();
  }

  /** Sets a dish's count to that of the given line; 0 removes the line. */
  autoUpdateGoods(goods: OrderMenuGoods) {
    const line = this.find(goods);
    if (!line) this.insert(goods, goods.goodsCnt);
    else if (goods.goodsCnt > 0) line.goodsCnt = goods.goodsCnt;
    else this.remove(line);
    this.calculateAmountAndCount();
  }

  /** Adds a dish as configured in its options sheet. An identical line is merged with it and keeps its packing status. */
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

  /** Replaces a line with its changed version. */
  updateGoods(goods: OrderMenuGoods) {
    const line = this.find(goods);
    if (line) this.goodsList[this.goodsList.indexOf(line)] = goods;
    this.calculateAmountAndCount();
  }

  /** Sets a count that is being typed. The line stays at 0, because the user may type another digit. */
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

  /** Sets each menu dish's `buyCnt` to its count in the cart, summed over all its variants. */
  resetGoodsListBadge(dishes: GoodsModel[]) {
    const counts = this.countDishes();
    for (const dish of dishes) dish.buyCnt = counts.get(dish.goodsId) ?? 0;
    return dishes;
  }
  private countDishes() {
    const counts = new Map<Id, number>();
    for (const { goodsId, goodsCnt } of this.goodsList) counts.set(goodsId, (counts.get(goodsId) ?? 0) + goodsCnt);
    return counts;
  }

  private find(goods: OrderMenuGoods) {
    const { identity } = goods;
    return this.goodsList.find((line) => line.identity === identity);
  }
  private insert(goods: OrderMenuGoods, count: number) {
    // The cart was emptied, so this is another meal. Only if it is the same again, its bill asks about the last payment.
    if (this.isPickup && !this.goodsList.length) void moveUnsettled(this.key, newCartKey());
    goods.goodsCnt = count;
    this.goodsList.unshift(goods);
  }
  private remove(line: OrderMenuGoods) {
    this.goodsList.splice(this.goodsList.indexOf(line), 1);
  }

  // --- the order ---

  /** Where the guests sit. At a pickup store all are at one place. */
  get place() {
    const { merchantCode, table } = this.orderMenuBean;
    return table?.tableId == null ? `store ${merchantCode}` : atTable(table.tableId);
  }
  /** What a meal that is collected is known by, as no table leads to its order: its store, amount and dishes. */
  get meal() {
    if (!this.isPickup) return undefined;
    const dishes = [...this.countDishes()].filter(([, count]) => count > 0).map(([id, count]) => `${id}×${count}`);
    return [this.place, this.amount, ...dishes.sort()].join(" ");
  }
  /** The cart is about to be paid. Returns the bills that were open at this table when the app was closed. */
  async openBill() {
    const carts = await recall<string>(CART, this.place);
    const left = carts.filter(({ content }) => content !== this.key);
    if (left.length === carts.length) await remember(CART, this.place, this.key);
    return left;
  }
  /**
   * The cart has become an order that is not paid yet. If it is collected, no table leads back to it after a restart, so the next bill
   * has to ask about it.
   */
  async leaveBillTo(orderNo: string) {
    if (this.isPickup) await Promise.all(billsOf(this.key).map((one) => amend({ ...one, content: orderNo })));
  }
  private renew() {
    void closeBill(this.key);
    this.key = newCartKey();
  }

  /** Sets the member and reprices every line; null restores the base prices. */
  setCateringMember(member: CateringMember | null) {
    if (member && this.cateringMember?.memberId === member.memberId) return;
    this.cateringMember = member;
    for (const line of this.goodsList) line.salePrice = tidy(line.getMemberPrice(this.memberLevelId) + line.plusPrice);
    this.calculateAmountAndCount();
  }

  setOrderTable(
    tableId: Id,
    tableName: string | null,
    tableCnt: number | null,
    enableShare: boolean | null,
    orderNo: string | null = null,
  ) {
    this.orderMenuBean.table = new MenuTable({ tableId, tableName, tableCnt, enableShare });
    this.orderAtTable = orderNo;
  }

  /** The guests have changed tables. */
  tableTurned({ tableId, tableName, isShared, orderNo }: DeskInfoDetails) {
    const { table } = this.orderMenuBean;
    void moveCoupons(this.place, atTable(tableId));
    for (const one of billsOf(this.key)) void amend({ ...one, subject: atTable(tableId) });
    this.setOrderTable(tableId, tableName, table?.tableCnt ?? null, !isShared, orderNo);
  }
  /** Starts a new order for other guests who share the table. Redeemed vouchers stay with the first guests. */
  tableShared({ tableId, tableName, tableNum, orderNo }: DeskInfoDetails) {
    const { table } = this.orderMenuBean;
    if (hasCoupons(this.key)) toast(`已核销的优惠券留在${table?.tableName ?? "原桌台"}，该桌结账时可以抵扣`);
    void moveCoupons(this.key, this.place);
    this.clear();
    this.unanswered = [];
    this.renew();
    this.setOrderTable(tableId, tableName, tableNum, false, orderNo);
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

  /** Completes an order that is paid at once. The checkout sets its remark and discount. */
  createPrePayOrder(orderPay: OrderPay) {
    this.complete();
    this.orderMenuBean.orderPay = orderPay;
  }

  /** The dishes that were put in since a request was sent. */
  addedSince(sent: SentOrder) {
    return surplus(this.goodsList, sent.lines);
  }
  /** The dishes that were removed since a request was sent. */
  removedSince(sent: SentOrder) {
    return surplus(sent.lines, this.goodsList);
  }
  /**
   * Call this when an unanswered request turns out to have arrived. Only the dishes added since stay in the cart, to be appended to
   * that order.
   */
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

  /** Switches the cart to adding dishes to an existing order, at the prices of that order's member. */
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
    this.setOrderTable(order.tableId, order.tableName, order.tableCnt, order.enableShare, order.orderNo);
    this.setCateringMember(order.member);
  }

  /** Ends the order. The next one is for the same store. */
  clearAll() {
    const { merchantCode, merchantName } = this.orderMenuBean;
    this.clear();
    this.unanswered = [];
    void forgetCoupons(this.key);
    this.isAppendOrder = false;
    this.cateringMember = null;
    this.orderMenuBean = newOrder();
    this.renew();
    this.setOrderMerchant(merchantCode, merchantName);
  }
}

const countOf = (lines: SentLine[], { identity }: SentLine) =>
  lines.find((line) => line.identity === identity)?.goodsCnt ?? 0;

/** The quantities by which `lines` exceed `others`. */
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
