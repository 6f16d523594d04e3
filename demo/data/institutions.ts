/*
 * Keeps the institutions of the demo and the store records that depend on them in step. The list
 * is built once from a small table when the module loads; additions and changes then work on the
 * same array and objects in place, so whoever holds an institution sees them. Adding one also
 * enters a store in its head office's account lists, in the store configurations and in the goods
 * catalogue. Changing one carries its name, contact and address over to the store.
 */
import { ACCOUNTS, STORES, type Store } from "./accounts";
import { catalogueOf } from "./goods";
import { configOf, STORE_CONFIGS } from "./store_config";

export const SALES_AREAS = [
  { id: 11, areaName: "闽南区" },
  { id: 12, areaName: "西南区" },
  { id: 13, areaName: "华东区" },
];

export interface Institution {
  superMerchantCode: string;
  merchantInfoId: number;
  merchantCode: string;
  merchantName: string;
  merchantType: number;
  merchantAreaId?: number;
  partnerMerchantCode?: string;
  operatorId: number;
  provinceName?: string;
  cityName?: string;
  areaName?: string;
  address: string;
  contactName: string;
  contactMobile: string;
  loginName?: string;
}

const XIAMEN = { provinceName: "福建省", cityName: "厦门市", merchantAreaId: 11 };
const SIMING = { ...XIAMEN, areaName: "思明区" };
const HULI = { ...XIAMEN, areaName: "湖里区" };
const CHONGQING = { provinceName: "重庆市", cityName: "重庆市", areaName: "沙坪坝区", merchantAreaId: 12 };

type Named = Pick<Store, "merchantCode" | "merchantName" | "contactName">;
const named = (merchantCode: string, merchantName: string, contactName: string): Named => ({
  merchantCode,
  merchantName,
  contactName,
});

/**
 * The position of a row gives its `merchantInfoId`: J001, at index 3, becomes 504. A row put in
 * between would shift the ids of those after it.
 */
const SEED: [Named, type: number, place: Partial<Institution>, address: string, mobile: string][] = [
  [STORES.zhongshan, 0, SIMING, "中山路128号", "13800000001"],
  [STORES.binjiang, 1, HULI, "环岛路36号", "13850020001"],
  [STORES.campus, 7, CHONGQING, "大学城中路199号", "13850030001"],
  [named("J001", "东渡海鲜供应中心", "许文斌"), 2, HULI, "东渡路99号", "13906010011"],
  [named("J002", "海风总仓", "黄建平"), 3, HULI, "港中路1690号", "13906010012"],
  [named("J003", "重庆中转仓", "唐小军"), 4, CHONGQING, "西永大道28号", "13906010013"],
  [named("J004", "曾厝垵合作档口", "曾丽娟"), 6, SIMING, "曾厝垵社156号", "13906010014"],
  // From before types and districts were recorded.
  [named("J005", "海风中央厨房", "罗大成"), 5, {}, "同安轻工食品园6号", "13906010015"],
];

export const INSTITUTIONS: Institution[] = SEED.map(
  ([{ merchantCode, merchantName, contactName }, merchantType, place, address, contactMobile], i) => ({
    superMerchantCode: "H001",
    merchantInfoId: 501 + i,
    merchantCode,
    merchantName,
    merchantType,
    partnerMerchantCode: STORES.zhongshan.merchantCode,
    operatorId: 1,
    ...place,
    address,
    contactName,
    contactMobile,
    loginName: `haifeng${merchantCode.toLowerCase()}`,
  }),
);

export const institutionOf = (merchantCode?: string) => INSTITUTIONS.find((one) => one.merchantCode === merchantCode);

/** The lists of stores of a head office's accounts. */
const storeListsOf = (appId: string) =>
  ACCOUNTS.filter(({ merchant }) => merchant.merchantCode === appId).map(({ stores }) => stores);

/**
 * `join` turns missing parts into nothing, so J005 keeps its bare street address, while J001
 * becomes "厦门市湖里区东渡路99号".
 */
const asStore = ({ merchantName, contactName, contactMobile, cityName, areaName, address }: Institution) => ({
  merchantName,
  contactName,
  telephone: contactMobile,
  address: [cityName, areaName, address].join(""),
});

/** A new institution is a store as well: without sales, and with the head office's goods, none of them in stock. */
export function addInstitution(fields: Omit<Institution, "merchantInfoId" | "merchantCode">) {
  // Counted before the list grows: after the eight seeded rows the first new one is 509, with the
  // code S509. Ids stay unique as long as nothing is taken off the list.
  const merchantInfoId = 501 + INSTITUTIONS.length;
  const institution = { ...fields, merchantInfoId, merchantCode: `S${merchantInfoId}` };
  INSTITUTIONS.unshift(institution);

  const { merchantCode, superMerchantCode } = institution;
  // `asStore` is spread last, so that the new name, contact and address replace those copied from
  // `STORES.zhongshan`.
  const store = { ...STORES.zhongshan, merchantId: 1000 + merchantInfoId, merchantCode, ...asStore(institution) };
  // The lists all receive the same object, so a later `changeInstitution` has to change it only
  // once.
  for (const stores of storeListsOf(superMerchantCode)) stores.push(store);
  STORE_CONFIGS.set(merchantCode, configOf(store));
  const goods = catalogueOf(superMerchantCode)?.stores;
  // The clone keeps the new store's goods apart from the head office's. Without a catalogue for
  // the head office this step is skipped.
  goods?.set(
    merchantCode,
    structuredClone(goods.get(superMerchantCode) ?? []).map((one) => ({ ...one, stock: 0 })),
  );
}

export function changeInstitution(institution: Institution, fields: Partial<Institution>) {
  Object.assign(institution, fields);
  const store = storeListsOf(institution.superMerchantCode)
    .flat()
    .find(({ merchantCode }) => merchantCode === institution.merchantCode);
  // Changes the store in place, as the account lists hold this object. An institution without a
  // store in those lists only has its own record changed.
  if (store) Object.assign(store, asStore(institution));
}
