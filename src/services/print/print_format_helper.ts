// Receipts are laid out for paper 32 columns wide, on which a Chinese character takes two.

const PAPER = 32;

export const createDashedLine = () => "-".repeat(PAPER);

export const createSpace = (count: number) => " ".repeat(Math.max(0, count));

/** How many columns a text takes. */
export const chineseLength = (text: string) => text.length + (text.match(/[Α-￥]/g)?.length ?? 0);

const pad = (text: string, columns: number) => text + createSpace(columns - chineseLength(text));

/** The title row above the goods. */
export const createGoodsTitle = () => `${pad("商品名称", 12)}${pad("价格", 7)}${pad("数量", 6)}金额`;

/** A row that is wider than the paper moves to the left, so that no amount breaks. */
export const fitRow = (row: string) =>
  row.replace(/^ +/, (indent) => createSpace(indent.length - Math.max(0, chineseLength(row) - PAPER)));

/** Adds a text at its column, or a space behind what reaches into that. */
const addAt = (row: string, column: number, text: string) =>
  row + createSpace(Math.max(column - chineseLength(row), /\S$/.test(row) ? 1 : 0)) + text;

/** A goods line: its name and, below, price, quantity and amount under their titles. Nothing is ever cut. */
export const createGoodsLine = (amount: string, quantity: string, name: string, price: string | null) =>
  `${name}\r\n${fitRow(addAt(addAt(addAt("", 12, price ?? ""), 19, quantity), 25, amount))}`;
