// Receipts are laid out for paper 32 columns wide, on which a Chinese character takes two.

export const createDashedLine = () => "-".repeat(32);

export const createSpace = (count: number) => " ".repeat(Math.max(0, count));

/** How many columns a text takes. */
export const chineseLength = (text: string) => text.length + (text.match(/[Α-￥]/g)?.length ?? 0);

const pad = (text: string, columns: number) => text + createSpace(columns - chineseLength(text));

/** The title row above the goods. */
export const createGoodsTitle = () => `${pad("商品名称", 12)}${pad("价格", 7)}${pad("数量", 6)}金额`;

/** A goods line: its name and, below, price, quantity and amount under their titles. Nothing is ever cut. */
export const createGoodsLine = (amount: string, quantity: string, name: string, price: string | null) =>
  `${name}\r\n${createSpace(12)}${pad(price ?? "", 7)}${pad(quantity, 6)}${amount}`;
