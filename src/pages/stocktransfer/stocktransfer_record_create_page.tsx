/*
 * Shows the form for a transfer and runs its steps: save, submit and, within one store, audit. The
 * head and the lines live in the shared cart, not in the page, so the cart must be filled with the
 * params before anything is drawn. For a new document SubmitFlow calls the steps and hands each
 * the document saved so far. For a stored one there is no flow: confirming closes the page with
 * the head, and the caller reads the lines from the cart.
 */
import { ref } from "vue";
import { passes } from "#/common/form";
import { LinearGroup, LinearLayout } from "#/common/widgets/form_rows";
import { showListPicker } from "#/common/widgets/list_picker";
import { Tick } from "#/common/widgets/tick";
import { Global, loginInfo } from "#/global";
import type { StockTransferRecordBean } from "#/model/stocktransfer/stocktransfer_record_bean";
import { TRANSFER_STATE, TRANSFER_TYPE } from "#/model/stocktransfer/stocktransfer_record_list_resp";
import type { StockTransfer } from "#/model/stocktransfer/stocktransfer_resp";
import { transferTypeArray } from "#/resource/array_res";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import type { StockTransferFormParams } from "#/router/routes/stocktransfer";
import {
  StockTransferGoodsManager as cart,
  type Direction,
} from "#/services/stocktransfer/stocktransfer_goods_manager";
import { pick } from "#/utils/pick";
import * as StringTool from "#/utils/string_tool";
import * as OrderFilterUtil from "#/widgets/filter/order_filter_util";
import { ChoiceRow, OperatorRow, RemarkCard } from "#/widgets/stock/head_rows";
import { RecordForm } from "#/widgets/stock/record_form";
import { type SavedReader, type Step, SubmitFlow } from "#/widgets/stock/submit_flow";
import { transferGoods } from "./goods/stocktransfer_goods";
import * as StockTransferRecordPresenter from "./presenter/stocktransfer_record_presenter";
import { auditQuestion } from "./stocktransfer_actions";
import css from "./stocktransfer_record_create_page.module.css";

/**
 * Taken once when the module loads. Steps, choosers and rows all read and write this one object,
 * so they rely on the cart keeping it and changing its fields.
 */
const head = cart.stockTransferRecord;

const isComplete = () => StockTransferRecordPresenter.checkParams(head, cart.linesToSend);
/** Without its number, a saved document would be made a second time. */
const isNumbered = (saved: StockTransfer | null) =>
  passes([saved !== null && !saved.transferNo && "没有收到单据编号，请到单据列表继续操作"]);

/**
 * A step's send gives the saved document on success and null when a check or the backend stops it.
 */
const STEPS: Step<StockTransfer>[] = [
  {
    label: "保存",
    ask: ["保存确认", "是否保存该调拨单"],
    send: async () => (isComplete() ? StockTransferRecordPresenter.stockTransfer(head, cart.linesToSend) : null),
  },
  {
    label: "提交",
    ask: ["提交确认", "是否提交该调拨单"],
    locks: true,
    // A getter, because the type can still change after this array is built. Between stores the
    // form is done once submitted; within a store it stays open for the audit.
    get closes() {
      return head.transferType === TRANSFER_TYPE.between;
    },
    // With nothing saved yet, saved is null and a new document is submitted. A saved one without a
    // number stops here.
    send: async (saved) =>
      isComplete() && isNumbered(saved)
        ? StockTransferRecordPresenter.stockTransferSubmit(head, cart.linesToSend, saved?.transferNo)
        : null,
  },
  {
    label: "审核",
    ask: auditQuestion(TRANSFER_TYPE.within),
    after: "提交",
    closes: true,
    // Read anew each time, so the audit step appears and goes with the chosen type.
    get hidden() {
      return head.transferType !== TRANSFER_TYPE.within;
    },
    // The audit only answers yes or no, so the saved document is handed on to keep to the step's
    // result type.
    async send(saved) {
      const record = { merchantCode: head.merchantCode, transferNo: saved?.transferNo ?? null };
      return isNumbered(saved) && (await StockTransferRecordPresenter.stockTransferRecordAudit(record)) ? saved : null;
    },
  },
];

/**
 * Reads the stored document back in the form's own terms, so that the two can be compared.
 */
const reader: SavedReader<StockTransfer> = {
  key: "transferNo",
  // Must name the same three fields as the head that read returns, or equal documents would look
  // different.
  head: () => pick(head, "merchantCode", "supplierCode", "transferType"),
  async read({ transferNo }) {
    const detail = await StockTransferRecordPresenter.stockTransferRecordDetail(null, transferNo);
    if (!detail) return null;
    const { status, merchantCode, supplierCode, transferType, shopGoodsTransferDetailsResponseList: lines } = detail;
    return {
      status,
      head: { merchantCode, supplierCode, transferType },
      // The form sends no amounts: the backend works them out at the sender's cost.
      lines: lines.map(({ goodsBarcode, purchaseStock }) => [goodsBarcode, purchaseStock]),
    };
  },
  // Later states are past the steps of this form.
  isOpen: ({ status }) => status === TRANSFER_STATE.draft || status === TRANSFER_STATE.submitted,
};

