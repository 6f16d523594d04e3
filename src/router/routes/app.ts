import { Path, type StoreParams } from "../path";

/** Sign-in, results, scanning, pickers and printers. */
export const app = {
  login: new Path("/login"),
  cateringLogin: new Path("/cateringLogin"),
  updatePassword: new Path<StoreParams>("/updatePassword"),
  result: new Path<StoreParams>("/result"),
  scanPage: new Path("/scanPage"),
  calendarPicker: new Path("/calendarPicker"),
  timePicker: new Path("/timePicker"),
  deviceManagementPage: new Path("/deviceManagementPage"),
  addPrinterPage: new Path("/addPrinterPage"),
};
