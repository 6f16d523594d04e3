import { FlatButton } from "../../common/widgets/buttons";
import { LinearGroup } from "../../common/widgets/form_rows";
import { PageFrame } from "../../common/widgets/page_frame";
import { Picture } from "../../common/widgets/picture";
import { RefreshView } from "../../common/widgets/refresh_view";
import type { PrintModel } from "../../model/device/print_resp";
import * as Application from "../../router/application";
import { page } from "../../router/page";
import { Routes } from "../../router/routes";
import css from "./device_management_page.module.css";
import { DeviceManagementState, describe } from "./device_management_state";

/** The store's cloud printers. */
export const DeviceManagementPage = page("DeviceManagementPage", () => {
  const state = new DeviceManagementState();
  void state.refresh();
  const edit = (data?: PrintModel) => Application.push(Routes.addPrinterPage, { data });

  const list = (printers: PrintModel[]) => (
    <>
      <h2 class={css.heading}>打印机</h2>
      <LinearGroup>
        {printers.map((printer) => (
          <button key={printer.printId ?? undefined} type="button" class={css.printer} onClick={() => edit(printer)}>
            <span class={css.name}>{printer.name}</span>
            <span class={css.kind}>{describe(printer)}</span>
          </button>
        ))}
      </LinearGroup>
    </>
  );
  const nothing = () => (
    <div class={css.empty}>
      <Picture name="ic_empty" size={56} />
      <p>还没有打印机</p>
    </div>
  );
  return () => (
    <PageFrame
      title="设备管理"
      v-slots={{
        actions: () => <FlatButton onClick={() => edit()}>添加打印机</FlatButton>,
        default: () => (
          <RefreshView onRefresh={() => state.refresh()}>
            {state.printers && (state.printers.length ? list(state.printers) : nothing())}
          </RefreshView>
        ),
      }}
    />
  );
});
