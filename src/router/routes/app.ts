import type { PrintModel } from "#/model/device/print_resp";
import { Path, type StoreParams } from "#/router/path";

/** An outcome to show: `resultTitle` is the page's title, `resultTip` the line below the picture, `resultMsg` a smaller line. */
export interface ResultParams {
  result?: boolean;
  resultTitle?: string;
  resultTip?: string;
  resultMsg?: string;
}

/** With an amount, in yuan, it is a payer's code that is scanned. */
export interface ScanParams {
  title?: string;
  amount?: number;
}

/** Sign-in, results, scanning, pickers and printers. */
export const app = {
  login: new Path("/login"),
  cateringLogin: new Path("/cateringLogin"),
  updatePassword: new Path<StoreParams>("/updatePassword"),
  result: new Path<ResultParams>("/result"),
  /** Closes with the text of the code that was scanned or typed. */
  scanPage: new Path<ScanParams, string>("/scanPage"),
  /** Closes with the first and the last day chosen, "yyyy-MM-dd"; `single` lets one day be chosen, which is both. */
  calendarPicker: new Path<{ single?: boolean }, [start: string, end: string]>("/calendarPicker"),
  timePicker: new Path("/timePicker"),
  deviceManagementPage: new Path("/deviceManagementPage"),
  /** With a printer, shows its settings. */
  addPrinterPage: new Path<{ data?: PrintModel }>("/addPrinterPage"),
};
