import { bind } from "#/common/form";
import { Button } from "#/common/widgets/button";
import { confirm, showBottomDialog } from "#/common/widgets/comm_dialog";
import { LinearLayout } from "#/common/widgets/form_rows";
import { LoadedView } from "#/common/widgets/loaded_view";
import { SheetFrame, showSheet } from "#/common/widgets/sheet";
import type { Id } from "#/model/record";
import { SETTLEMENTS } from "#/services/common_util";
import { guarded } from "#/utils/guarded";
import { type SupplierForm, SuppliersEditState } from "./suppliers_edit_page_state";

async function chooseSettlement(form: SupplierForm) {
  const index = await showBottomDialog("请选择结算方式", SETTLEMENTS, SETTLEMENTS.indexOf(form.settlement ?? ""));
  if (index !== undefined) form.settlement = SETTLEMENTS[index]!;
}

const rows = (form: SupplierForm) => (
  <>
    <LinearLayout label="供应商名称" placeholder="请输入供应商名称" {...bind(form, "supplierName")} />
    <LinearLayout label="供应商地址" placeholder="请输入供应商地址" {...bind(form, "address")} />
    <LinearLayout label="联系人姓名" placeholder="请输入联系人姓名" {...bind(form, "contactName")} />
    <LinearLayout label="联系电话" placeholder="手机号/固定电话" type="tel" {...bind(form, "contactMobile")} />
    <LinearLayout label="结算方式" value={form.settlement} arrow onClick={() => chooseSettlement(form)} />
    <LinearLayout label="结算日" placeholder="例如15号" inputmode="numeric" {...bind(form, "invoiceDay")} />
    <LinearLayout label="开户行" placeholder="请输入开户行" {...bind(form, "acountBank")} />
    <LinearLayout label="账号" placeholder="请输入账号" inputmode="numeric" {...bind(form, "acountNo")} />
    {/* Today's licence numbers have letters, which a numeric keypad lacks. */}
    <LinearLayout label="营业执照号" placeholder="请输入营业执照号" {...bind(form, "businessLicenseNo")} />
    <LinearLayout label="开户人" placeholder="请输入开户人" {...bind(form, "acountPerson")} />
  </>
);

/** The sheet on which a supplier is changed or deleted or, without an id, added. */
export const showSuppliersEditPage = (supplierId: Id) =>
  showSheet(
    (sheet) => {
      const state = new SuppliersEditState(supplierId);
      void state.form.load();
      const finish = guarded(async (change: () => Promise<boolean>) => (await change()) && sheet.close());
      const remove = async () => (await confirm("", { title: "确定删除此供应商？", danger: true })) && state.remove();

      const action = () =>
        supplierId !== null && (
          <Button plain look="danger" onClick={() => finish(remove)}>
            删除
          </Button>
        );
      const bottom = () => (
        <Button disabled={!state.form.value} onClick={() => finish(() => state.save())}>
          保存
        </Button>
      );
      return () => (
        <SheetFrame tall title={supplierId === null ? "添加供应商" : "编辑供应商"} v-slots={{ action, bottom }}>
          <LoadedView loaded={state.form} what="供应商" draw={rows} />
        </SheetFrame>
      );
    },
    { tapOutside: false },
  );
