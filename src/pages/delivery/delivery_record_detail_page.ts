/*
 * Shows one saved delivery, lets its lines be changed in the cart, and sends them when a button is
 * pressed. The header comes from the list and the lines from a request of their own. Changing goes
 * through the create form, which edits the cart but sends nothing for a saved delivery; 提交 and 审核
 * then send what the cart holds.
 */
import { toDeliveryRecordGoods } from "#/model/delivery/delivery_record_detail_resp";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import type { DeliveryDetailParams } from "#/router/routes/delivery";
import { storeOrAll } from "#/services/store_scope";
import { moneyText } from "#/utils/money";
import { realText } from "#/utils/num_util";
import { pick } from "#/utils/pick";
import { recordDetailPage } from "#/widgets/stock/record_detail";
import { ASK_AUDIT, ASK_DELETE, isOpen, stateOf } from "./delivery_texts";
import { savedGoods } from "./goods/delivery_goods";
import {
  type DeliveryAction,
  deliveryOrder,
  deliveryRecordDetail,
  findRecord,
} from "./presenter/delivery_record_presenter";

export const DeliveryRecordDetailPage = recordDetailPage("DeliveryRecordDetailPage", {
  title: "配送单详情",
  list: Routes.deliveryRecordListPage,
  // The header comes from the list row, so a delivery whose lines fail to load is still shown. Nothing is sent until they can be read.
  async load({ deliveryRecord, merchantCode, days }: DeliveryDetailParams, isOutdated) {
    const store = storeOrAll({ merchantCode });
    // Both requests run side by side. Once the page is outdated, the row handed in no longer
    // serves, and the list is asked for it again within the same days.
    const [record, lines] = await Promise.all([
      isOutdated ? findRecord(deliveryRecord, store, days) : deliveryRecord,
      deliveryRecordDetail(deliveryRecord, store),
    ]);
    // Null lines mean a failed request, an empty array a delivery without any. A first load turns
    // the failure into no lines; a reload gives null instead.
    return record && (lines || !isOutdated) ? { record, lines: lines ?? [] } : null;
  },
  head: ({ record }) => ({
    no: record.deliveryOrderNo,
    status: record.status,
    state: stateOf(record.status).text,
  }),
  compared: ({ record }) => pick(record, "merchantName", "supplierName", "operatorName", "createDate"),
  rows: (head) => [
    { label: "要货机构", value: head.merchantName },
    { label: "配送机构", value: head.supplierName },
    { label: "制单人", value: head.operatorName },
    { label: "制单时间", value: head.createDate },
  ],
  lines: ({ lines }) => lines.map((line) => line.toDeliveryGoods()),
  goods: savedGoods,
  summary: ({ length, totalCount, totalAmount }) =>
    `共 ${length} 种 ${realText(totalCount)} 件,合计${moneyText(totalAmount, { format: "real" })}`,
  changes: ({ record }) => (isOpen(record) ? "form" : "nothing"),
  async change({ record }) {
    // recordNo is the purchase order's number here, so the form receives it as relationRecordNo.
    const { merchantCode, merchantName, supplierCode, supplierName, recordNo } = record;
    const head = await Application.pushForResult(Routes.deliveryRecordCreatePage, {
      merchantCode,
      merchantName,
      supplierCode,
      supplierName,
      relationRecordNo: recordNo,
      isEdit: true,
    });
    // The form closes with the header once the goods are confirmed, and with true when it is left,
    // so only an object counts as a change.
    return typeof head === "object";
  },
  buttons({ record }, cart) {
    if (!isOpen(record)) return [];
    // A function, so that the lines are counted when the check runs and not when the buttons are
    // built.
    const checks = () => [cart.linesToSend.length === 0 && "配送商品不能为空"];
    // The cart is read at the moment of sending, so the latest counts go out. deliveryOrder
    // expects saved lines, hence the conversion.
    const sends = (action: DeliveryAction) => () =>
      deliveryOrder(action, record, cart.linesToSend.map(toDeliveryRecordGoods));
    return [
      { label: "删除", removes: true, ask: ASK_DELETE, run: sends("delete") },
      {
        label: "提交",
        checks,
        ask: ["修改确认", `是否修改${record.deliveryOrderNo ?? ""}配送单`],
        run: sends("submit"),
      },
      { label: "审核", checks, ask: ASK_AUDIT, run: sends("audit") },
    ];
  },
});
