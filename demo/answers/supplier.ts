import { type Answers, failed, success } from "../answer";
import { addSupplier, type Supplier, suppliersOf } from "../data/suppliers";
import { type Params, retailPageOf, unsigned } from "../stock_answer";

const find = ({ appId, supplierId }: Params) => suppliersOf(appId).find((one) => one.supplierId === Number(supplierId));
const sent = ({ appId, deleted, ...supplier }: Supplier) => ({ ...supplier, status: 0 });
const numberOf = (text?: string) => (text ? Number(text) : null);

export default {
  "retail retail/supplier/psList": unsigned((params) => {
    const rows = suppliersOf(params.appId).filter(({ supplierName }) =>
      supplierName.includes(params.supplierName ?? ""),
    );
    return success({ result: retailPageOf(rows.map(sent), params) });
  }),

  "retail retail/supplier/get": unsigned((params) => {
    const supplier = find(params);
    return supplier ? success({ result: sent(supplier) }) : failed("供应商不存在");
  }),

  "retail retail/supplier/save": unsigned((params) => {
    const { appId, supplierId, supplierName, invoiceDay } = params;
    const stored = find(params);
    if (supplierId && !stored) return failed("供应商不存在");
    if (!supplierName?.trim()) return failed("供应商名称不能为空");
    if (suppliersOf(appId).some((one) => one !== stored && one.supplierName === supplierName)) {
      return failed("供应商名称已存在");
    }
    if (invoiceDay && !/^([1-9]|[12]\d|3[01])$/.test(invoiceDay)) return failed("结算日应为1到31");
    const form = {
      supplierName,
      address: params.address ?? null,
      contactName: params.contactName ?? null,
      contactMobile: params.contactMobile ?? null,
      settleType: numberOf(params.settleType),
      invoiceDay: numberOf(invoiceDay),
      acountBank: params.acountBank ?? null,
      acountNo: params.acountNo ?? null,
      businessLicenseNo: params.businessLicenseNo ?? null,
      acountPerson: params.acountPerson ?? null,
    };
    if (stored) Object.assign(stored, form);
    else addSupplier(appId, form);
    return success({ msg: "保存成功" });
  }),

  "retail retail/supplier/del": unsigned((params) => {
    const supplier = find(params);
    if (!supplier) return failed("供应商不存在");
    supplier.deleted = true;
    return success({ msg: "删除成功" });
  }),
} satisfies Answers;
