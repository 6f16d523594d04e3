import { STORES } from "./accounts";

/** How each store takes orders: 1 paid first, 0 paid after the meal; 1 at tables, 0 collected at the counter. */
const WAYS: Record<string, [table_business_type: number, table_mode: number]> = {
  S001: [0, 1],
  S002: [1, 1],
  S003: [1, 0],
  S101: [1, 0],
};

export interface Hours {
  open_times?: { weeks: number[]; times?: { start_time: string; end_time: string }[] }[];
}

const dayAndNight = (): Hours => ({
  open_times: [{ weeks: [1, 2, 3, 4, 5, 6, 0], times: [{ start_time: "00:00", end_time: "23:59" }] }],
});

export const configOf = ({ merchantCode, merchantName }: { merchantCode: string; merchantName: string }) => {
  const [table_business_type, table_mode] = WAYS[merchantCode] ?? [0, 1];
  const isShop = merchantCode === "S101";
  return {
    merchant_code: merchantCode,
    merchant_name: merchantName,
    table_config: {
      base: {
        table_business_type,
        table_mode,
        table_take_type: 0,
        table_remark_config: [],
        // The shop has never had dine-in hours.
        table_open_time: isShop ? undefined : dayAndNight(),
      },
      table_status: 0,
    },
    take_config: {
      base: {
        take_auto_order_type: 1,
        take_open_time: dayAndNight(),
        take_pay_mode: 0,
        take_pocket_status: 1.5,
      },
      take_status: 0,
    },
    fetch_config: {
      fetch_auto_order_type: 0,
      fetch_code_type: 0,
      fetch_open_time: dayAndNight(),
      fetch_status: isShop ? 1 : 0,
    },
    cash_config: { cash_discount_config: [9, 8.5, 8] },
  };
};

/** Each store's settings. */
export const STORE_CONFIGS = new Map(Object.values(STORES).map((store) => [store.merchantCode, configOf(store)]));
