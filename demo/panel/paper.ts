/** One printed row. */
export interface Row {
  text: string;
  centred?: boolean;
  bold?: boolean;
  /** Characters twice as wide and high. */
  large?: boolean;
}

const COLUMNS = 32;

/** Receipt printers take two bytes for all but ASCII, and a column for each byte. */
const widthOf = (character: string) => (/[ -~]/.test(character) ? 1 : 2);
const lengthOf = (text: string) => [...text].reduce((sum, character) => sum + widthOf(character), 0);

/** Breaks a text where the paper ends. */
function rowsOf(text: string, look: Omit<Row, "text">): Row[] {
  const columns = look.large ? COLUMNS / 2 : COLUMNS;
  return text.split(/\r?\n/).flatMap((line) => {
    const rows = [""];
    for (const character of line) {
      if (lengthOf(rows.at(-1)! + character) > columns) rows.push("");
      rows[rows.length - 1] += character;
    }
    return rows.map((row) => ({ text: row, ...look }));
  });
}

/** A line as the app sends it to a receipt printer. */
export interface Line {
  content?: string;
  align: number;
  weight: number;
  width: number;
}

/** What a receipt printer makes of a job. */
export const printed = (lines: Line[]): Row[] =>
  lines.flatMap(({ content = "", align, weight, width }) =>
    rowsOf(content, { centred: align === 1, bold: weight === 1, large: width === 1 }),
  );

const label = (text: string) => rowsOf(text, {});
const centred = (text: string) => rowsOf(text, { centred: true });
const title = (text: string) => rowsOf(text, { centred: true, bold: true, large: true });
const rule = () => label("-".repeat(COLUMNS));
/** Two texts at both ends of a row. */
const apart = (left: string, right: string) =>
  label(left + " ".repeat(Math.max(1, COLUMNS - lengthOf(left) - lengthOf(right))) + right);

/** A ticket that a cloud printer lays out itself. */
export const cloudTicket = (name: string, entries: [label: string, value: string | undefined][]): Row[] => [
  ...title(name),
  ...label(""),
  ...entries.flatMap(([name, value]) => (value ? label(`${name}：${value}`) : [])),
  ...rule(),
  ...centred("谢谢惠顾"),
];

/** A dine-in receipt, as the app hands it to a terminal's built-in printer. */
export interface Statement {
  store: string | null;
  tableNo: string | null;
  orderNo: string | null;
  openingTime: string | null;
  checkOutTime: string | null;
  cashier: string | null;
  orderRemark: string | null;
  goodsList?: { goodsName: string; goodsPrice: string; count: number; remark: string | null }[];
  cateList?: { cateName: string; catePrice: string }[];
  couponList: string[] | null;
  totalConsumption: unknown;
  tableFee: string | null;
  tablewareAmt: string | null;
  packAmt: string | null;
  preferential: string | null;
  reliefAmt: string | null;
  allPrice: string | null;
  payType: string | null;
  address: string | null;
  printTime: string | null;
}

/** What the built-in printer makes of a dine-in receipt: empty entries and amounts of nothing are left out. */
export function statement(record: Statement): Row[] {
  const entry = (name: string, value: unknown) => (value == null || value === "" ? [] : label(`${name}：${value}`));
  const amount = (name: string, value: unknown) => (Number(value) ? apart(name, `￥${value}`) : []);
  return [
    ...title(record.store ?? ""),
    ...label(""),
    ...entry("桌台", record.tableNo),
    ...entry("单号", record.orderNo),
    ...entry("开台时间", record.openingTime),
    ...entry("结账时间", record.checkOutTime),
    ...entry("收银员", record.cashier),
    ...entry("备注", record.orderRemark),
    ...rule(),
    ...(record.goodsList ?? []).flatMap(({ goodsName, goodsPrice, count, remark }) => [
      ...label(goodsName),
      ...apart(`  ×${count}`, `￥${goodsPrice}`),
      ...(remark ? label(`  ${remark}`) : []),
    ]),
    ...rule(),
    ...(record.cateList ?? []).flatMap(({ cateName, catePrice }) => amount(`${cateName}小计`, catePrice)),
    ...amount("餐位费", record.tableFee),
    ...amount("餐具费", record.tablewareAmt),
    ...amount("打包费", record.packAmt),
    ...amount("消费金额", record.totalConsumption),
    ...amount("优惠", record.preferential),
    ...amount("其中减免", record.reliefAmt),
    ...entry("优惠券", record.couponList?.filter(Boolean).join("、")),
    ...amount("实收", record.allPrice),
    ...entry("支付方式", record.payType),
    ...rule(),
    ...entry("地址", record.address),
    ...entry("打印时间", record.printTime),
    ...centred("谢谢惠顾"),
  ];
}
