// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from "vitest";
import type { LineText } from "#/model/device/line_text";
import { OrderGoods } from "#/model/retail_order/order_goods";
import { ShopOrderTakeout } from "#/model/shop/shop_order_takeout";
import { fakeBackend } from "#/testing/fake_backend";
import { signInAs } from "#/testing/sign_in";
import { createGoodsLine } from "./print_format_helper";

/**
 * `tell` does nothing until `init` passes its listener to `watch`; afterwards it reports
 * connection states. `jobs` collects what the queue hands to the printer.
 */
const printer = vi.hoisted(() => ({ tell: (_: number) => {}, jobs: [] as { data: object[] }[] }));
vi.mock("#/platform/bluetooth_printer", () => ({
  watch: async (listener: (state: number) => void) => {
    printer.tell = listener;
  },
  // The job is confirmed at once, so the queue goes straight on to the next one.
  printReceipt: async (job: { data: object[] }) => void printer.jobs.push(job),
}));

const { CustomBluetoothPrint } = await import("./custom_bluetooth_print");
const { printReceipt, printRefundReceipt } = await import("./print_util");
const ShopOrderPrintHelper = await import("./shop_order_print_helper");
const { printOrder } = await import("#/services/push/pushed_papers");
const SharedPreHelper = await import("#/services/sharedpre_helper");

// This must come before the first `printer.tell(1)`, which would otherwise reach the empty
// function and leave the printer disconnected.
CustomBluetoothPrint.init();
/**
 * A key joins the digits of align, weight, width and height. A combination that is not listed puts
 * "undefined" before the text, so an unexpected style fails the comparison.
 */
const SHAPES = new Map([
  ["0000", ""],
  ["1000", "| "],
  ["1111", "# "],
]);
/** What was printed since the last look, a text for each line: "# " marks a title, "| " what is centred. */
const papers = async () => {
  // The queue works asynchronously, so one real timer turn lets it hand over its jobs before they
  // are taken out.
  await new Promise((resolve) => setTimeout(resolve));
  return printer.jobs.splice(0).map(({ data }) =>
    (data as LineText[]).map(({ content, align, weight, width, height }) => {
      const shape = SHAPES.get(`${align}${weight}${width}${height}`);
      return `${shape}${content}`;
    }),
  );
};
/**
 * The rule between sections has 31 dashes, one fewer than the line under the goods title, which
 * the first test spells out with 32.
 */
const RULE = `| ${"-".repeat(31)}`;

const CLOUD_RECEIPT = "fillPrintTicket";
const CLOUD_TICKET = "api/order/supplementPrint";
let backend: ReturnType<typeof fakeBackend>;

beforeEach(async () => {
  // Only `Date` is faked, which fixes the printed times. Timers stay real, because `papers` and
  // `vi.waitFor` depend on them.
  vi.useFakeTimers({ now: new Date(2026, 4, 1, 12, 30, 5), toFake: ["Date"] });
  signInAs({ retail: { merchantName: "海风小馆", operatorName: "林小海", appId: "H1" } });
  backend = fakeBackend({ [CLOUD_RECEIPT]: { code: "SUCCESS" }, [CLOUD_TICKET]: { code: "SUCCESS" } });
  // Connecting releases whatever an earlier test left waiting for the printer, and `papers` throws
  // that away, so each test starts with no jobs.
  printer.tell(1);
  await papers();
});

/**
 * The cola costs 3.5 × 2 = 7.0. The pears go by weight: 3.3 × 1.5 is 4.95, less the discount of
 * 0.5 makes 4.45, while their quantity column still shows 1.
 */
const cola = new OrderGoods({ goodsName: "可乐", price: 3.5, quantity: 2, discountAmount: 0, goodsType: 0 });
const pears = new OrderGoods({
  goodsName: "雪梨",
  price: 3.3,
  quantity: 1,
  goodsWeight: "1.5",
  discountAmount: 0.5,
  goodsType: 3,
});

