import { newId } from "./goods";

/** A head office's supplier; its stores buy from the same ones. */
export interface Supplier {
  appId: string;
  supplierId: number;
  supplierCode: string;
  supplierName: string;
  address: string | null;
  contactName: string | null;
  contactMobile: string | null;
  settleType: number | null;
  invoiceDay: number | null;
  acountBank: string | null;
  acountNo: string | null;
  businessLicenseNo: string | null;
  acountPerson: string | null;
  /** A deleted supplier keeps its name on old documents. */
  deleted: boolean;
}

export const SUPPLIERS: Supplier[] = [];

export function addSupplier(appId: string, form: Omit<Supplier, "appId" | "supplierId" | "supplierCode" | "deleted">) {
  const supplierId = newId();
  SUPPLIERS.push({ appId, supplierId, supplierCode: `GYS${supplierId}`, deleted: false, ...form });
}

const SEED: [appId: string, name: string, contact: string, address: string][] = [
  ["H101", "厦门鹭江饮品有限公司", "黄志远", "厦门市同安区美溪道12号"],
  ["H101", "闽南麦田食品商行", "许丽华", "厦门市湖里区枋湖北二路88号"],
  ["H101", "海屿牧场乳业", "郑文彬", "漳州市长泰区兴泰工业园6号"],
  ["H101", "白鹭日用品批发部", "叶小琴", "厦门市集美区杏林北路31号"],
  ["H001", "高崎渔港水产行", "洪金水", "厦门市湖里区高崎中心渔港A区17号"],
  ["H001", "谷满仓粮油配送中心", "王建国", "厦门市海沧区新阳大道209号"],
  ["H001", "鹭岛酒水商贸有限公司", "蔡雅婷", "厦门市思明区莲前西路156号"],
];
for (const [i, [appId, supplierName, contactName, address]] of SEED.entries()) {
  addSupplier(appId, {
    supplierName,
    address,
    contactName,
    contactMobile: `1390592010${i}`,
    settleType: (i + 1) % 4,
    invoiceDay: i % 2 ? 15 : null,
    acountBank: "厦门银行思明支行",
    acountNo: `8010120000${310450 + i * 137}`,
    businessLicenseNo: `3502032000${41862 + i * 311}`,
    acountPerson: contactName,
  });
}

export const suppliersOf = (appId: string) => SUPPLIERS.filter((one) => one.appId === appId && !one.deleted);

/** By its id or its code. */
export const supplierOf = (key: unknown) =>
  SUPPLIERS.find(({ supplierId, supplierCode }) => String(supplierId) === String(key) || supplierCode === key);
