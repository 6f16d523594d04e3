import { STORES } from "./accounts";

/** How each store takes orders: 1 paid first, 0 paid after the meal; 1 at tables, 0 collected at the counter. */
const WAYS: Record<string, [table_business_type: number, table_mode: number]> = {
  S001: [0, 1],
  S002: [1, 1],
  S003: [1, 0],
  S101: [1, 0],
};

const configOf = ({ merchantCode, merchantName }: { merchantCode: string; merchantName: string }) => {
  const [table_business_type, table_mode] = WAYS[merchantCode] ?? [0, 1];
  return {
    merchant_code: merchantCode,
    merchant_name: merchantName,
    table_config: {
      base: { table_business_type, table_mode, table_take_type: 0, table_remark_config: [] },
      table_status: 0,
    },
    cash_config: { cash_discount_config: [9, 8.5, 8] },
  };
};

/** Each store's settings. */
export const STORE_CONFIGS = new Map(Object.values(STORES).map((store) => [store.merchantCode, configOf(store)]));
