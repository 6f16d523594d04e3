import { reactive, shallowRef, type VNodeChild } from "vue";
import { bind } from "#/common/form";
import { Button } from "#/common/widgets/button";
import { LinearLayout } from "#/common/widgets/form_rows";
import { SheetFrame, showSheet } from "#/common/widgets/sheet";
import type { Printer } from "#/model/device/printer";
import { toast } from "#/overlay/toast";
import type { BluetoothDevice } from "#/platform/bluetooth_printer";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import type { Outcome } from "#/services/lost_answer";
import { guarded } from "#/utils/guarded";
import { bindCloud, connect, disconnect, unbindCloud } from "./printer_presenter";

interface Edit {
  title: string;
  rows: () => VNodeChild;
  action: string;
  removes?: boolean;
  run: () => Promise<Printer | null>;
}

/** Closes with the printer once its action has succeeded, and stays open otherwise. */
const showPrinterEditBottomSheet = ({ title, rows, action, removes, run }: Edit) =>
  showSheet<Printer>((sheet) => {
    const act = guarded(async () => {
      const printer = await run();
      if (printer) sheet.close(printer);
    });
    const bottom = () => (
      <Button look={removes ? "danger" : "main"} onClick={act}>
        {action}
      </Button>
    );
    return () => (
      <SheetFrame title={title} v-slots={{ bottom }}>
        <LinearLayout label="打印用途" value="全部小票" />
        {rows()}
      </SheetFrame>
    );
  });

export function showConnect() {
  const device = shallowRef<BluetoothDevice>();
  const gotoBluetoothPrintList = async () => {
    device.value = (await Application.pushForResult(Routes.bluetoothPrinterSetting)) ?? device.value;
  };
  return showPrinterEditBottomSheet({
    title: "蓝牙打印机",
    rows: () => (
      <LinearLayout
        label="蓝牙名称"
        value={device.value?.name || device.value?.address}
        placeholder="选择蓝牙打印机"
        arrow
        onClick={gotoBluetoothPrintList}
      />
    ),
    action: "连接",
    async run() {
      if (device.value) return connect(device.value);
      toast("请先选择蓝牙打印机");
      return null;
    },
  });
}

export const showDisconnect = (printer: Printer) =>
  showPrinterEditBottomSheet({
    title: "蓝牙打印机",
    rows: () => <LinearLayout label="蓝牙名称" value={printer.printerName} />,
    action: "断开",
    removes: true,
    run: () => disconnect(printer),
  });

/**
 * The printer if the change succeeded, else null. After an unknown outcome the list below is reloaded, while the sheet stays
 * open.
 */
async function printerOf(outcome: Outcome<Printer>, reload: () => Promise<unknown>) {
  if (outcome.state === "unknown") await reload();
  return outcome.state === "done" ? outcome.value : null;
}

export function showBind(reload: () => Promise<unknown>) {
  const typed = reactive({ sn: "", key: "" });
  return showPrinterEditBottomSheet({
    title: "飞鹅打印机",
    rows: () => (
      <>
        <LinearLayout
          data-barcode
          label="设备编号"
          placeholder="设备(SN编号)"
          autocomplete="off"
          {...bind(typed, "sn")}
        />
        <LinearLayout
          data-barcode
          label="设备秘钥"
          placeholder="设备秘钥(key)"
          autocomplete="off"
          {...bind(typed, "key")}
        />
      </>
    ),
    action: "绑定",
    run: async () => printerOf(await bindCloud(typed.sn, typed.key), reload),
  });
}

export const showUnbind = (printer: Printer, reload: () => Promise<unknown>) =>
  showPrinterEditBottomSheet({
    title: "飞鹅打印机",
    rows: () => <LinearLayout label="设备编号" value={printer.printerSn} />,
    action: "解绑",
    removes: true,
    run: async () => printerOf(await unbindCloud(printer), reload),
  });
