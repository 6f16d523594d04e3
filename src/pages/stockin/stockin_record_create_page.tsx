import { LinearGroup } from "#/common/widgets/form_rows";
import type { StockInRecordBean } from "#/model/stockin/stockin_record_bean";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import type { StockInFormParams } from "#/router/routes/stockin";
import { StockInGoodsManager } from "#/services/stockin/stockin_goods_manager";
import { checkParamsExceptGoods } from "#/services/stockin/stockin_record_presenter";
import { HeadPage } from "#/widgets/stock/head_page";
import { ChoiceRow, OperatorRow, RemarkCard, StoreRow } from "#/widgets/stock/head_rows";
import { draftOf, mayGiveUp } from "#/widgets/stock/line_actions";
import { formTitle } from "./stockin_actions";

/** The header form of a stock-in document; its goods follow on the next page. */
export const StockInRecordCreatePage = page<StockInFormParams, true | StockInRecordBean>(
  "StockInRecordCreatePage",
  (params, self) => {
    const { isEdit = false } = params;
    const head = StockInGoodsManager.stockInRecord;
    StockInGoodsManager.setStockInRecord(params);
    if (params.isClearGoodsList) StockInGoodsManager.clear();
    const cart = isEdit ? draftOf(() => head, StockInGoodsManager) : StockInGoodsManager;
    self.onLeave(async () => (await mayGiveUp(cart)) && self.close(true));

    const chooseSupplier = async () => {
      const supplier = await Application.pushForResult(Routes.supplierSelectedPage);
      if (!supplier) return;
      head.supplierId = supplier.supplierId;
      head.supplierName = supplier.supplierName;
    };
    const start = async () => {
      if (!checkParamsExceptGoods(head)) return;
      const result = await Application.pushForResult(Routes.stockInRecordSelectPage, { isEdit });
      if (result) self.close(result);
    };

    return () => (
      <HeadPage title={formTitle(isEdit)} button="开始入库" cart={cart} onNext={start}>
        <LinearGroup>
          <ChoiceRow label="供应商" value={head.supplierName} placeholder="请选择供应商" onChoose={chooseSupplier} />
          <StoreRow head={head} />
          <OperatorRow />
        </LinearGroup>
        {/* An update sends no remark, so the field is hidden when editing. */}
        {!isEdit && <RemarkCard head={head} />}
      </HeadPage>
    );
  },
);
