import { Money } from "#/common/widgets/money";
import type { PurchaseGoods } from "#/model/goods/purchasegoods_query_resp";
import { PURCHASE_STATE } from "#/model/purchase/purchase_record_list_resp";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import { cartLinesOf, storedLineOf } from "#/services/purchase/stored_lines";
import { amountText, moneyText } from "#/utils/money";
import { realText } from "#/utils/num_util";
import { pick } from "#/utils/pick";
import type { Columns } from "#/widgets/stock/goods_source";
import { recordDetailPage } from "#/widgets/stock/record_detail";
import { purchaseGoods } from "./goods/purchase_goods";
import * as PurchaseRecordPresenter from "./presenter/purchase_record_presenter";
import { ASK_AUDIT, isOpen, stateOf } from "./purchase_texts";

const { submitted, audited } = PURCHASE_STATE;

const columns: Columns<PurchaseGoods> = {
  heads: ["商品", "单价/数量", "小计"],
  cells(line) {
    const { goodsName, goodsBarcode, unit, purchaseCnt, purchaseAmt } = storedLineOf(line);
    return [
      [goodsName, goodsBarcode],
      [<Money value={unit?.wholesalePrice} format="plain" absent="--" />, `x${purchaseCnt ?? "--"}`],
      [purchaseAmt ?? "--"],
    ];
  },
};

export const PurchaseRecordDetailPage = recordDetailPage("PurchaseRecordDetailPage", {
  title: "采购单详情",
  list: Routes.purchaseRecordListPage,
  load: ({ merchantCode, recordNo }: { recordNo: string | null; merchantCode?: string | null }) =>
    PurchaseRecordPresenter.purchaseRecordDetail(merchantCode, recordNo),
  head: (order) => ({
    no: order.recordNo,
    status: order.status,
    state: stateOf(order.status).text,
  }),
  compared: (order) => ({
    ...pick(order, "merchantName", "supplierName", "validityDate", "remark"),
    ...pick(order, "operatorName", "createTime", "auditOperatorName", "auditTime"),
    orderMoney: order.orderMoney ?? 0,
  }),
  rows: (head) => [
    { label: "要货机构", value: head.merchantName },
    { label: "配送机构", value: head.supplierName },
    { label: "订金金额", value: amountText(head.orderMoney, { format: "plain" }) },
    { label: "有效时间", value: head.validityDate },
    { label: "制单人", value: head.operatorName },
    { label: "制单时间", value: head.createTime },
    { label: "审核人", value: head.auditOperatorName },
    { label: "审核时间", value: head.auditTime },
  ],
  lines: (order) => cartLinesOf(order.detailResponseList),
  goods: { ...purchaseGoods, columns },
  summary({ length, totalCount, totalAmount }, { status }) {
    const total = status === audited ? "" : `,合计${moneyText(totalAmount, { format: "real" })}`;
    return `共 ${length} 种 ${realText(totalCount)} 件${total}`;
  },
  changes: (order) => (isOpen(order) ? "form" : "nothing"),
  async change(order) {
    const { merchantCode, merchantName, supplierCode, supplierName } = order;
    const head = await Application.pushForResult(Routes.purchaseRecordCreatePage, {
      merchantCode,
      merchantName,
      supplierCode,
      supplierName,
      supplierMerchantType: order.supplierType,
      earnestMoney: order.orderMoney,
      isEdit: true,
    });
    if (typeof head !== "object") return false;
    order.orderMoney = head.earnestMoney ?? order.orderMoney;
    return true;
  },
  buttons(order, cart) {
    if (!isOpen(order)) return [];
    const no = order.recordNo ?? "";
    const checks = () => [cart.linesToSend.length === 0 && "配送商品不能为空"];
    const update = (status: number) =>
      PurchaseRecordPresenter.purchaseRecordUpdate(order, status, cart.linesToSend.map(storedLineOf));
    return [
      {
        label: "删除",
        removes: true,
        ask: ["删除确认", `是否删除${no}采购单`],
        run: () => PurchaseRecordPresenter.purchaseDelete(no),
      },
      { label: "提交", checks, ask: ["修改确认", `是否修改${no}采购单`], run: () => update(submitted) },
      order.status === submitted && {
        label: "审核",
        checks,
        ask: ASK_AUDIT,
        // What was changed on the page is saved before it is audited.
        run: async () => (await update(submitted)) && update(audited),
      },
    ];
  },
});
