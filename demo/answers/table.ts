import { type Answers, ok, pageOf, refused } from "../answer";
import { storeOf } from "../data/accounts";
import { regionsOf, shown, tablesOf } from "../data/tables";

const UNKNOWN_STORE = "门店不存在";

export default {
  "catering table/region/list": ({ account, params }) => {
    const store = storeOf(account, params.merchant_code);
    if (!store) return refused(UNKNOWN_STORE);
    const { rows, frame } = pageOf(regionsOf(store), params);
    return ok({ ...frame, list: rows });
  },

  "catering table/list": ({ account, params }) => {
    const store = storeOf(account, params.merchant_code);
    if (!store) return refused(UNKNOWN_STORE);
    const { region_id, business_status, table_name } = params;
    const found = tablesOf(store).filter(
      (table) =>
        (region_id == null || table.region_id === region_id) &&
        (business_status == null || table.business_status === business_status) &&
        table.table_name.includes(table_name ?? ""),
    );
    const { rows, frame } = pageOf(found, params);
    return ok({ ...frame, list: rows.map(shown) });
  },
} satisfies Answers;
