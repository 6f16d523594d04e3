import { readDiscounts } from "#/model/catering_order/discount_info";
import type { RestaurantOrder } from "#/model/catering_order/restaurant_order";
import type { DeskInfoDetails } from "#/model/desk_management/desk_info";
import { MerchantList } from "#/model/merchant_list_resp";
import { CateringMember, CateringMemberLevel } from "#/model/order_meal/catering_member_list";
import { OrderMealManager } from "#/services/order_meal/order_meal_manager";
import * as OrderMealPresenter from "#/services/order_meal/order_meal_presenter";
import { print, slip } from "#/services/order_meal/statement";
import { Observed } from "#/utils/observed";

interface Wanted {
  merchantCode: string | null;
  orderNo: string;
  enableShare: boolean;
  isSelectedPrint?: boolean;
}

/** An open order, and what follows for the cart when dishes are added to it. */
export class OrderMealDetailPageState extends Observed {
  order: RestaurantOrder | null = null;
  member: CateringMember | null = null;
  hasFailed = false;
  enableShare: boolean;
  private shouldPrint: boolean;
  private readonly cart = OrderMealManager.instance;

  constructor(private readonly wanted: Wanted) {
    super();
    this.enableShare = wanted.enableShare;
    this.shouldPrint = wanted.isSelectedPrint ?? false;
  }

  async load() {
    this.hasFailed = false;
    const { merchantCode, orderNo } = this.wanted;
    const order = await OrderMealPresenter.orderQuery(merchantCode, orderNo).catch(() => null);
    this.hasFailed = !order && !this.order;
    if (!order) return;
    this.order = order;
    const memberId = order.orderMember?.memberId ?? null;
    if (memberId !== null) {
      this.member = await OrderMealPresenter.cateringMemberQuery(order.merchantCode, memberId).catch(() => this.member);
    } else if (this.shouldPrint) {
      print(slip(order));
    }
    this.shouldPrint = false;
  }

  get isPaid() {
    return this.order?.payStatus === 1;
  }
  /** A remark in words: a discount leaves its record in the same place. */
  get remark() {
    const remark = this.order?.orderMerchant?.merchantRemark;
    return readDiscounts(remark) ? "" : (remark ?? "").trim();
  }
  /** The order's store; until the order is there, the one it was asked of. */
  get store() {
    const { merchantCode, merchantName } = this.order ?? { ...this.wanted, merchantName: null };
    return new MerchantList({ merchantCode, merchantName });
  }
  get table() {
    const { merchantCode, orderTable, orderEmployee } = this.order!;
    const { tableId = null, tableName = null } = orderTable?.table ?? {};
    const employeeId = orderEmployee?.orderEmployeeId ?? null;
    return { merchantCode, employeeId, tableId, tableName, enableShare: this.enableShare };
  }

  /** What is put into the cart from now on is for this order. */
  addDishes() {
    const { orderNo, merchantName, orderTable, goodsCnt } = this.order!;
    const tableCnt = orderTable?.tableCnt ?? null;
    const member = this.member ?? this.orderMember;
    this.cart.appendOrder({ ...this.table, orderNo, merchantName, tableCnt, goodsCnt, member });
  }

  /** What the order itself knows of its member, whose prices count also when the member could not be looked up. */
  private get orderMember() {
    const { orderMember, orderUser } = this.order!;
    if (orderMember?.memberId == null) return null;
    return new CateringMember({
      memberId: orderMember.memberId,
      memberName: orderUser?.userName,
      mobile: orderUser?.userTel,
      memberLevel: new CateringMemberLevel({ levelId: orderMember.memberLevelId }),
    });
  }

  /** Other guests have sat down at the order's table: what is put into the cart from now on is theirs. */
  tableShared({ tableId, tableName, tableNum }: DeskInfoDetails) {
    const { merchantCode, merchantName } = this.store;
    this.enableShare = false;
    this.cart.setOrderMerchant(merchantCode, merchantName);
    this.cart.setOrderTable(tableId, tableName, tableNum, false);
  }
}
