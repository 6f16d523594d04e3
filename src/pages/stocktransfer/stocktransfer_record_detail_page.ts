/*
 * Declares the page of one stored transfer: how it is loaded, shown, changed and acted on. The
 * loaded detail and the viewing store travel together through the callbacks, since the same
 * transfer offers different actions to sender and receiver. The lines are held in the cart of
 * storedGoods; editing moves them through the form's cart and back.
 */
import type {
  StockTransferRecordDetail,
  StockTransferRecordGoods,
} from "#/model/stocktransfer/stocktransfer_record_detail_resp";
import { TRANSFER_STATE } from "#/model/stocktransfer/stocktransfer_record_list_resp";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import type { StockTransferDetailParams } from "#/router/routes/stocktransfer";
import * as GoodsManager from "#/services/goods/goods_manager";
import type { GoodsCart } from "#/services/stock/goods_cart";
import { madeFrom, storedOf } from "#/services/stock/stored_lines";
import { StockTransferGoodsManager } from "#/services/stocktransfer/stocktransfer_goods_manager";
import { moneyText } from "#/utils/money";
import { realText, tidy } from "#/utils/num_util";
import { pick } from "#/utils/pick";
import type { DocumentButton } from "#/widgets/stock/buttons";
import { recordDetailPage } from "#/widgets/stock/record_detail";
import { dispatchColumns, storedGoods } from "./goods/stocktransfer_record_goods";
import * as StockTransferRecordPresenter from "./presenter/stocktransfer_record_presenter";
import { actionsOf, auditQuestion, stateText, type TransferAction } from "./stocktransfer_actions";

/**
 * The Record type demands an entry for every TransferAction, so a new action does not compile
 * until it has its button here.
 */
function buttonsOf(
  detail: StockTransferRecordDetail,
  cart: GoodsCart<StockTransferRecordGoods>,
): Record<TransferAction, Omit<DocumentButton, "label">> {
  const no = detail.transferNo ?? "";
  // A function, so the lines are counted when the check runs and not when the buttons are made.
  const checks = () => [cart.linesToSend.length === 0 && "调拨商品不能为空"];
  const update = (status: number) => () =>
    StockTransferRecordPresenter.stockTransferRecordUpdate(detail, cart.linesToSend, status);
  // Both a draft and a rejected document go to the submitted state, so 提交 and 重新提交 share this
  // entry.
  const submit = { checks, ask: ["修改确认", `是否修改${no}调拨单`], run: update(TRANSFER_STATE.submitted) } as const;
  return {
    作废: { removes: true, ask: ["作废确认", `是否作废${no}调拨单`], run: update(TRANSFER_STATE.voided) },
    提交: submit,
    重新提交: submit,
    驳回: {
      ask: ["驳回确认", "是否驳回该调拨单"],
      run: () => StockTransferRecordPresenter.stockTransferRecordAudit(detail, TRANSFER_STATE.rejected),
    },
    审核: {
      checks,
      ask: auditQuestion(detail.transferType),
      // Leaving out the status means approval, by the default of the presenter.
      run: () => StockTransferRecordPresenter.stockTransferRecordAudit(detail),
    },
    调出: {
      checks,
      ask: ["调出确认", "调拨单调出后，此调拨单将无法更改"],
      run: () => StockTransferRecordPresenter.stockTransferRecordDelivery(detail, cart.goodsList),
    },
    调入: {
      checks,
      ask: ["调入确认", "调拨单调入后，此调拨单将无法更改"],
      run: () => StockTransferRecordPresenter.stockTransferRecordReceipt(detail, cart.goodsList),
    },
  };
}

