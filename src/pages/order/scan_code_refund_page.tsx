import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import { CodeScanner } from "#/widgets/scan/code_scanner";

const openOrder = (outTransactionId: string) => Application.push(Routes.orderDetail, { outTransactionId });

/** Finds an order by the code in the payer's wallet. The refund starts from the order. */
export const ScanCodeRefundPage = page("ScanCodeRefundPage", () => () => (
  <CodeScanner title="扫码退款" placeholder="也可以手动输入交易单号" onCode={openOrder} />
));
