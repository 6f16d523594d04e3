import { defineComponent, ref } from "vue";
import { keepsFresh } from "#/common/keeps_fresh";
import { Loaded } from "#/common/loaded";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { Card } from "#/common/widgets/card";
import { DetailCard, DetailRows } from "#/common/widgets/detail_rows";
import { LinearGroup, LinearLayout } from "#/common/widgets/form_rows";
import { LoadedView } from "#/common/widgets/loaded_view";
import { PageFrame } from "#/common/widgets/page_frame";
import { SheetFrame, showSheet } from "#/common/widgets/sheet";
import { StateBand } from "#/common/widgets/state_band";
import type { InoutRecordDetails, OrderDetails } from "#/model/entrust/in_out_record";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import type { EntrustDetailsParams } from "#/router/routes/entrust";
import { isEmpty } from "#/utils/string_tool";
import css from "./entrust.module.css";
import { ORDER_CANCELLED, orderState, visitState } from "./helper/entrust_helper";
import { receiptIdOf } from "./helper/receipts";
import { toVideoDevicePage } from "./helper/video_playback";
import * as Presenter from "./presenter/entrust_presenter";
import { amountRows, cardHead, orderGoodsLine, showOperationRecords, timeRows } from "./widget/detail_parts";

/** An order of the visit. A cancelled one is folded at first. */
const OrderCard = defineComponent((props: { order: OrderDetails }) => {
  const collapsed = ref(true);
  const fold = () => {
    collapsed.value = !collapsed.value;
  };
  const refund = () =>
    Application.push(Routes.orderDetail, {
      outTradeNo: props.order.outTradeNo,
      orderSource: "APP",
      outTransactionId: "",
    });

  return () => {
    const { order } = props;
    const folds = order.status === ORDER_CANCELLED;
    const isOpen = !folds || !collapsed.value;
    const received = order.receiptAmount ?? order.totalAmount;
    const amounts = amountRows(order.totalAmount, order.discountAmount, received, order.channel);
    return (
      <Card>
        {cardHead(`订单号：${order.outTradeNo ?? ""}`, orderState(order.status))}
        {isOpen && order.goodsDetail?.map(orderGoodsLine)}
        <DetailRows rows={[...(isOpen ? amounts : []), ...timeRows(order)]} />
        <div class={css.orderButtons}>
          {isOpen && !isEmpty(order.payTime) && (
            <Button small look="second" onClick={refund}>
              主动退款
            </Button>
          )}
          {folds && (
            <Button small plain look="main" icon={isOpen ? "ic_arrow_top" : "ic_arrow_bottom"} onClick={fold}>
              {isOpen ? "折叠" : "展开"}
            </Button>
          )}
        </div>
      </Card>
    );
  };
});

function showReviseOrder(idList: string, store: Presenter.Store) {
  const open = (id: string) =>
    Application.push(Routes.entrustRevisePriceDetailsPage, { id: receiptIdOf(id), data: store });
  return showSheet(() => () => (
    <SheetFrame title="调款单列表">
      {idList.split(",").map((id, i) => (
        <LinearLayout key={i} label={`调款单：${id}`} arrow onClick={() => open(id)} />
      ))}
    </SheetFrame>
  ));
}

/** One visit, with its orders, its receipts and what customer service did. */
export const InoutRecordDetailsPage = page<EntrustDetailsParams>("InoutRecordDetailsPage", ({ id, data }) => {
  const details = new Loaded(() => Presenter.getInOutRecordDetails(id));
  void details.load();
  keepsFresh(details);

  const draw = ({ inOutRecord: visit, orderDetails, operationRecords }: InoutRecordDetails) => {
    const { nickName, customerName, reason, idList } = visit ?? {};
    const operations = operationRecords?.map((one) => ({ lines: [one.operationContent ?? ""], time: one.createTime }));
    return (
      <>
        <StateBand text={visitState(orderDetails?.length ?? 0).text} />
        <DetailCard
          rows={[
            { label: "买家：", value: !isEmpty(nickName) && nickName },
            { label: "客服姓名：", value: customerName },
            !isEmpty(reason) && { label: "核查原因：", value: reason },
          ]}
        />
        <LinearGroup>
          <LinearLayout label="操作记录" arrow onClick={() => showOperationRecords(operations)} />
          {!isEmpty(idList) && <LinearLayout label="调款单" arrow onClick={() => showReviseOrder(idList, data)} />}
        </LinearGroup>
        {orderDetails?.map((order, i) => (
          <OrderCard key={i} order={order} />
        ))}
      </>
    );
  };
  const bottom = () => {
    const visit = details.value?.inOutRecord;
    return (
      <BottomBar>
        <Button look="second" disabled={!visit} onClick={() => visit && toVideoDevicePage(data, visit)}>
          视频回看
        </Button>
      </BottomBar>
    );
  };
  return () => (
    <PageFrame title="出入记录详情" v-slots={{ bottom }}>
      <LoadedView loaded={details} what="出入记录" draw={draw} />
    </PageFrame>
  );
});
