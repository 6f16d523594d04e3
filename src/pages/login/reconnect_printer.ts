import { showLoadingDialog } from "#/common/widgets/comm_dialog";
import { PrinterProvider } from "#/services/db/printer_provider";
import { CustomBluetoothPrint } from "#/services/print/custom_bluetooth_print";

const PRINTER_WAKES = 2500;

/** Reconnects the last connected printer. After seven seconds the sign-in goes on without it. */
export async function reconnectPrinter() {
  CustomBluetoothPrint.init();
  const printer = await PrinterProvider.query();
  if (!printer) return;
  const dialog = showLoadingDialog({ barrierDismissible: false });
  await CustomBluetoothPrint.connect(printer, { delay: PRINTER_WAKES });
  dialog.close();
}
