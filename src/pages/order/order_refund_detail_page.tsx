import { Loaded } from "#/common/loaded";
import { AutoText } from "#/common/widgets/auto_text";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { Card } from "#/common/widgets/card";
import { DetailCard, DetailHead, DetailRows } from "#/common/widgets/detail_rows";
import { Hint } from "#/common/widgets/hint";
import { LoadedView } from "#/common/widgets/loaded_view";
import { PageFrame } from "#/common/widgets/page_frame";
import type { OrderDetailResp } from "#/model/retail_order/order_detail_resp";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import { copyAndTell } from "#/services/copy";
import { getFormatPayTime } from "#/services/pay_util";
import css from "./order.module.css";
import { goodsLines, reprint, unsigned } from "./order_parts";
import { getOrder } from "./order_presenter";

const numberRow = (label: string, number: string) => (
  <div class={css.number}>
    <div class={css.goods}>
      <small>{label}</small>
      <AutoText text={number} minSize={10} />
    </div>
    <Button plain small look="main" onClick={() => copyAndTell(number)}>
      复制
    </Button>
  </div>
);

interface Params {
  refundNo: string;
  refundCount: number;
}

/** A refund that has just been made. */
export const OrderRefundDetailPage = page<Params>("OrderRefundDetailPage", ({ refundNo, refundCount }) => {
  const detail = new Loaded(() => getOrder({ outTradeNo: refundNo }));
  void detail.load();

  const draw = (refund: OrderDetailResp) => (
    <>
      <DetailCard
        rows={[
          { label: "操作人：", value: refund.operatorName },
          { label: "退款时间：", value: getFormatPayTime(refund.payTime) },
          { label: "退款金额：", value: [unsigned(refund.receiptAmount, "￥ "), "（退款至账户余额）"] },
        ]}
      />
      <Hint below text="1.退款为原路退回给买家，此处仅作标记。" />
      {!!refund.orderGoods?.length && (
        <Card rows>
          {goodsLines(refund.orderGoods)}
          <DetailRows
            rows={[
              { label: "退货数量", value: refundCount },
              { label: "退款金额", value: unsigned(refund.receiptAmount, "") },
            ]}
          />
        </Card>
      )}
      <Card rows>
        {numberRow("订单编号：", refund.relatedNo)}
        {numberRow("退款编号：", refund.outTradeNo ?? "")}
      </Card>
    </>
  );
  const bottom = () => (
    <BottomBar>
      <Button look="second" onClick={() => Application.push(Routes.home, {}, { clearStack: true })}>
        返回首页
      </Button>
      <Button disabled={!detail.value} onClick={() => reprint(detail.value!, true)}>
        打印退款小票
      </Button>
    </BottomBar>
  );
  // The "退款成功" header is shown even when the record fails to load, since the refund has been made.
  return () => (
    <PageFrame title="退款详情" v-slots={{ bottom }}>
      <DetailHead caption="退款成功">{detail.value && unsigned(detail.value.receiptAmount, "￥")}</DetailHead>
      <LoadedView loaded={detail} what="退款详情" draw={draw} />
    </PageFrame>
  );
});
