import { Loaded } from "#/common/loaded";
import { readDiscounts } from "#/model/catering_order/discount_info";
import type { DeskInfoDetails } from "#/model/desk_management/desk_info";
import { MerchantList } from "#/model/merchant_list_resp";
import { CateringMember, CateringMemberLevel } from "#/model/order_meal/catering_member_list";
import type { OrderDetailParams } from "#/router/routes/order_meal";
import { unlessFailed } from "#/services/lost_answer";
import { OrderMealManager } from "#/services/order_meal/order_meal_manager";
import * as OrderMealPresenter from "#/services/order_meal/order_meal_presenter";
import { hasCoupons } from "#/services/order_meal/redeemed_coupons";
import { print, slip } from "#/services/order_meal/statement";
import { Observed } from "#/utils/observed";
import { tellLeftOut } from "./order_meal_pay_page_state";

/** An open order's page state, which also sets up the cart for adding dishes to it. */
export class OrderMealDetailPageState extends Observed {
  readonly loaded = new Loaded(() => OrderMealPresenter.orderQuery(this.wanted.merchantCode, this.wanted.orderNo));
  member: CateringMember | null = null;
  private enableShare: boolean;
  /** The target of the last table change, until the order has been reloaded. */
  private turnedTo: DeskInfoDetails | null = null;
  private shouldPrint: boolean;
  private readonly cart = OrderMealManager.instance;

  constructor(private readonly wanted: OrderDetailParams) {
    super();
    this.enableShare = wanted.enableShare;
    this.shouldPrint = wanted.isSelectedPrint ?? false;
  }

  get order() {
    return this.loaded.value;
  }

  async load() {
    const { loaded, turnedTo } = this;
    // After a table change the old order is cleared at once: it names a table that other guests may have taken.
    const order = await (turnedTo ? loaded.load() : loaded.reload());
    if (!order) return;
    if (turnedTo && String(turnedTo.tableId) === String(order.orderTable?.table?.tableId)) {
      this.enableShare = !turnedTo.childTables?.length;
    }
    this.turnedTo = null;
    const memberId = order.orderMember?.memberId ?? null;
    if (memberId !== null) {
      this.member =
        (await unlessFailed(OrderMealPresenter.cateringMemberQuery(order.merchantCode, memberId))) ?? this.member;
    } else if (this.shouldPrint) {
      print(slip(order));
    }
    this.shouldPrint = false;
    await tellLeftOut(this.wanted, order);
  }

  get isPaid() {
    return this.order?.payStatus === 1;
  }
  /** Where guests pay first, more dishes make an order of their own, which would take this one's place at the table. */
  get mustBePaidFirst() {
    return this.cart.isPaidFirst && !this.isPaid;
  }
  /** The merchant's remark, or "" if that field holds the JSON record of a discount. */
  get remark() {
    const remark = this.order?.orderMerchant?.merchantRemark;
    return readDiscounts(remark) ? "" : (remark ?? "").trim();
  }
  /** The order's store; until the order is loaded, the store that was asked. */
  get store() {
    const { merchantCode, merchantName } = this.order ?? { ...this.wanted, merchantName: null };
    return new MerchantList({ merchantCode, merchantName });
  }
  get table() {
    const { merchantCode, orderTable, orderEmployee } = this.order!;
    const { orderNo } = this.wanted;
    const { tableId = null, tableName = null } = orderTable?.table ?? {};
    const employeeId = orderEmployee?.orderEmployeeId ?? null;
    const warning = !this.isPaid && hasCoupons(orderNo) ? "该订单还未结账，已核销的优惠券不能恢复" : "";
    return { merchantCode, orderNo, employeeId, tableId, tableName, enableShare: this.enableShare, warning };
  }

  /** What is put into the cart from now on is for this order. */
  addDishes() {
    const { merchantName, orderTable } = this.order!;
    const tableCnt = orderTable?.tableCnt ?? null;
    const member = this.member ?? this.orderMember;
    this.cart.appendOrder({ ...this.table, merchantName, tableCnt, member });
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

  /** The guests have moved to `table`, or may have: the order says where they are. */
  tableTurned(table: DeskInfoDetails) {
    this.turnedTo = table;
    return this.load();
  }

  /** Other guests have sat down at the order's table: what is put into the cart from now on is theirs. */
  tableShared({ tableId, tableName, tableNum, orderNo }: DeskInfoDetails) {
    const { merchantCode, merchantName } = this.store;
    this.enableShare = false;
    this.cart.setOrderMerchant(merchantCode, merchantName);
    this.cart.setOrderTable(tableId, tableName, tableNum, false, orderNo);
  }
}
