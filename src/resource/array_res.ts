import { PAY_NAMES } from "./pay_names";

/** A choice of a filter or form: its text, and the code by which the backends know it. */
interface Choice<T> {
  readonly title: string;
  readonly obj: T;
}
type Choices<T> = readonly Choice<T>[];

/** Choices whose codes are their places, from 0. */
const numbered = (...titles: string[]): Choices<number> => titles.map((title, obj) => ({ title, obj }));
/** The same with the codes as text, as catering orders carry them. */
const codedByText = (...titles: string[]): Choices<string> => titles.map((title, i) => ({ title, obj: String(i) }));

// Stock enquiry and ledger
export const goodsStatusArray: Choices<number | null> = [
  { title: "全部", obj: null },
  ...numbered("在售", "售罄", "预淘汰", "淘汰"),
];
export const stockDirectionArray = numbered("入库", "出库");
export const stockBillTypeArray = numbered(
  "配送单",
  "库存调整单",
  "入库单",
  "退货单",
  "配退收货单",
  "差异单",
  "库存调拨单",
  "盘点单",
  "直配单",
  "自采入库单",
  "销售单",
  "销售退货单",
  "商品退货单",
  "快速盘点单",
);

// Catering orders
export const orderSourceArray = codedByText("收银软件", "商户APP", "点餐APP", "小程序", "收款设备", "码牌支付");
export const payTypeArray = codedByText(...PAY_NAMES.orderFilter);
export const orderStatusArray = codedByText("未支付", "已关闭", "已完成", "已取消");
export const payStatusArray = codedByText("未支付", "支付成功", "支付失败");

/** There is no 5. */
export const merchantTypeArray: Choices<number> = [
  ...numbered("直营店", "加盟店", "供应商", "总仓", "中转仓"),
  { title: "合作店", obj: 6 },
  { title: "合伙人店", obj: 7 },
];
export const taxRateArray: Choices<string> = [0, 1, 3, 6, 9, 11, 13].map((percent) => ({
  title: `${percent}%`,
  obj: (percent / 100).toFixed(2),
}));

// Periods
export const dateTimeStockArray = numbered("今天", "昨天", "近7天", "近30天");
export const dateTimeAccountArray = numbered("昨日", "近周");

// Stock documents
export const transferOrderStatusArray = numbered("待提交", "未审核", "待调出", "待调入", "已完成", "已驳回", "已作废");
export const transferTypeArray = numbered("店间调拨", "店内调拨");
export const adjustOrderTagArray = numbered("入库", "出库");
export const adjustOrderTypeArray = numbered("报损", "报溢", "领用", "其他");
export const adjustOrderStatusArray = numbered("待提交", "待审核", "已完成");
