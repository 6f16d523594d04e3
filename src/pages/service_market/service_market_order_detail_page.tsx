/*
 * Shows an order handed over by the route and lets the user buy the same service again. The order
 * itself is not loaded anew; only buying again asks the backend, for the service as it is now.
 */
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { DetailCard } from "#/common/widgets/detail_rows";
import { PageFrame } from "#/common/widgets/page_frame";
import { ServiceGoodsList } from "#/model/service_market/service_goods";
import type { Orders } from "#/model/service_market/service_order";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import { amountText } from "#/utils/money";
import css from "./service_market.module.css";
import { getGoodsDetail } from "./service_market_presenter";

export const ServiceMarketOrderDetailPage = page<{ orders: Orders }>("ServiceMarketOrderDetailPage", ({ orders }) => {
  // Name and id come from the first line of the order, and buying again covers that line alone.
  // Without an id the button is disabled.
  const { goodsId, goodsName } = orders.firstLine;

  const buyAgain = async () => {
    // The new order is built from this fresh detail, not from the amount paid before. If nothing
    // comes back, the user stays on this page.
    const detail = await Application.whileHere(getGoodsDetail(goodsId));
    if (!detail) return;
    await Application.push(Routes.serviceMarketCreateOrderPage, {
      goods: ServiceGoodsList.of(detail, detail.serviceType),
    });
  };
  const bottom = () => (
    <BottomBar>
      <Button disabled={goodsId === null} onClick={buyAgain}>
        再次购买
      </Button>
    </BottomBar>
  );
  return () => (
    <PageFrame title="订单详情" v-slots={{ bottom }}>
      <div class={css.page}>
        <DetailCard
          rows={[
            { label: "商品名称", value: goodsName },
            { label: "价格", value: `${amountText(orders.totalAmt, { absent: "--" })}元` },
            { label: "购买时间", value: orders.gmtCreated },
          ]}
        />
      </div>
    </PageFrame>
  );
});
