import type { Id } from "#/model/record";
import type { StockInRecordDetail } from "#/model/stockin/stockin_record_detail_resp";
import type { WeShopRecord } from "#/model/weshop/weshop_record_list_resp";
import * as StockInRecordPresenter from "#/services/stockin/stockin_record_presenter";
import { getTodayDate } from "#/utils/date_util";
import { tidy } from "#/utils/num_util";
import { dayOf } from "./presenter/weshop_record_presenter";

// A stock-in document does not name the bill that it was made of. It is recognised by its goods and amounts.

/** The list is searched from the newest document on, since a bill without a readable day could otherwise ask for all of them. */
const MOST_PAGES = 10;

type Line = readonly [barcode: string | null, count: number, amount: number];

/** Less than a cent apart for each line: the backend may round what it was sent, or cut it. */
const isClose = (a: number, b: number, lines = 1) => tidy(Math.abs(a - b)) < 0.01 * lines;

/** The backend may join two lines with one barcode. */
function byBarcode(lines: readonly Line[]) {
  const sums = new Map<string | null, [count: number, amount: number]>();
  for (const [barcode, count, amount] of lines) {
    const [counted, summed] = sums.get(barcode) ?? [0, 0];
    sums.set(barcode, [tidy(counted + count), summed + amount]);
  }
  return sums;
}

function haveSameGoods(lines: readonly Line[], others: readonly Line[]) {
  const [one, other] = [byBarcode(lines), byBarcode(others)];
  return (
    one.size === other.size &&
    [...one].every(([barcode, [count, amount]]) => {
      const [otherCount, otherAmount] = other.get(barcode) ?? [];
      return count === otherCount && isClose(amount, otherAmount ?? 0, lines.length);
    })
  );
}

/** The store's stock-in documents since the bill's day that hold the same goods; null if they could not be read. */
export async function findEqualDocuments(bill: WeShopRecord): Promise<StockInRecordDetail[] | null> {
  const lines = (bill.goods ?? []).map(
    (line): Line => [line.barcode || null, line.sendcount, line.sendcount * line.price],
  );
  if (lines.length === 0) return [];
  const total = lines.reduce((sum, [, , amount]) => sum + amount, 0);
  const day = dayOf(bill);
  const filter = {
    merchantCode: bill.merchantCode ?? undefined,
    supplierId: undefined,
    recordNo: "",
    startTime: day,
    endTime: day && getTodayDate(),
    status: null,
  };
  const ids = new Map<string, Id>();
  for (let page = 1; page <= MOST_PAGES; page++) {
    const found = await StockInRecordPresenter.queryRecordList(filter, page);
    if (!found) return null;
    const before = ids.size;
    const wanted = found.rows.filter(({ amount }) => amount === null || isClose(amount, total, lines.length));
    for (const { recordId } of wanted) ids.set(String(recordId), recordId);
    // A page beyond the last may repeat it.
    if (!found.more || (wanted.length > 0 && ids.size === before)) break;
  }
  const equal: StockInRecordDetail[] = [];
  for (const id of ids.values()) {
    const document = await StockInRecordPresenter.stockInRecordDetail(id);
    if (!document) return null;
    const stored = (document.stockInRecordDetailList ?? []).map(
      (line): Line => [line.goodsBarcode || null, line.stock, line.amount ?? line.stock * line.goodsCostPrice],
    );
    document.recordId ??= id;
    if (haveSameGoods(lines, stored)) equal.push(document);
  }
  return equal;
}
