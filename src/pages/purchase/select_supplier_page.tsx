import type { MerchantPag } from "#/model/merchant_paglist_resp";
import { page } from "#/router/page";
import type { InstitutionParams } from "#/router/routes/purchase";
import { NameRow } from "#/widgets/record_list/name_row";
import { recordList } from "#/widgets/record_list/record_list";
import { queryMerchantPagList } from "./presenter/purchase_record_presenter";

/** Chooses the institution on one side of an order. */
export const SelectSupplierPage = page<InstitutionParams, MerchantPag>(
  "SelectSupplierPage",
  ({ groupMemberCode = "", isSupplier = false }, self) =>
    recordList<MerchantPag>({
      title: isSupplier ? "选择配送机构" : "选择要货机构",
      load: (_, page) => queryMerchantPagList(groupMemberCode, isSupplier, page),
      keyOf: ({ merchantCode }) => merchantCode,
      row: (institution) => <NameRow name={institution.merchantName} onClick={() => self.close(institution)} />,
    }),
);