/**
 * Named from the own store's side: with "receives" it is the receiver and the other store sends.
 */
const DIRECTIONS = [
  ["调入方", "receives"],
  ["调出方", "sends"],
] as const;

/** The stores cannot be changed once there are lines, since those were chosen from the two stores' goods. */
const mayChangeStore = () => passes([cart.length > 0 && "已选择商品，不允许切换门店！"]);

/**
 * The test is on the picked item and not on its obj, so type 0 is stored as well. Closing the
 * picker without a choice keeps the old type.
 */
async function chooseType() {
  const type = await showListPicker(transferTypeArray, head.transferType ?? 0, "调拨类型");
  if (type) head.transferType = type.obj;
}

async function chooseReceiver() {
  const store = await OrderFilterUtil.queryMerchantListWithShowBottomSheet(head.merchantCode);
  if (!store) return;
  head.merchantCode = store.merchantCode;
  head.merchantName = store.merchantName;
}

/**
 * The counterpart is the opposite side: when the own store receives, the store to choose is the
 * supplier.
 */
async function chooseCounterpart(direction: Direction) {
  if (!mayChangeStore()) return;
  const current = direction === "receives" ? head.supplierCode : head.merchantCode;
  const store = await OrderFilterUtil.queryMerchantGroupWithShowBottomSheet(loginInfo().merchantCode, current);
  if (store) cart.setCounterpart(store, direction);
}

/**
 * A filled field gives false in place of a message.
 */
const hasBothStores = () => [
  StringTool.isEmpty(head.merchantCode) && "请先选择门店",
  StringTool.isEmpty(head.supplierCode) && "请先选择发货机构",
];

/** A transfer with its stores and its goods. A new one is saved and submitted here; a stored one goes back to its page. */
export const StockTransferRecordCreatePage = page<StockTransferFormParams, true | StockTransferRecordBean>(
  "StockTransferRecordCreatePage",
  (params, self) => {
    const { isEdit = false } = params;
    // The head is set first, and the lines are cleared only on request: when editing, the caller
    // has already put the document's lines in the cart.
    cart.setStockTransferRecord(params);
    if (params.isClearGoodsList) cart.clear();
    const flow = new SubmitFlow({
      cart,
      steps: STEPS,
      list: Routes.stockTransferRecordListPage,
      close: () => self.close(true),
      reader,
    });
    const direction = ref<Direction>("receives");
    // Leaving closes with true, whereas confirming an edit closes with the head. The detail page
    // tells the two apart by this.
    self.onLeave(async () => (await flow.mayLeave()) && self.close(true));

    // Choosing the current direction again does nothing. Otherwise the tick and the cart must turn
    // together, or the counterpart row would show the wrong side.
    const turn = (to: Direction) => {
      if (to === direction.value || !mayChangeStore()) return;
      direction.value = to;
      cart.turnTo(to);
    };
    const directionRow = () => (
      <LinearLayout label="调拨方式">
        <span class={css.directions}>
          {DIRECTIONS.map(([title, value]) => (
            <Tick key={value} radio value={direction.value === value} onChange={() => turn(value)}>
              {title}
            </Tick>
          ))}
        </span>
      </LinearLayout>
    );
    // The head office names the receiver itself, so it gets this row in place of the direction.
    const headOfficeRows = () => (
      <>
        <ChoiceRow
          label="调拨类型"
          value={transferTypeArray.find(({ obj }) => obj === head.transferType)?.title}
          placeholder="请选择调拨类型"
          frozen={flow.frozen}
          onChoose={chooseType}
        />
        <ChoiceRow
          label="要货机构"
          value={head.merchantName}
          placeholder="请选择要货仓库/门店"
          frozen={flow.frozen}
          onChoose={chooseReceiver}
        />
      </>
    );
    // The row shows the other store: the supplier while the own store receives, the receiver while
    // it sends.
    const counterpartRow = () => {
      const [label, value, placeholder] =
        direction.value === "receives"
          ? ["发货机构", head.supplierName, "请选择发货仓库/门店"]
          : ["收货机构", head.merchantName, "请选择收货仓库/门店"];
      return (
        <ChoiceRow
          label={isEdit ? "机构" : label}
          value={value}
          placeholder={placeholder}
          frozen={flow.frozen || isEdit}
          onChoose={() => chooseCounterpart(direction.value)}
        />
      );
    };

    // Either onConfirm or flow is passed, never both, and this decides whether the form edits or
    // creates.
    return () => (
      <RecordForm
        title={isEdit ? "编辑库存调拨单" : "新建库存调拨单"}
        heading="商品明细"
        goods={transferGoods}
        checks={hasBothStores}
        {...(isEdit ? { onConfirm: () => self.close(head) } : { flow })}
      >
        <LinearGroup>
          {Global.isHeadOffice ? headOfficeRows() : !isEdit && directionRow()}
          {counterpartRow()}
          <OperatorRow />
        </LinearGroup>
        {/* An update sends no remark, so the field is hidden when editing. */}
        {!isEdit && <RemarkCard head={head} frozen={flow.frozen} />}
      </RecordForm>
    );
  },
);
