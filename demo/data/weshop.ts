import { STORES, type Store } from "./accounts";
import { goodsOf, newId, withCheckDigit } from "./goods";
import { timeAgo } from "./stock";

export interface Binding {
  id: number;
  appId: string;
  appKey: string;
  merchantCode: string;
  superMerchantCode: string;
  merchantName: string;
  orgcode: string;
}

const binding = ({ merchantCode, merchantName }: Store, superMerchantCode: string, orgcode: string): Binding => ({
  id: newId(),
  appId: `pyd${orgcode}`,
  appKey: "secret-weshop-7f3a",
  merchantCode,
  superMerchantCode,
  merchantName,
  orgcode,
});

export const BINDINGS = [binding(STORES.zhongshan, "H001", "1001"), binding(STORES.shop, "H101", "2001")];

/** The micro-shop sends counts and prices partly as texts. */
const line = (barcode: string, pluname: string, count: number, price: number) => ({
  sourcebillno: null,
  plucode: barcode.slice(-6),
  barcode,
  pluname,
  specdesc: "",
  unit: "件",
  sendcount: count % 12 ? count : String(count),
  price: String(price),
  total: Number((count * price).toFixed(2)),
  addcount: "",
  isctrlrtn: 0,
  jysalPrice: price,
});

/** Today's bills of a store, one in each pair of states. The first has goods that the store does not know, one of them a gift. */
function seed(store: Store, superMerchantCode: string) {
  const known = goodsOf(store.merchantCode).map((goods, i) =>
    line(goods.goodsBarcode, goods.goodsName, 6 * ((i % 4) + 1), goods.goodsCostPrice),
  );
  const unknown = [
    line(withCheckDigit("697000112233"), "海盐苏打饼干 200g", 10, 4.2),
    line(withCheckDigit("697000112234"), "海盐苏打饼干 试吃装", 2, 0),
  ];
  const states = [
    [0, 0],
    [1, 0],
    [0, 1],
    [1, 1],
  ] as const;
  return states.map(([goodsStatus, inoutStatus], i) => ({
    billno: `PYD${store.merchantId}000${4 - i}`,
    orgcode: "9001",
    orgname: "闽南供应链配送中心",
    stoDate: timeAgo(0, 0.9 - i / 5),
    address: store.address,
    linkman: store.contactName,
    lkmtel: store.telephone,
    zdy: "郭志强",
    mobile: "13950001234",
    goodsStatus: goodsStatus as number,
    inoutStatus: inoutStatus as number,
    goods: [...known.slice(i * 3, i * 3 + 3), ...(i === 0 ? unknown : [])],
    superMerchantCode,
    merchantCode: store.merchantCode,
  }));
}

export type Bill = ReturnType<typeof seed>[number];
const bills = new Map<string, Bill[]>();

/** The micro-shop sends bills to the stores that are bound to it. */
export function billsOf(merchantCode: string): Bill[] {
  const bound = BINDINGS.find((one) => one.merchantCode === merchantCode);
  const store = Object.values(STORES).find((one) => one.merchantCode === merchantCode);
  if (!bound || !store) return [];
  if (!bills.has(merchantCode)) bills.set(merchantCode, seed(store, bound.superMerchantCode));
  return bills.get(merchantCode)!;
}
