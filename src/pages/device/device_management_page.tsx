import * as Requests from "#/api/network/requests/print";
import { ONLY_200, okOrToast } from "#/common/base/base_presenter";
import { wholeList } from "#/common/base/page_readers";
import { PagedList } from "#/common/paged_list";
import { Button } from "#/common/widgets/button";
import { LinearGroup } from "#/common/widgets/form_rows";
import { ListView } from "#/common/widgets/list_view";
import { PageFrame } from "#/common/widgets/page_frame";
import { cateringInfo } from "#/global";
import type { PrintModel } from "#/model/device/print_resp";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import css from "./device_management_page.module.css";

const CLOUD = 5;
const CONNECTIONS = ["usb", "串口", "网口", "并口", "驱动", "飞蛾"];
const USES = ["收银", "后厨", "标签"];

/** The store's cloud printers. */
export const DeviceManagementPage = page("DeviceManagementPage", () => {
  const printers = new PagedList<PrintModel>(async () => {
    const { merchantCode } = cateringInfo();
    const reply = await Requests.getPrintList({ merchant_code: merchantCode, type: CLOUD });
    return okOrToast(reply, ONLY_200) ? wholeList(reply.data?.list) : null;
  });
  const edit = (data?: PrintModel) => Application.push(Routes.addPrinterPage, { data });

  const row = (printer: PrintModel) => (
    <button key={String(printer.printId)} type="button" class={css.printer} onClick={() => edit(printer)}>
      <span class={css.name}>{printer.name}</span>
      {/* How it is connected and what it prints; an unknown code shows nothing. */}
      <span class={css.kind}>
        {CONNECTIONS[printer.type ?? -1]} {USES[printer.printType ?? -1]}
      </span>
    </button>
  );
  const rows = (items: PrintModel[]) =>
    items.length > 0 && (
      <>
        <h2 class={css.heading}>打印机</h2>
        <LinearGroup>{items.map(row)}</LinearGroup>
      </>
    );
  return () => (
    <PageFrame
      title="设备管理"
      v-slots={{
        actions: () => (
          <Button plain onClick={() => edit()}>
            添加打印机
          </Button>
        ),
        default: () => <ListView list={printers} row={row} rows={rows} empty="还没有打印机" />,
      }}
    />
  );
});
