import { app } from "./routes/app";
import { cateringOrder } from "./routes/catering_order";
import { cateringReport } from "./routes/catering_report";
import { delivery } from "./routes/delivery";
import { devices } from "./routes/devices";
import { dish } from "./routes/dish";
import { entrust } from "./routes/entrust";
import { goods } from "./routes/goods";
import { home } from "./routes/home";
import { inventory } from "./routes/inventory";
import { member } from "./routes/member";
import { orderMeal } from "./routes/order_meal";
import { property } from "./routes/property";
import { purchase } from "./routes/purchase";
import { report } from "./routes/report";
import { retailOrder } from "./routes/retail_order";
import { purchaseReturn } from "./routes/return";
import { serviceMarket } from "./routes/service_market";
import { setting } from "./routes/setting";
import { shop } from "./routes/shop";
import { stockadjust } from "./routes/stockadjust";
import { stockin } from "./routes/stockin";
import { stocktransfer } from "./routes/stocktransfer";
import { supplier } from "./routes/supplier";

/** The paths of all pages. Each feature declares its own in routes/, with their parameter and result types. */
export const Routes = {
  ...app,
  ...home,
  ...orderMeal,
  ...cateringOrder,
  ...dish,
  ...goods,
  ...retailOrder,
  ...shop,
  ...inventory,
  ...stockin,
  ...supplier,
  ...purchase,
  ...stocktransfer,
  ...stockadjust,
  ...delivery,
  ...purchaseReturn,
  ...member,
  ...cateringReport,
  ...report,
  ...setting,
  ...property,
  ...entrust,
  ...serviceMarket,
  ...devices,
};
