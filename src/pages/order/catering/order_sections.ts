import type { DetailRow } from "#/common/widgets/detail_rows";
import { DISCOUNT, type DiscountInfo, readDiscounts } from "#/model/catering_order/discount_info";
import type { GoodsSpec, OrderGoods, RestaurantOrder } from "#/model/catering_order/restaurant_order";
import { PAY_NAMES } from "#/resource/pay_names";
import { getPaidWith, getPayType, isPaid, isPickup, MIXED_PAY } from "#/services/order/order_provider";
import { moneyText } from "#/utils/money";
import { isNotEmpty } from "#/utils/string_tool";

/** A card with its caption. */
export interface Section {
  caption?: string;
  rows?: DetailRow[];
  goods?: OrderGoods[];
}

const row = (label: string, value: string | null | undefined): DetailRow => ({ label, value: value ?? "" });
const phone = (value: string | null | undefined): DetailRow => ({
  ...row("联系方式", value),
  dials: isNotEmpty(value),
});
/** An absent amount reads ￥0.0, which tells it from a real ￥0.00. */
const amount = (label: string, value: number | null | undefined) => row(label, moneyText(value, { absent: "0.0" }));
/** Returns `rows` only if `value` is not empty. */
const given = (value: unknown, ...rows: DetailRow[]) => (value == null || value === "" ? [] : rows);

const goodsOf = ({ orderGoods }: RestaurantOrder): Section[] =>
  orderGoods.length ? [{ caption: "商品信息", goods: orderGoods }] : [];

/** The store's own payment methods, which have no fixed name. */
const isCustom = (payType: number | null) => PAY_NAMES.partOfMixed[payType ?? 0] == null;

/** The payment rows: for a mixed payment, each method with its amount. The store's custom methods are recorded in `discounts`. */
export function payments(order: RestaurantOrder, discounts: DiscountInfo[]): DetailRow[] {
  if (order.payType !== MIXED_PAY) return given(getPaidWith(order), row("支付方式", getPaidWith(order)));
  if (!isPaid(order)) return [];
  const named = discounts
    .filter(({ discountType, payType }) => discountType === DISCOUNT.payment && isCustom(payType))
    .map(({ discountTitle, totalAmount }) => [discountTitle, totalAmount] as const);
  const ways = (order.mixPay ?? [])
    .filter(({ payType }) => !named.length || !isCustom(payType))
    .map((way) => [PAY_NAMES.partOfMixed[way.payType ?? -1] ?? way.payTypeName, way.receiptAmt] as const);
  const rows = [...ways, ...named].map(([name, paid], i) =>
    row(i ? "" : "支付方式", `${name ?? ""} ${moneyText(paid)}`),
  );
  return rows.length ? rows : [row("支付方式", getPayType(MIXED_PAY))];
}

/** An order taken in the store. */
export function cashierSections(order: RestaurantOrder): Section[] {
  const { orderTable: table, orderUser: user, orderEmployee: employee, orderMerchant } = order;
  const remark = orderMerchant?.merchantRemark;
  const discounts = readDiscounts(remark);
  return [
    {
      rows: [
        row("桌台号/取餐号", table?.tableCode ?? table?.table?.tableName ?? "-"),
        amount("优惠金额", order.orderDiscount?.discountAmt),
        amount("餐位费", table?.tablewareAmt),
        amount("打包费", table?.packAmt),
        row("桌台备注", table?.tableRemark || "无"),
        ...(discounts ? [] : given(remark, row("整单备注", remark))),
      ],
    },
    ...goodsOf(order),
    ...(user?.userName
      ? [{ caption: "会员信息", rows: [row("用户名称", user.userName), row("手机号", user.userTel)] }]
      : []),
    ...(discounts
      ? [
          {
            caption: "优惠信息",
            rows: discounts
              .filter(({ discountType }) => discountType !== DISCOUNT.payment)
              .map(({ discountTitle, discountAmt }) =>
                row(discountTitle ?? "", moneyText(Math.max(0, discountAmt ?? 0))),
              ),
          },
        ]
      : []),
    {
      caption: "其他信息",
      rows: [
        row("订单编号", order.orderNo),
        row("下单时间", employee?.createTime),
        ...(isPaid(order) ? [row("支付时间", order.payTime)] : []),
        ...payments(order, discounts ?? []),
        row("交易门点", order.merchantName),
        row("操作员", employee?.employeeName ? employee.orderEmployeeName : order.merchantName),
      ],
    },
  ];
}

/** A takeaway order. */
export function takeoutSections(order: RestaurantOrder): Section[] {
  const { orderDelivery: delivery, orderFetch: fetch, orderUser: user } = order;
  const collected = isPickup(order);
  const pickup: Section = {
    caption: "自提信息",
    rows: [row("联系人", fetch?.fetchShopName), phone(fetch?.fetchShopPhone)],
  };
  const way: Section = {
    caption: "外卖信息",
    rows: [
      ...given(delivery?.expectTime, row("送达时间", delivery?.expectTime)),
      row("联系人", delivery?.receiveName),
      phone(delivery?.receiveTel),
      row("配送方式", delivery?.deliveryTypeDetail),
      row("送货地址", delivery?.receiveAddress),
      ...given(delivery?.carrierName, row("配送员", delivery?.carrierName), row("配送员电话", delivery?.carrierTel)),
    ],
  };
  return [
    {
      rows: [
        amount("订单金额", order.orderAmt),
        ...(collected ? [row("自提号", fetch?.fetchCode)] : given(delivery?.daySeq, row("取单号", delivery?.daySeq))),
        amount("实收金额", order.payAmt),
        amount("优惠金额", order.orderDiscount?.discountAmt),
        ...((fetch?.packAmt ?? 0) > 0 ? [amount("餐盒费", order.orderTable?.packAmt ?? fetch?.packAmt)] : []),
        ...given(user?.userRemark, row("订单备注", user?.userRemark)),
      ],
    },
    ...goodsOf(order),
    collected ? pickup : way,
    {
      caption: "其他信息",
      rows: [
        row("订单编号", order.orderNo),
        row("下单时间", order.orderEmployee?.createTime),
        ...given(getPaidWith(order), row("支付方式", getPaidWith(order))),
        ...given(user?.userName, row("会员名称", user?.userName), phone(user?.userTel)),
      ],
    },
  ];
}

const choices = (chosen: GoodsSpec[] | null) =>
  (chosen ?? []).map(({ name, value }) => `${name ?? ""}:${value ?? ""}`).join(",");

/** What was chosen of a dish: specifications, attributes and add-ons, a line each. */
export function choicesOf({ goodsSpec, goodsAttr, goodsPlus }: OrderGoods): string[] {
  const plus = (goodsPlus ?? []).map(
    ({ plusName, plusCnt, plusAmt }) =>
      `${plusName ?? ""}x${plusCnt ?? ""} ${moneyText(plusAmt, { sign: "¥", absent: "" })}`,
  );
  return [choices(goodsSpec), choices(goodsAttr), plus.length ? `加料：${plus.join("，")}` : ""].filter(isNotEmpty);
}
