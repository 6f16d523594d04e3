/*
 * Shows a plain or a payment scanner and closes the page with the scanned text as its result.
 */
import { page } from "#/router/page";
import type { ScanParams } from "#/router/routes/app";
import { isEmpty } from "#/utils/string_tool";
import { CodeScanner } from "#/widgets/scan/code_scanner";
import { PayCodeScanner } from "#/widgets/scan/pay_code_scanner";

const faultOf = (text: string) => isEmpty(text) && "扫描失败,请重新扫描";

/** Scans one code for the page that opened it. */
export const ScanPage = page<ScanParams, string>("ScanPage", ({ title = "扫一扫", amount }, self) => {
  const scanner = { title, faultOf, onCode: async (text: string) => self.close(text) };
  // Only a missing amount selects the plain scanner; an amount of 0 still opens the payment one.
  return () => (amount === undefined ? <CodeScanner {...scanner} /> : <PayCodeScanner {...scanner} amount={amount} />);
});
