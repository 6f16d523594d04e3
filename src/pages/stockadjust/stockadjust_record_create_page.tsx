import { LinearGroup } from "#/common/widgets/form_rows";
import { showListPicker } from "#/common/widgets/list_picker";
import { ADJUSTMENT_TYPE, directionOf, type StockAdjustRecordBean } from "#/model/stockadjust/stockadjust_record_bean";
import type { Result } from "#/model/stockadjust/stockadjust_resp";
import { adjustOrderTagArray, adjustOrderTypeArray } from "#/resource/array_res";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import type { StockAdjustFormParams } from "#/router/routes/stockadjust";
import { StockAdjustGoodsManager as cart } from "#/services/stockadjust/stockadjust_goods_manager";
import { pick } from "#/utils/pick";
import * as StringTool from "#/utils/string_tool";
import { ChoiceRow, OperatorRow, RemarkCard, StoreRow } from "#/widgets/stock/head_rows";
import { RecordForm } from "#/widgets/stock/record_form";
import { type SavedReader, type Step, SubmitFlow } from "#/widgets/stock/submit_flow";
import { adjustGoods } from "./goods/stockadjust_goods";
import * as StockAdjustRecordPresenter from "./presenter/stockadjust_record_presenter";
import { directionText, isOpen, typeText } from "./stockadjust_texts";

const head = cart.recordBean;

const STEPS: Step<Result>[] = [
  {
    label: "提交",
    ask: ["提交确认", "是否提交该库存调整单"],
    locks: true,
    async send() {
      const lines = cart.linesToSend;
      return StockAdjustRecordPresenter.checkParams(head, lines)
        ? StockAdjustRecordPresenter.stockAdjust(head, lines)
        : null;
    },
  },
  {
    label: "审核",
    ask: ["库存调整确认", "审核库存调整单后，此库存调整单将无法更改"],
    after: "提交",
    closes: true,
    async send(saved) {
      const record = { ...head, recordId: saved?.id ?? null };
      return (await StockAdjustRecordPresenter.stockAdjustRecordAudit(record, cart.linesToSend)) ? saved : null;
    },
  },
];

const reader: SavedReader<Result> = {
  key: "recordNo",
  head: () => pick(head, "merchantCode", "adjustmentType", "recordType"),
  async read({ id, recordNo }) {
    const detail = await StockAdjustRecordPresenter.stockAdjustRecordDetail(recordNo, id);
    if (!detail) return null;
    const { status, merchantCode, adjustmentType, recordType } = detail.data;
    return {
      status,
      head: { merchantCode, adjustmentType, recordType },
      lines: (detail.items ?? []).map(({ goodsBarcode, stock, amount }) => [goodsBarcode, stock, amount]),
    };
  },
  isOpen,
};

async function chooseType() {
  const type = await showListPicker(adjustOrderTypeArray, 0, "调整类型");
  if (!type) return;
  head.adjustmentType = type.obj;
  head.recordType = directionOf(type.obj) ?? head.recordType;
}

async function chooseDirection() {
  const direction = await showListPicker(adjustOrderTagArray, 0, "出入库标志");
  if (direction) head.recordType = direction.obj;
}

/** An adjustment with its header and its goods. A new one is saved and audited here; a stored one goes back to its page. */
export const StockAdjustRecordCreatePage = page<StockAdjustFormParams, true | StockAdjustRecordBean>(
  "StockAdjustRecordCreatePage",
  (params, self) => {
    const { isEdit } = params;
    cart.setStockAdjustRecord(params);
    if (params.isClearGoodsList) cart.clear();
    const flow = new SubmitFlow({
      cart,
      steps: STEPS,
      list: Routes.stockAdjustRecordListPage,
      close: () => self.close(true),
      reader,
    });
    self.onLeave(async () => (await flow.mayLeave()) && self.close(true));
    return () => {
      const { frozen } = flow;
      return (
        <RecordForm
          title={isEdit ? "编辑库存调整单" : "新建库存调整单"}
          heading="商品明细"
          goods={adjustGoods}
          checks={() => [StringTool.isEmpty(head.merchantCode) && "请先选择门店"]}
          {...(isEdit ? { onConfirm: () => self.close(head) } : { flow })}
        >
          <LinearGroup>
            <ChoiceRow label="调整类型" value={typeText(head.adjustmentType)} frozen={frozen} onChoose={chooseType} />
            {head.adjustmentType === ADJUSTMENT_TYPE.other && (
              <ChoiceRow
                label="出入库标志"
                value={directionText(head.recordType)}
                frozen={frozen}
                onChoose={chooseDirection}
              />
            )}
            <StoreRow head={head} frozen={frozen} />
            <OperatorRow />
          </LinearGroup>
          {/* An update sends no remark, so the field is hidden when editing. */}
          {!isEdit && <RemarkCard head={head} frozen={frozen} />}
        </RecordForm>
      );
    };
  },
);
