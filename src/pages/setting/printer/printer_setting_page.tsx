import { shallowRef } from "vue";
import { Loaded } from "#/common/loaded";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { LinearGroup, LinearLayout } from "#/common/widgets/form_rows";
import { LoadedView } from "#/common/widgets/loaded_view";
import { Nothing } from "#/common/widgets/nothing";
import { PageFrame } from "#/common/widgets/page_frame";
import { RefreshView } from "#/common/widgets/refresh_view";
import { Tag } from "#/common/widgets/tag";
import { loginInfo } from "#/global";
import type { Printer } from "#/model/device/printer";
import css from "#/pages/setting/store_setup.module.css";
import { page } from "#/router/page";
import { CustomBluetoothPrint } from "#/services/print/custom_bluetooth_print";
import { showBind, showConnect, showDisconnect, showUnbind } from "./printer_edit_view";
import { connectedPrinter, findFeiePrint, isCloud } from "./printer_presenter";

/** The Bluetooth printer that is connected, and the cloud printers that are bound. */
export const PrinterSettingPage = page("PrinterSettingPage", () => {
  const { merchantName } = loginInfo();
  // Kept apart, so that the Bluetooth printer can be managed without a network.
  const bluetooth = shallowRef<Printer | null>(null);
  const cloud = new Loaded(findFeiePrint);

  const refresh = async () => {
    bluetooth.value = connectedPrinter();
    await cloud.reload();
    bluetooth.value = connectedPrinter(); // iOS has answered by now
  };
  CustomBluetoothPrint.init();
  void refresh();

  const addBluetooth = async () => {
    bluetooth.value = (await showConnect()) ?? connectedPrinter();
  };
  const reload = () => cloud.reload();
  /** Updates the list locally after a change in the sheet, or reloads it if it has not loaded yet. */
  const replace = async ({ printerSn }: Printer, by: Printer[]) => {
    if (cloud.value) cloud.set([...cloud.value.filter((other) => other.printerSn !== printerSn), ...by]);
    else await reload();
  };
  const addCloud = async () => {
    const bound = await showBind(reload);
    if (bound) await replace(bound, [bound]);
  };
  const remove = async (printer: Printer) => {
    if (isCloud(printer)) {
      if (await showUnbind(printer, reload)) await replace(printer, []);
    } else if (await showDisconnect(printer)) {
      bluetooth.value = null;
    }
  };

  const row = (printer: Printer) => (
    <LinearGroup key={printer.printerSn ?? ""}>
      <LinearLayout
        label={printer.printerName ?? ""}
        explanation={`设备编号：${printer.printerSn}`}
        arrow
        onClick={() => remove(printer)}
        v-slots={{ suffix: () => <Tag tone="done" text={isCloud(printer) ? "已绑定" : "已连接"} /> }}
      />
    </LinearGroup>
  );
  const cloudRows = (printers: Printer[]) =>
    printers.length || bluetooth.value ? printers.map(row) : <Nothing picture="ic_shop_print" text="暂无打印机" />;
  const bottom = () => (
    <BottomBar>
      <Button look="second" onClick={addBluetooth}>
        +蓝牙打印机
      </Button>
      <Button onClick={addCloud}>+飞鹅打印机</Button>
    </BottomBar>
  );

  return () => (
    <PageFrame title="绑定打印机" v-slots={{ bottom }}>
      <RefreshView onRefresh={refresh}>
        <p class={css.owner}>{merchantName}</p>
        <h2 class={css.caption}>已绑定打印机</h2>
        {bluetooth.value && row(bluetooth.value)}
        <LoadedView loaded={cloud} what="飞鹅打印机" draw={cloudRows} />
      </RefreshView>
    </PageFrame>
  );
});
