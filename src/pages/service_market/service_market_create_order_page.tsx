/*
 * Confirms an order for one service: the user sets the count and the way to pay, and sees the
 * total change with them. `ServiceOrderState` holds both choices and makes the order; this page
 * draws them and passes the resulting payment link to the QR code page. The goods come with the
 * route, so nothing is loaded here.
 */
import { bind } from "#/common/form";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { Card } from "#/common/widgets/card";
import { LinearGroup, LinearLayout } from "#/common/widgets/form_rows";
import { Money } from "#/common/widgets/money";
import { NetImage } from "#/common/widgets/net_image";
import { CountField } from "#/common/widgets/number_field";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import textCss from "#/common/widgets/text.module.css";
import type { ServiceGoodsList } from "#/model/service_market/service_goods";
import type { PictureName } from "#/resource/pictures";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import { guarded } from "#/utils/guarded";
import { FormHeading } from "#/widgets/form/form_page";
import { plainText } from "./service_html";
import css from "./service_market.module.css";
import { type PayType, ServiceOrderState } from "./service_market_create_order_page_state";

/**
 * Shown in this order. All three can be chosen, although the state accepts only "qrcode", its
 * default, when the order is submitted.
 */
const PAY_STYLES: { name: string; icon: PictureName; payType: PayType }[] = [
  { name: "微信", icon: "ic_market_wechat", payType: "wechat" },
  { name: "支付宝", icon: "ic_market_alipay", payType: "aliPay" },
  { name: "二维码支付", icon: "ic_market_qrcode", payType: "qrcode" },
];

export const ServiceMarketCreateOrderPage = page<{ goods: ServiceGoodsList }>(
  "ServiceMarketCreateOrderPage",
  ({ goods }) => {
    // Created once in the setup, not in the draw function below, so count and payment choice
    // survive each redraw.
    const state = new ServiceOrderState(goods);
    // Also worked out once, because it parses the HTML twice and the goods do not change while the
    // page is open.
    const description = plainText(goods.goodsIntro ?? "");
    const submit = guarded(async () => {
      const cacheUrl = await state.submit();
      // Without a link the user stays here with the choices intact; the reason has already been
      // shown by the state or the presenter.
      if (cacheUrl) await Application.push(Routes.serviceJsPayCodePage, { cacheUrl });
    });

    const payStyle = ({ name, icon, payType }: (typeof PAY_STYLES)[number]) => (
      <LinearLayout
        key={payType}
        label={name}
        aria-pressed={state.payType === payType}
        onClick={() => {
          // Only records the choice. The redraw that follows moves the check mark and
          // `aria-pressed`, both of which compare with this field.
          state.payType = payType;
        }}
        v-slots={{
          icon: () => <Picture name={icon} size={28} />,
          suffix: () => state.payType === payType && <Picture name="ic_check" size={20} class={css.chosen} />,
        }}
      />
    );
    // A count of 0 is possible in the field but cannot be ordered, so the button is disabled until
    // it is raised.
    const bottom = () => (
      <BottomBar>
        <Button disabled={state.count === 0} onClick={submit}>
          提交订单
        </Button>
      </BottomBar>
    );
    return () => (
      <PageFrame title="确认订单" v-slots={{ bottom }}>
        <div class={css.page}>
          <Card>
            <div class={css.line}>
              <NetImage src={goods.goodsPicture} size={80} />
              <div class={css.grows}>
                <h2 class={[css.name, css.twoLines]}>{goods.goodsName}</h2>
                <p class={[textCss.quiet, css.twoLines]}>{description}</p>
                {goods.validDays !== null && <p class={textCss.quiet}>有效期：{goods.validDays}天</p>}
              </div>
            </div>
            <div class={css.sum}>
              <Money class={css.price} value={state.totalAmt} format="real" sign="¥ " />
              <CountField label="数量" {...bind(state, "count")} />
            </div>
          </Card>
          <FormHeading text="支付方式" />
          <LinearGroup>{PAY_STYLES.map(payStyle)}</LinearGroup>
        </div>
      </PageFrame>
    );
  },
);
