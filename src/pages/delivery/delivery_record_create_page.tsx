/*
 * Shows the header of a delivery and leads on to its goods, with header and lines both held in the
 * shared cart. A new delivery takes them from a purchase order; an edit gets the header from
 * params and keeps the order fixed. The page closes with whatever the goods page returns, or with
 * true when it is left.
 */
import { LinearGroup, LinearLayout } from "#/common/widgets/form_rows";
import type { DeliveryRecordBean } from "#/model/delivery/delivery_record_bean";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import type { DeliveryFormParams } from "#/router/routes/delivery";
import { DeliveryGoodsManager as cart } from "#/services/delivery/delivery_goods_manager";
import { amountText } from "#/utils/money";
import { HeadPage } from "#/widgets/stock/head_page";
import { ChoiceRow, OperatorRow, RemarkCard } from "#/widgets/stock/head_rows";
import { mayGiveUp } from "#/widgets/stock/line_actions";
import { formTitle } from "./delivery_texts";
import { checkParamsExceptGoods } from "./presenter/delivery_record_presenter";

/** The header form of a delivery, filled from a purchase order. The goods are on the next page. */
export const DeliveryRecordCreatePage = page<DeliveryFormParams, true | DeliveryRecordBean>(
  "DeliveryRecordCreatePage",
  (params, self) => {
    const { isEdit = false } = params;
    // The form holds on to this object, so the cart has to change it in place, not replace it.
    const head = cart.deliveryRecord;
    // Clearing comes before the header is filled, so it cannot sweep away the new values. An edit
    // does not set the flag, and the cart keeps its lines.
    if (params.isClearGoodsList) cart.clear();
    cart.setDeliveryRecord(params);
    self.onLeave(async () => (await mayGiveUp(cart)) && self.close(true));

    const chooseOrder = async () => {
      const order = await Application.pushForResult(Routes.deliveryRelationOrderPage);
      // The question is only put once an order was picked, and the cart stays as it is until the
      // answer is yes.
      if (order && (await mayGiveUp(cart, "更换采购单后，已选商品将被清空", "更换"))) cart.takeOrder(order);
    };
    const gotoGoodsSelectPage = async () => {
      if (!checkParamsExceptGoods(head)) return;
      const result = await Application.pushForResult(Routes.deliveryRecordSelectPage, { isEdit });
      // Without a result the user just came back from the goods, and the form stays open.
      if (result) self.close(result);
    };

    return () => (
      <HeadPage title={formTitle(isEdit)} button="确认" cart={cart} onNext={gotoGoodsSelectPage}>
        <LinearGroup>
          <ChoiceRow
            label="原始单号"
            value={head.relationRecordNo}
            placeholder="请选择采购单"
            frozen={isEdit}
            onChoose={chooseOrder}
          />
          <LinearLayout label="要货机构" value={head.merchantName} />
          <LinearLayout label="配送机构" value={head.supplierName} />
          <LinearLayout label="订金金额" value={amountText(head.earnestMoney, { format: "plain", absent: "" })} />
          <OperatorRow />
        </LinearGroup>
        {/* An update sends no remark, so the field is hidden when editing. */}
        {!isEdit && <RemarkCard head={head} />}
      </HeadPage>
    );
  },
);
