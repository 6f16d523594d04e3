import { Button } from "#/common/widgets/button";
import { DetailHead } from "#/common/widgets/detail_rows";
import { PageFrame } from "#/common/widgets/page_frame";
import { ResultCard } from "#/common/widgets/result_card";
import { loginInfo } from "#/global";
import type { FranchiseBean } from "#/model/franchise/franchise_fee";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import { PayCodeScanner } from "#/widgets/scan/pay_code_scanner";
import { manageFeePay } from "./presenter/franchise_presenter";

/** Scans the payer's code. When it closes unpaid, or with an unknown outcome, its opener shows the order's detail. */
export const FranchiseQRCodePayPage = page<FranchiseBean, true>("FranchiseQRCodePayPage", (order, self) => {
  const charge = async (authCode: string, onSend: () => void) => {
    const { state, amount } = await manageFeePay(order, authCode, onSend);
    if (!self.isOpen) return;
    if (state === "unknown") self.close();
    if (state !== "paid") return;
    await Application.push(Routes.franchisePaySuccessPage, { amount });
    self.close(true);
  };
  return () => <PayCodeScanner title="支付收款" amount={order.totalAmount} onCode={charge} />;
});

export const FranchisePaySuccessPage = page<{ amount: string }>("FranchisePaySuccessPage", ({ amount }, self) => {
  const { merchantName } = loginInfo();
  const noArrow = () => <span />;
  return () => (
    <PageFrame title="支付成功" background="var(--accent-fill)" onColor v-slots={{ leading: noArrow }}>
      <ResultCard title={merchantName ?? ""}>
        <DetailHead caption="">￥{amount}</DetailHead>
        <Button onClick={() => self.close()}>完成</Button>
      </ResultCard>
    </PageFrame>
  );
});
