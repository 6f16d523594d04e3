import type { PayModel } from "#/model/retail_order/pay_model";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import { getDoubleByValueStr } from "#/utils/num_util";
import { PayCodeScanner } from "#/widgets/scan/pay_code_scanner";
import { collectByCode } from "./collect_by_code";

/** Scans the payer's code and takes the payment. */
export const QRCodePayPage = page<PayModel>("QRCodePayPage", (model, self) => {
  let isPaid = false;
  // The home page may take a moment to load, and the camera resumes before that. No code is taken once paid.
  const isOpen = () => self.isOpen && !isPaid;
  const onPaid = () => {
    isPaid = true;
    return self.isOpen && Application.push(Routes.home, {}, { clearStack: true });
  };
  const take = async (code: string, onSend: () => void) =>
    isOpen() && collectByCode(model, code, { isOpen, onPaid, onSend });
  return () => <PayCodeScanner title="支付收款" amount={getDoubleByValueStr(model.totalAmount)} onCode={take} />;
});
