import { Global } from "#/global";
import type { Agency, AgencyBean } from "#/model/agency/agency";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { unlessFailed } from "#/services/lost_answer";
import { getMerchant } from "#/services/store_list";
import { madeChange } from "#/utils/changes";
import { recordList } from "#/widgets/record_list/record_list";
import { districtOf, typeName } from "./agency_texts";
import * as Presenter from "./presenter/agency_presenter";

async function openForm(agencyBean?: AgencyBean) {
  const isChanged = await madeChange(Application.pushForResult(Routes.agencyCreatePage, { agencyBean }));
  // The store pickers keep their own list, which would lack a new institution or a new name.
  if (isChanged && Global.isHeadOffice) void unlessFailed(getMerchant());
}

async function edit({ merchantInfoId }: Agency) {
  const agencyBean = await Presenter.agencyDetail(merchantInfoId);
  if (agencyBean) await openForm(agencyBean);
}

export const AgencyListPage = page<StoreParams>("AgencyListPage", () =>
  recordList<Agency>({
    title: "机构管理",
    search: { hint: "请输入门店名称" },
    load: ({ text }) => Presenter.queryRecordList(text),
    card: (agency) => ({
      no: `名称：${agency.merchantName ?? ""} / ${agency.merchantCode ?? ""}`,
      rows: [
        ["机构属性", typeName(agency.merchantType)],
        ["联系人", agency.contactName],
        ["手机号", agency.contactMobile],
        ["机构地址", districtOf(agency) + (agency.address ?? "")],
      ],
    }),
    buttons: (agency) => [{ label: "编辑", run: () => edit(agency) }],
    create: ["新建机构", () => openForm()],
  }),
);