/** Opens the form, whose lines are goods: the stored lines are converted on the way there and, if they were changed, back. */
async function changeInForm(detail: StockTransferRecordDetail) {
  const { goodsList: lines } = storedGoods.cart;
  // Each goods line is tied to the stored line it came from, so that storedOf can find that line
  // again on the way back.
  StockTransferGoodsManager.setNewGoodsList(madeFrom(GoodsManager.stockTransferGoods2GoodsList(lines), lines));
  StockTransferGoodsManager.keep();
  const head = await Application.pushForResult(Routes.stockTransferRecordCreatePage, { ...detail, isEdit: true });
  // The form closes with true when it is left without confirming; only a head object means there
  // are changes to take over.
  if (typeof head !== "object") return false;
  const { merchantCode, merchantName, supplierCode, supplierName, transferType } = head;
  // The same detail object is changed in place, because the buttons send their requests from it.
  Object.assign(detail, { merchantCode, merchantName, supplierCode, supplierName, transferType });
  const { goodsList: goods } = StockTransferGoodsManager;
  const changed = GoodsManager.goods2StockTransferGoodsList(detail.transferNo, goods);
  // Relies on changed and goods having the same order and length. A goods line that came from a
  // stored line gets that line back; one added in the form has none and uses the converted line.
  storedGoods.cart.setNewGoodsList(changed.map((line, i) => storedOf<StockTransferRecordGoods>(goods[i]!) ?? line));
  return true;
}

export const StockTransferRecordDetailPage = recordDetailPage("StockTransferRecordDetailPage", {
  title: "库存调拨单详情",
  list: Routes.stockTransferRecordListPage,
  // The merchantCode of the route is the store that looks at the document. It is not the receiver,
  // which is detail.merchantCode.
  async load({ merchantCode: viewer, transferNo }: StockTransferDetailParams) {
    const detail = await StockTransferRecordPresenter.stockTransferRecordDetail(viewer, transferNo);
    return detail && { detail, viewer };
  },
  head: ({ detail }) => ({
    no: detail.transferNo,
    status: detail.status,
    state: stateText(detail.status),
  }),
  compared: ({ detail }) => pick(detail, "merchantName", "supplierName", "transferType", "createTime", "operatorName"),
  rows: (head) => [
    { label: "要货机构", value: head.merchantName },
    { label: "发货机构", value: head.supplierName },
    { label: "制单时间", value: head.createTime },
    { label: "制单人", value: head.operatorName },
  ],
  // The lines are stored lines already, so each is its own source.
  lines({ detail: { shopGoodsTransferDetailsResponseList: lines } }) {
    return madeFrom(lines, lines);
  },
  goods: storedGoods,
  // Columns for dispatching appear in the state toDispatch. The flag is true just for a viewer who
  // may dispatch, so the receiver gets them with false.
  columns: ({ detail, viewer }, cart) =>
    detail.status === TRANSFER_STATE.toDispatch
      ? dispatchColumns(cart, actionsOf(detail, viewer).includes("调出"))
      : storedGoods.columns,
  // A missing count adds 0: lines with 2, null and 1.5 make 3 kinds and 3.5 pieces. The amount is
  // left out while the transfer waits for dispatch.
  summary({ goodsList, totalAmount }, { detail }) {
    const pieces = tidy(goodsList.reduce((sum, line) => sum + (line.movedCount ?? 0), 0));
    const amount =
      detail.status === TRANSFER_STATE.toDispatch ? "" : `,合计${moneyText(totalAmount, { format: "real" })}`;
    return `共 ${goodsList.length} 种 ${realText(pieces)} 件${amount}`;
  },
  // Only a draft can be changed; a rejected document can be voided or submitted again as it
  // stands.
  changes: ({ detail }) => (detail.status === TRANSFER_STATE.draft ? "lines" : "nothing"),
  change: ({ detail }) => changeInForm(detail),
  // The order comes from actionsOf; buttonsOf merely supplies what each label does.
  buttons({ detail, viewer }, cart) {
    const buttons = buttonsOf(detail, cart);
    return actionsOf(detail, viewer).map((label) => ({ label, ...buttons[label] }));
  },
});
