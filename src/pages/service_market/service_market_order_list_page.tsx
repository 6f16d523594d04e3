/*
 * Lists the user's service orders and opens the detail page of the one tapped. The shared record
 * list does the drawing and loading, and this page supplies the reader, the key and the content of
 * a row. The orders arrive in one request.
 */
import { wholeList } from "#/common/base/page_readers";
import { Money } from "#/common/widgets/money";
import { NetImage } from "#/common/widgets/net_image";
import textCss from "#/common/widgets/text.module.css";
import type { Orders } from "#/model/service_market/service_order";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import { recordList } from "#/widgets/record_list/record_list";
import css from "./service_market.module.css";
import { getOrders } from "./service_market_presenter";

const content = ({ firstLine, gmtCreated, totalAmt }: Orders) => (
  <div class={css.line}>
    <NetImage src={firstLine.goodsPic} size={64} />
    <div class={css.grows}>
      <p class={[textCss.quiet, css.twoLines]}>订单号：{firstLine.orderNo}</p>
      <h2 class={[css.name, css.oneLine]}>{firstLine.goodsName}</h2>
      <p class={textCss.quiet}>下单时间：{gmtCreated}</p>
      <p class={textCss.quiet}>
        订单金额：
        <Money value={totalAmt} format="real" sign="" absent="" />
      </p>
    </div>
  </div>
);

export const ServiceMarketOrderListPage = page("ServiceMarketOrderListPage", () =>
  recordList<Orders>({
    title: "我的订单",
    empty: "暂无订单！",
    async load() {
      const orders = await getOrders();
      // Null, a failed request, is passed on as it is. An empty array is truthy and becomes a list
      // without entries, so "no orders" and "failed" stay distinct.
      return orders && wholeList(orders);
    },
    // Falls back to the number on the first line when the order itself has none.
    keyOf: (order) => order.orderNo ?? order.firstLine.orderNo,
    content,
    open: (orders) => Application.pushForResult(Routes.serviceMarketOrderDetailPage, { orders }),
  }),
);
