import * as Requests from "#/api/network/requests/supplier";
import { ONLY_SUCCESS, okOrToast } from "#/common/base/base_presenter";
import { untilEmpty } from "#/common/base/page_readers";
import { Button } from "#/common/widgets/button";
import { loginInfo } from "#/global";
import type { SupplierItem } from "#/model/supplier/supplier";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import { isHeadOfficeOperator, isStoreManager } from "#/services/store_scope";
import { NameRow } from "#/widgets/record_list/name_row";
import { recordList } from "#/widgets/record_list/record_list";
import { showSuppliersEditPage } from "./suppliers_edit_page";

async function load(supplierName: string, currentPage: number) {
  const { appId, merchantCode } = loginInfo();
  const reply = await Requests.requestSupplierList({
    appId,
    currentPage,
    pageSize: 20,
    supplierName,
    status: 0,
    merchantCode: isStoreManager() ? merchantCode : undefined,
  });
  return okOrToast(reply, ONLY_SUCCESS) ? untilEmpty(reply.result?.items) : null;
}

/** A tap hands the supplier to `take` or, without that callback, opens it to be changed. */
function suppliers(take?: (supplier: SupplierItem) => void) {
  const canChange = isHeadOfficeOperator();
  return recordList<SupplierItem>({
    title: "选择供应商",
    search: { hint: "请输入供应商名称" },
    load: ({ text }, page) => load(text, page),
    keyOf: ({ supplierId }) => supplierId,
    row: (supplier, list) => (
      <NameRow
        name={supplier.supplierName}
        edits={!take}
        onClick={() => (take ? take(supplier) : list.open(supplier))}
      />
    ),
    open: ({ supplierId }) => showSuppliersEditPage(supplierId),
    create: canChange && ["新增供应商", () => showSuppliersEditPage(null)],
    actions: (list) =>
      take &&
      canChange && (
        <Button plain onClick={() => list.change(() => Application.pushForResult(Routes.suppliersManagerPage))}>
          管理
        </Button>
      ),
    empty: "暂无供应商",
  });
}

export const SuppliersManagerPage = page("SuppliersManagerPage", () => suppliers());

export const SupplierSelectedPage = page<object, SupplierItem>("SupplierSelectedPage", (_, self) =>
  suppliers((supplier) => self.close(supplier)),
);