test("a collection's receipt, printed once more with all that an order can have", async () => {
  // With `payTime` given, the time of payment differs from that of printing. The refund is passed
  // as -5.5 and printed as 5.5.
  printReceipt(12, "ALIPAY", "A1", {
    reprint: true,
    payTime: "2026-05-01 09:00:00",
    orderGoodsList: [cola, pears],
    discountAmount: 0.5,
    refundAmount: -5.5,
    remark: "打包",
  });
  expect(await papers()).toEqual([
    [
      "# 收款单据补打",
      "| ",
      "# 海风小馆",
      "| ",
      "订单号：A1",
      "付款时间：2026-05-01 09:00:00",
      "打印时间：2026-05-01 12:30:05",
      "门店：海风小馆",
      "操作员：林小海",
      RULE,
      "商品名称    价格   数量  金额",
      `| ${"-".repeat(32)}`,
      "可乐\r\n            3.5    2     7.0",
      "雪梨\r\n            3.3    1     4.45",
      "订单金额：12.0",
      "支付宝支付：12.0",
      "优惠金额：0.5",
      "退款金额：5.5",
      RULE,
      "备注：打包",
      RULE,
      "| 谢谢惠顾",
    ],
  ]);
  expect(backend.sent(CLOUD_RECEIPT)).toHaveLength(1);
});

// Price, quantity and amount belong at columns 12, 19 and 25. The price 1288.88 ends at 19, so the
// quantity moves to 20. The amount 185184.0 would start at 26 and end at 34, two beyond the paper,
// so the indent shrinks from 12 to 10. In the last row the end would be 35, which leaves an indent
// of 9.
test.each([
  ["3.5", "2", "7.0", "            3.5    2     7.0"],
  [null, "2", "7.0", "                   2     7.0"],
  ["1288.88", "2", "2577.76", "            1288.88 2    2577.76"],
  ["1.5", "123456", "185184.0", "          1.5    123456 185184.0"],
  ["128888.88", "12", "1546666.56", "         128888.88 12 1546666.56"],
])("price %s and quantity %s keep a space between them, and the row fits the paper", (price, quantity, amount, row) => {
  expect(createGoodsLine(amount, quantity, "", price)).toBe(`\r\n${row}`);
});

test("a first receipt leaves out what there is nothing to say of, and asks no cloud printer", async () => {
  // Amounts of zero leave out their lines, and an empty payment type leaves only the word 支付.
  // Without a `payTime`, the current time stands in both places.
  printReceipt(30, "", "A2", { discountAmount: 0, refundAmount: 0 });
  const [lines] = await papers();
  expect(lines?.slice(0, 1)).toEqual(["# 收款单据"]);
  expect(lines?.slice(5)).toEqual([
    "付款时间：2026-05-01 12:30:05",
    "打印时间：2026-05-01 12:30:05",
    "门店：海风小馆",
    "操作员：林小海",
    RULE,
    "订单金额：30.0",
    "支付：30.0",
    RULE,
    "备注：",
    RULE,
    "| 谢谢惠顾",
  ]);
  expect(backend.sent(CLOUD_RECEIPT)).toEqual([]);
});

test("a refund prints its amount without the sign, which the cloud ticket keeps; that goes out without a printer, too", async () => {
  printRefundReceipt(-8, "WXPAY", "R1", "A1");
  expect((await papers())[0]).toEqual([
    "# 退款单据补打",
    "| ",
    "# 海风小馆",
    "| ",
    "退款单号：R1",
    "原收款单号：A1",
    "退款时间：2026-05-01 12:30:05",
    "打印时间：2026-05-01 12:30:05",
    "门店：海风小馆",
    "操作员：林小海",
    RULE,
    "微信退款：8.0",
    RULE,
    "备注：",
    RULE,
    "| 谢谢惠顾",
  ]);
  // The paper now waits for the printer instead of being printed, while the cloud request goes out
  // as before, which makes two in all.
  printer.tell(0);
  printRefundReceipt(-8, "WXPAY", "R1", "A1");
  expect(await papers()).toEqual([]);
  expect(backend.sent(CLOUD_RECEIPT)).toHaveLength(2);
  expect(backend.sent(CLOUD_RECEIPT)[1]).toEqual(
    expect.objectContaining({ refundNo: "R1", orderNo: "A1", refundAmount: "-8" }),
  );
});

/**
 * `more` is spread last, so a case can replace any field, also with null.
 */
