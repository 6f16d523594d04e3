import { randomBytes } from "node:crypto";

export interface Store {
  merchantId: number;
  merchantCode: string;
  merchantName: string;
  contactName: string;
  telephone: string;
  address: string;
  latitude: number;
  longitude: number;
  openTime: string;
}

export interface Account {
  userName: string;
  /** What kind of account it is, as the panel names it. */
  title: string;
  password: string;
  operatorId: number;
  operatorName: string;
  merchant: Pick<Store, "merchantId" | "merchantCode" | "merchantName">;
  /** The head office's merchant code, which is also the catering client's id. */
  appId: string;
  /** What the account's stores are; a store account has none to choose from. */
  stores: Store[];
  cateringRole: number;
  retailRole: number;
  theme: number;
  /** The rights that the operator does not have. */
  withheld: string[];
  /** "4": the catering edition, whose pushes the catering backend writes. */
  version: string;
  /** Signs open, retail, mall and platform requests. */
  key: string;
  /** Signs catering requests. */
  clientKey: string;
}

const store = (
  merchantId: number,
  merchantCode: string,
  merchantName: string,
  contactName: string,
  address: string,
  [latitude, longitude]: [number, number],
): Store => ({
  merchantId,
  merchantCode,
  merchantName,
  contactName,
  telephone: `0592-55${merchantId}`,
  address,
  latitude,
  longitude,
  openTime: "00:00-23:59",
});

export const STORES = {
  zhongshan: store(1001, "S001", "海风小馆（中山路店）", "林小海", "厦门市思明区中山路128号", [24.4549, 118.0778]),
  binjiang: store(1002, "S002", "海风小馆（滨江店）", "陈佳宁", "厦门市湖里区环岛路36号", [24.5021, 118.1903]),
  campus: store(
    1003,
    "S003",
    "海风小馆（重庆大学城店）",
    "吴承泽",
    "重庆市沙坪坝区大学城中路199号",
    [29.6077, 106.2998],
  ),
  shop: store(2001, "S101", "屿上便利（沙坡尾店）", "周敏", "厦门市思明区民族路76号", [24.4385, 118.0834]),
};
const BRAND = { merchantId: 1000, merchantCode: "H001", merchantName: "海风小馆总部" };

/** Made anew at each start: a key that nobody wrote down cannot leak. */
const newKey = () => randomBytes(16).toString("hex");

const account = (
  userName: string,
  operatorId: number,
  operatorName: string,
  merchant: Account["merchant"],
  more: Pick<Account, "title" | "appId" | "stores" | "cateringRole" | "retailRole" | "theme" | "withheld" | "version">,
): Account => ({
  userName,
  password: "123456",
  operatorId,
  operatorName,
  merchant,
  ...more,
  key: newKey(),
  clientKey: newKey(),
});

export const ACCOUNTS = [
  account("13800000001", 7, "林小海", STORES.zhongshan, {
    title: "餐厅",
    appId: "H001",
    stores: [],
    cateringRole: 1,
    retailRole: 2,
    theme: 1,
    withheld: [],
    version: "4",
  }),
  account("13800000002", 1, "苏望", BRAND, {
    title: "总部",
    appId: "H001",
    stores: [STORES.zhongshan, STORES.binjiang, STORES.campus],
    cateringRole: 0,
    retailRole: 0,
    theme: 1,
    withheld: [],
    version: "4",
  }),
  account("13800000003", 21, "周敏", STORES.shop, {
    title: "便利店",
    appId: "H101",
    stores: [],
    cateringRole: 1,
    retailRole: 1,
    theme: 2,
    withheld: ["levelConfig"],
    version: "1",
  }),
  account("13800000004", 8, "郑晓雯", STORES.zhongshan, {
    title: "店员",
    appId: "H001",
    stores: [],
    cateringRole: 1,
    retailRole: 2,
    theme: 1,
    withheld: ["balanceConfig", "balancePayConfig", "pointConfig", "levelConfig", "couponConfig"],
    version: "4",
  }),
];

/** The stores of the seed, and those that a head office has made since. */
export const allStores = () => [...new Set([...Object.values(STORES), ...ACCOUNTS.flatMap(({ stores }) => stores)])];

/** The stores that a request asks for: the one it names, if the account may see it, else all of the account's. */
export function storesOf(account: Account, merchantCode?: string | null): string[] | null {
  const own = account.stores.length
    ? account.stores.map((store) => store.merchantCode)
    : [account.merchant.merchantCode];
  if (!merchantCode || merchantCode === account.appId) return own;
  return own.includes(merchantCode) ? [merchantCode] : null;
}

/** The one store that a request acts for: the one it names or, without a name, the signed-in merchant; none that isn't the account's. */
export const storeOf = (account: Account, merchantCode?: string | null): string | undefined =>
  [account.merchant, ...account.stores].find(
    (one) => one.merchantCode === (merchantCode || account.merchant.merchantCode),
  )?.merchantCode;

/** Where an account's orders come in: its own store, or the first of a head office's. */
export const homeStoreOf = ({ merchant, stores }: Account): Store =>
  Object.values(STORES).find((one) => one.merchantCode === merchant.merchantCode) ?? stores[0] ?? STORES.zhongshan;
