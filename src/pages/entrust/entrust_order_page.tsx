import { untilEmpty } from "#/common/base/page_readers";
import { AutoText } from "#/common/widgets/auto_text";
import { Card } from "#/common/widgets/card";
import { DetailCard, DetailRows } from "#/common/widgets/detail_rows";
import { PageFrame } from "#/common/widgets/page_frame";
import { StateBand } from "#/common/widgets/state_band";
import type { EntrustOrder } from "#/model/entrust/entrust_order";
import type { ZqStatistics } from "#/model/report/zq_statistics_resp";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { getSecureTextWithPhoneNum } from "#/services/common_util";
import { recordList } from "#/widgets/record_list/record_list";
import css from "./entrust.module.css";
import { isReturning, orderState } from "./helper/entrust_helper";
import { Statement } from "./helper/statement";
import * as Presenter from "./presenter/entrust_presenter";
import { amountRows, cardHead, cardLine, marked, orderGoodsLine, timeRows } from "./widget/detail_parts";
import { amountFigure, countFigure, moneyFigure } from "./widget/figures";

function buyerOf({ memberVo: buyer }: EntrustOrder, between: string) {
  const parts = [buyer?.nickName, getSecureTextWithPhoneNum(buyer?.mobile ?? null)];
  return marked("老", isReturning(buyer?.consumTimes), parts.filter(Boolean).join(between));
}

const summary = (figures: ZqStatistics | null) => (
  <Card>
    <div class={css.summary}>
      <AutoText minSize={9} text={`托管订单：${countFigure(figures?.statementOrderNumber)}`} />
      <AutoText minSize={9} text={`托管手续费(元)：${amountFigure(figures?.statementHandlingFee)}`} />
      <AutoText minSize={9} text={`托管金额(元)：${amountFigure(figures?.statementOrderEffectiveSales)}`} />
      <AutoText minSize={9} text={`结算(元)：${amountFigure(figures?.settleAmountStatement)}`} />
    </div>
  </Card>
);

const content = (order: EntrustOrder) => (
  <>
    {cardHead(order.outTradeNo, orderState(order.status), order.createTime)}
    {cardLine(buyerOf(order, "："))}
    {order.goodsDetail?.slice(0, 1).map(orderGoodsLine)}
    {cardLine(null, `共 ${countFigure(order.merchandiseNum)} 件商品 共${moneyFigure(order.totalAmount)}`)}
  </>
);

/** The orders that were placed while the store ran unattended, below the figures of their period. */
export const EntrustOrderPage = page<StoreParams>("EntrustOrderPage", (params) => {
  const statement = new Statement();
  return recordList<EntrustOrder>(
    {
      title: "托管订单",
      bar: "period",
      async load(query, page) {
        // Not for later pages: the request's loading mask would interrupt the scrolling.
        if (page === 1) void statement.show(query);
        const rows = await Presenter.getEntrustOrderList(page, query);
        return rows && untilEmpty(rows);
      },
      keyOf: (order) => order.outTradeNo,
      header: () => summary(statement.shown),
      content,
      open: (order) => Application.push(Routes.entrustOrderDetailsPage, { order }),
    },
    params,
  );
});

export const EntrustOrderDetailsPage = page<{ order: EntrustOrder }>("EntrustOrderDetailsPage", ({ order }) => {
  const total = amountFigure(order.totalAmount);
  return () => (
    <PageFrame title="托管订单详情">
      <StateBand text={orderState(order.status).text} />
      <DetailCard rows={[{ label: "买家：", value: buyerOf(order, "\u00a0".repeat(4)) }]} />
      <Card>
        {cardHead(`订单号：${order.outTradeNo ?? ""}`)}
        {order.goodsDetail?.map(orderGoodsLine)}
        <DetailRows
          rows={[...amountRows(total, amountFigure(order.discountAmount), total, order.channel), ...timeRows(order)]}
        />
      </Card>
    </PageFrame>
  );
});