const order = (more: object = {}) =>
  ShopOrderTakeout.fromJson({
    orderNo: "M1",
    deliveryType: 1,
    expectTime: "18:00",
    fetchCode: "1001",
    createTime: "20260501120000",
    orderMallGoodsList: [
      { goodsName: "沙茶面", goodsQuantity: 2, goodsPrice: 18.8 },
      { goodsName: "全羊宴", goodsQuantity: 1, goodsPrice: 1288.88 },
    ],
    packageFee: 2,
    deliveryFeeAmount: 0,
    totalAmount: 39.6,
    couponTotalAmount: 3,
    activityTotalAmount: 0,
    receiptAmount: 36.6,
    payType: "WXPAY",
    receiveName: "王女士",
    receiveTel: "139",
    receiveAddress: "中山路",
    ...more,
  });

test("a mall order prints the store's copy, then the customer's", async () => {
  // The switch turns off the cloud ticket only. Both copies still reach the local printer, and
  // they differ in nothing but their first line.
  await ShopOrderPrintHelper.orderPrint(order(), { isNetWorkPrint: false });
  const [business, customer] = await papers();
  // A full-width ￥ takes two columns. Behind 18 spaces, "*1", four spaces and "￥1288.88" would end
  // at column 33, so that row gets 17 and ends at 32. The delivery fee and the activity discount
  // are 0 and have no line.
  expect(business).toEqual([
    "# (商家联)",
    "# 外卖自提单",
    "# 海风小馆",
    "| ",
    "自提时间:18:00",
    "取货码:1001",
    "下单时间:2026-05-01 12:00:00",
    "备注:无",
    RULE,
    "商品名称          数量    单价",
    "沙茶面",
    "                  *2    ￥18.8",
    "全羊宴",
    "                 *1    ￥1288.88", // its price would not fit under the title
    RULE,
    "包装费:￥2.0",
    "总计:￥39.6",
    "优惠券优惠:￥3.0",
    RULE,
    "(微信支付)36.6元",
    RULE,
    "姓名：王女士",
    "电话：139",
    "地址：中山路",
    RULE,
    "单号：M1",
    "打印日期:2026-05-01 12:30:05",
    "| 谢谢惠顾",
  ]);
  expect(customer).toEqual(["# (顾客联)", ...business!.slice(1)]);
  expect(backend.sent(CLOUD_TICKET)).toEqual([]);
});

test("every kind of delivery and ticket has its own lines, and an absent amount costs no more than its own", async () => {
  // Each case gives the fields to change, the print type, lines that must appear and a pattern
  // that must not. Type 1 marks a reprint and type 2 a refund voucher, which lists the refunded
  // goods instead of the ordered ones. A pickup code of 0 prints as "--", and a creation time of
  // 13 digits instead of 14 leaves its line blank.
  const cases: [order: object, printType: number, has: string[], lacks: RegExp][] = [
    [
      { deliveryType: 2, pickupCode: 7, deliveryFeeAmount: 5 },
      1,
      ["# 补打(商家联)", "# 外卖配送单(同城配送)", "取货码:7", "配送费:￥5.0"],
      /自提/,
    ],
    [{ deliveryType: 2, pickupCode: 0 }, 0, ["取货码:--"], /补打/],
    [{ deliveryType: 5, createTime: "2026050112000" }, 0, ["# 外卖配送单(鸥屿配送)", "下单时间:"], /取货码/],
    [
      { refundOrderMallGoodsList: [{ goodsName: "米饭", goodsQuantity: 1, goodsPrice: 2 }], refundAmount: 2 },
      2,
      ["# 外卖退单凭证", "退款商品名称        数量    单价", "米饭", "退款金额:￥2.0"],
      /沙茶面|微信支付|自提单/,
    ],
    [
      { deliveryType: 0, deliveryFeeAmount: null, totalAmount: null, packageFee: null, receiptAmount: null },
      0,
      ["# 外卖配送单(自配送)", "包装费:￥0.0", "总计:￥0.0", "姓名：王女士"],
      /配送费|元$/,
    ],
  ];
  for (const [more, printType, has, lacks] of cases) {
    await ShopOrderPrintHelper.orderPrint(order(more), { printType });
    // Only the first paper is looked at, which is the store's copy.
    const lines = (await papers())[0]!;
    expect(lines).toEqual(expect.arrayContaining(has));
    expect(lines.join("\n")).not.toMatch(lacks);
  }
  expect(backend.sent(CLOUD_TICKET)).toHaveLength(cases.length);
});

