import { int, record, text } from "#/model/record";
import type { BluetoothDevice } from "#/platform/bluetooth_printer";

/** A printer of the store, as it is stored. */
export class Printer extends record({
  printerName: text,
  /** A cloud printer's serial number, or a Bluetooth printer's address. */
  printerSn: text,
  printerCount: int,
  /** 0: cloud printer, 1: Bluetooth printer. */
  printerModel: int,
  printerScene: int,
  printerFormat: int,
  /** 1: connected last, and connected again at the next sign-in. */
  printerStatus: int,
}) {
  get device(): BluetoothDevice {
    return { name: this.printerName ?? undefined, address: this.printerSn ?? undefined, type: 0, connected: false };
  }
}
