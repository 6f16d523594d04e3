/*
 * Shows one service of the market with its banner, price and description, and a bottom button that
 * leads to it. The id comes from the route as text, and the loaded detail then drives title, body
 * and button alike. The pay type decides whether the button opens the order page or a dialog with
 * the agent's contact details.
 */
import { Swipe } from "vant/es/swipe";
import { SwipeItem } from "vant/es/swipe-item";
import "vant/es/swipe/style/index";
import "vant/es/swipe-item/style/index";
import { Loaded } from "#/common/loaded";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { Card } from "#/common/widgets/card";
import { LoadedView } from "#/common/widgets/loaded_view";
import { Money } from "#/common/widgets/money";
import { PageFrame } from "#/common/widgets/page_frame";
import { idOf } from "#/model/record";
import { type GoodsDetail, ServiceGoodsList, SoldBy } from "#/model/service_market/service_goods";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import { showContactUsDialog } from "./contact_us_dialog";
import { safeHtml } from "./service_html";
import css from "./service_market.module.css";
import * as Presenter from "./service_market_presenter";

/**
 * Milliseconds between two banner pictures; a single picture gets 0 instead, which turns the
 * autoplay off.
 */
const TURN_AFTER = 3000;

/**
 * Empty parts are dropped, so "a,,b" gives two addresses, and null or "" gives an empty list.
 */
const addressesOf = (pictures: string | null) => pictures?.split(",").filter((address) => address !== "") ?? [];

async function obtain(detail: GoodsDetail) {
  if (detail.payType === SoldBy.app) {
    await Application.push(Routes.serviceMarketCreateOrderPage, { goods: ServiceGoodsList.of(detail, null) });
  } else if (detail.payType === SoldBy.agent) {
    // Null means the request failed and was reported by the presenter, so no dialog follows. An
    // agent without details still opens it, with the call button disabled.
    const agent = await Presenter.getAgent();
    if (agent) await showContactUsDialog(agent);
  }
}

function draw(detail: GoodsDetail) {
  const pictures = addressesOf(detail.goodsDetailPics);
  // A service without detail pictures has no banner either.
  const banner = pictures.length > 0 ? addressesOf(detail.goodsIntroPics) : [];
  return (
    <div class={css.page}>
      <Card>
        {banner.length > 0 && (
          <Swipe class={css.banner} autoplay={banner.length > 1 ? TURN_AFTER : 0}>
            {banner.map((address, i) => (
              <SwipeItem key={i}>
                <img src={address} alt="" draggable={false} />
              </SwipeItem>
            ))}
          </Swipe>
        )}
        <div class={css.line}>
          <h2 class={[css.grows, css.name, css.oneLine]}>{detail.goodsName}</h2>
          <Money class={css.price} value={detail.salePrice} format="plain" sign="¥ " absent="0.0" />
        </div>
      </Card>
      <Card title="商品详情">
        <div class={css.intro} innerHTML={safeHtml(detail.goodsIntro ?? "")} />
        {pictures.map((address, i) => (
          <img key={i} class={css.picture} src={address} alt="" loading="lazy" />
        ))}
      </Card>
    </div>
  );
}

/** One service of the market, and the way to get it. */
export const ElectronicInvoicePage = page<{ data: string }>("ElectronicInvoicePage", ({ data }) => {
  // Only digits are read as an id: "12" is, while "12a" and "" give null.
  const id = /^\d+$/.test(data) ? idOf.read(data, "data") : null;
  const detail = new Loaded(() => Presenter.getGoodsDetail(id));
  // Not awaited, so that the page can be drawn while the detail is still loading.
  void detail.load();

  const bottom = () => {
    // Without a loaded detail there is no bar, so `obtain` is called only with a real service.
    const goods = detail.value;
    return (
      goods && (
        <BottomBar>
          <Button onClick={() => obtain(goods)}>{goods.payType === SoldBy.app ? "立即购买" : "联系我们"}</Button>
        </BottomBar>
      )
    );
  };
  return () => (
    <PageFrame title={detail.value?.goodsName ?? ""} v-slots={{ bottom }}>
      <LoadedView loaded={detail} what="服务" draw={draw} />
    </PageFrame>
  );
});
