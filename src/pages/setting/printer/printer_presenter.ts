import * as Requests from "#/api/network/requests/setting";
import { createOwnRequest } from "#/api/request_data_factory";
import { ONLY_SUCCESS, okOrToast } from "#/common/base/base_presenter";
import type { Reply } from "#/model/base_resp";
import { Printer } from "#/model/device/printer";
import { withMask } from "#/overlay/loading_mask";
import { toast } from "#/overlay/toast";
import * as controller from "#/platform/bluetooth_controller";
import type { BluetoothDevice } from "#/platform/bluetooth_printer";
import { isIOS } from "#/platform/device";
import { PrinterProvider } from "#/services/db/printer_provider";
import { sendOrLookUp } from "#/services/lost_answer";
import { CustomBluetoothPrint } from "#/services/print/custom_bluetooth_print";

const MODEL = { cloud: 0, bluetooth: 1 };
const STATUS = { off: 0, connected: 1 };
const BLUETOOTH_MARK = "【蓝牙】";

export const isCloud = (printer: Printer) => printer.printerModel === MODEL.cloud;

const cloudPrinter = (printerName: string, printerSn: string) =>
  new Printer({ printerName, printerSn, printerModel: MODEL.cloud });

const bluetoothPrinter = ({ name, address }: BluetoothDevice, printerStatus: number) =>
  new Printer({
    printerName: name?.includes(BLUETOOTH_MARK) ? name : `${name ?? ""}${BLUETOOTH_MARK}`,
    printerSn: address ?? "",
    printerCount: 1,
    printerModel: MODEL.bluetooth,
    printerScene: 0,
    printerFormat: 0,
    printerStatus,
  });

export function connectedPrinter() {
  const device = CustomBluetoothPrint.isConnected() && CustomBluetoothPrint.device;
  return device ? bluetoothPrinter(device, STATUS.connected) : null;
}

export async function findFeiePrint() {
  const reply = await Requests.findFeiePrint(createOwnRequest());
  if (!okOrToast(reply, ONLY_SUCCESS)) return null;
  return (reply.printIds ?? []).map((sn) => cloudPrinter("小票打印机【飞蛾】", sn));
}

/** After a lost response, the list of bound printers tells whether it was done. */
const setBound = (printer: Printer, isBound: boolean, request: () => Promise<Reply>) =>
  sendOrLookUp({
    what: isBound ? "绑定" : "解绑",
    advice: "可能已经成功，请先到打印机列表中核对。",
    send: async () => okOrToast(await request(), ONLY_SUCCESS) && printer,
    lookUp: async () =>
      (await findFeiePrint())?.some(({ printerSn }) => printerSn === printer.printerSn) === isBound && printer,
  });

export const bindCloud = (printId: string, secretKey: string) =>
  setBound(cloudPrinter("全部小票打印机【飞蛾】", printId), true, () =>
    Requests.bindFeiePrint(createOwnRequest({ printId, secretKey })),
  );

export const unbindCloud = (printer: Printer) =>
  setBound(printer, false, () => Requests.unbindFeiePrint(createOwnRequest({ printId: printer.printerSn })));

// Connecting and disconnecting give the printer, or null after a failure that has been shown.

export async function connect(device: BluetoothDevice) {
  const printer = bluetoothPrinter(device, STATUS.off);
  const { ok, text } = await withMask(() => CustomBluetoothPrint.connect(printer));
  toast(text);
  return ok ? remember(printer, STATUS.connected) : null;
}

export async function disconnect(printer: Printer) {
  if (isIOS) {
    // iOS holds the connection itself and reports nothing; asking for the state makes the app follow.
    void controller.invoke("disconnectBluetooth").catch(() => null);
    CustomBluetoothPrint.isConnected();
    return remember(printer, STATUS.off);
  }
  const { ok, text } = await withMask(() => CustomBluetoothPrint.disconnect());
  toast(text);
  if (!CustomBluetoothPrint.isConnected()) CustomBluetoothPrint.tickets.stop();
  return ok ? remember(printer, STATUS.off) : null;
}

/** The stored status decides whether the next start connects the printer again. */
function remember(printer: Printer, status: number) {
  printer.printerStatus = status;
  void PrinterProvider.insertOrUpdate(printer);
  return printer;
}