test.each(["goodsList", "orderMallGoodsList"])(
  "a pushed mall order prints what was ordered, which comes as %s",
  async (key) => {
    // The goods arrive under one of two keys, and either must fill the ticket.
    backend.replies["api/order/details"] = { code: "SUCCESS", result: { [key]: [{ goodsName: "可乐" }] } };
    printOrder("M1", "S1", true);
    // `printOrder` is not awaited, so the check repeats until the paper is there. An empty look
    // gives `undefined`, which fails the matcher and leads to the next try.
    await vi.waitFor(async () => expect((await papers())[0]).toContain("可乐"));
  },
);

test("two sizes of one dish can be told apart, and what was taken off a line is named", async () => {
  const line = (spec: string | null, more: object = {}) => ({
    goodsName: "自选沙茶面",
    goodsPrice: 16.8,
    spec,
    ...more,
  });
  const pairs = '[{"name":"碗","value":"大"}]';
  // The specification is trimmed, a JSON list becomes "碗:大", and the text "null" counts as none. A
  // discount is put before the specification, together with the original price.
  const lines = [line(" 小碗 "), line("大碗", { discountAmount: 2 }), line(pairs), line("null")];
  // The same paper also lists what was refunded, with the specification in round brackets instead
  // of square ones.
  const refunded = { refundOrderMallGoodsList: [line("小碗"), line(null)] };
  await ShopOrderPrintHelper.orderPrint(order({ orderMallGoodsList: lines, ...refunded }), { isNetWorkPrint: false });
  expect((await papers())[0]!.filter((text) => text.startsWith("自选"))).toEqual([
    "自选沙茶面[小碗]",
    "自选沙茶面[优惠2.0元,原价16.8元，大碗]",
    "自选沙茶面[碗:大]",
    "自选沙茶面",
    "自选沙茶面(小碗)",
    "自选沙茶面",
  ]);
});

test("the print settings choose the copies; with none of them nothing is printed anywhere", async () => {
  const settings = await SharedPreHelper.getInstance();
  // Without the store's copy, a count of 2 makes two copies for the customer. When that kind is
  // switched off too, neither printer is asked, so the cloud count stays at 1.
  await settings.putBool("enable_takeout_print_business", false);
  await settings.putInt("enable_takeout_print_count", 2);
  await ShopOrderPrintHelper.orderPrint(order());
  expect((await papers()).map(([first]) => first)).toEqual(["# (顾客联)", "# (顾客联)"]);
  await settings.putBool("enable_takeout_print_customer", false);
  await ShopOrderPrintHelper.orderPrint(order());
  expect(await papers()).toEqual([]);
  expect(backend.sent(CLOUD_TICKET)).toHaveLength(1);
});

test("while the printer is away, the same paper waits once; equal copies and two refunds of one order all do", async () => {
  const settings = await SharedPreHelper.getInstance();
  // The settings are written anew, so that this test does not rest on what an earlier one stored.
  await settings.putBool("enable_takeout_print_business", true);
  await settings.putBool("enable_takeout_print_customer", false);
  await settings.putInt("enable_takeout_print_count", 2);
  printer.tell(0);
  // Three presses leave one set waiting: two equal copies of the ticket, one receipt and one
  // refund receipt. Copies of a single press must not be taken for repeats.
  for (let press = 0; press < 3; press++) {
    await ShopOrderPrintHelper.orderPrint(order());
    printReceipt(12, "ALIPAY", "A1", { reprint: true });
    printRefundReceipt(-8, "WXPAY", "R1", "A1");
  }
  // Two vouchers of two copies each are all kept, since one order can be refunded more than once.
  // With the four papers above that makes eight.
  for (let refund = 0; refund < 2; refund++) await ShopOrderPrintHelper.orderPrint(order(), { printType: 2 });
  printer.tell(1);
  // The title alone would not tell a mall ticket from a voucher, as both begin with the store's
  // mark, so the first two lines are joined.
  const titles = (await papers()).map((lines) => lines.slice(0, 2).join());
  const [ticket, voucher] = ["# (商家联),# 外卖自提单", "# (商家联),# 外卖退单凭证"];
  expect(titles).toEqual([ticket, ticket, "# 收款单据补打,| ", "# 退款单据补打,| ", ...Array(4).fill(voucher)]);
});
