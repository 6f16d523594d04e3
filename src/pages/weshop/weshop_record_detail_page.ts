import type { WeShopRecord } from "#/model/weshop/weshop_record_list_resp";
import { Routes } from "#/router/routes";
import { moneyText, sumOf } from "#/utils/money";
import { recordDetailPage } from "#/widgets/stock/record_detail";
import { billGoods, cartOf, contactRows, deliveryRows, stateOf } from "./weshop_bill";

/** A bill that has been stocked in. */
export const WeShopRecordDetailPage = recordDetailPage("WeShopRecordDetailPage", {
  title: "采购订单详情",
  list: Routes.weShopRecordListPage,
  load: async ({ weShopRecord }: { weShopRecord: WeShopRecord }) => weShopRecord,
  head: (bill) => ({
    no: bill.billno,
    status: bill.inoutStatus,
    state: stateOf(bill).text,
  }),
  compared: (bill) => ({ bill }),
  rows: ({ bill }) => [
    { label: "门店/编码", value: bill.merchantCode },
    { label: "供应商", value: bill.orgname },
    ...deliveryRows(bill),
    ...contactRows(bill),
  ],
  lines: (bill) => [...cartOf(bill.goods).goodsList],
  goods: billGoods(cartOf([])),
  // The amount is the sum of the bill's own totals.
  summary: ({ length, totalCount, goodsList }) =>
    `共 ${length} 种 ${totalCount.toFixed(2)} 件,合计${moneyText(sumOf(goodsList, (line) => line.total))}`,
  buttons: () => [],
});
