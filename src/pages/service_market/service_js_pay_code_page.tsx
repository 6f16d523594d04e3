import { Card } from "#/common/widgets/card";
import { PageFrame } from "#/common/widgets/page_frame";
import { page } from "#/router/page";
import { drawQrCode } from "#/utils/qr_code";
import css from "./service_market.module.css";

/** The payment link of an order, for the payer's phone. The app does not follow the payment. */
export const ServiceJsPayCodePage = page<{ cacheUrl: string }>("ServiceJsPayCodePage", ({ cacheUrl }) => {
  const code = drawQrCode(cacheUrl).toDataURL();
  return () => (
    <PageFrame title="二维码支付">
      <div class={css.page}>
        <Card>
          <img class={css.code} src={code} alt="支付二维码" />
        </Card>
      </div>
    </PageFrame>
  );
});
