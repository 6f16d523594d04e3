import { wholeList } from "#/common/base/page_readers";
import type { WeShopRecord } from "#/model/weshop/weshop_record_list_resp";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { ListParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { unlessFailed } from "#/services/lost_answer";
import type { ListQuery, RecordList } from "#/widgets/record_list/declaration";
import { recordList } from "#/widgets/record_list/record_list";
import { isRowCurrent } from "#/widgets/stock/latest";
import * as WeShopRecordPresenter from "./presenter/weshop_record_presenter";
import { BILLS } from "./presenter/weshop_record_presenter";
import { askSync, stateOf } from "./weshop_bill";

const open = (weShopRecord: WeShopRecord) =>
  weShopRecord.isStockedIn
    ? Application.push(Routes.weShopRecordDetailPage, { weShopRecord })
    : Application.pushForResult(Routes.weShopRecordCreatePage, { weShopRecord });

async function syncGoods(bill: WeShopRecord, query: ListQuery) {
  const check = isRowCurrent(bills, query, bill, ["goodsStatus", "inoutStatus"]);
  const isCurrent = await unlessFailed(check());
  // If another till has synchronised the bill, with the lines that it has corrected, the list is only read again.
  return isCurrent ? WeShopRecordPresenter.inStoOrderGoods(bill) : isCurrent === false;
}

const bills: RecordList<WeShopRecord> = {
  title: "铺易达",
  search: { hint: "请输入单据编号", scans: true },
  tabs: [
    ["全部", BILLS.all],
    ["已同步商品", BILLS.synchronised],
    ["已同步入库", BILLS.stockedIn],
  ],
  filter: { singleDay: true },
  async load({ store, tab, startDate, endDate, text }) {
    // The backend neither pages nor searches.
    const all = await WeShopRecordPresenter.queryRecordList(store, tab, startDate, endDate);
    return all && wholeList(all.filter(({ billno }) => (billno ?? "").includes(text.trim())));
  },
  keyOf: (bill) => bill.billno,
  card: (bill) => ({
    no: bill.billno,
    state: stateOf(bill),
    rows: [
      ["门店/编码", bill.merchantCode],
      ["供应商", bill.orgname],
      ["配送时间", bill.stoDate],
      ["配送地址", bill.address],
    ],
  }),
  open,
  buttons: (bill, query) => [
    bill.awaitsSync && {
      label: "同步商品",
      look: "main",
      ask: askSync(bill),
      run: () => syncGoods(bill, query),
    },
    bill.awaitsStockIn && {
      label: "入库",
      look: bill.awaitsSync ? "second" : "main",
      disabled: bill.awaitsSync,
      run: () => open(bill),
    },
  ],
};

/** The stock bills that the micro-shop system has sent to a store. */
export const WeShopRecordListPage = page<ListParams>("WeShopRecordListPage", (params) => recordList(bills, params));
