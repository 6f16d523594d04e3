import type { Printer } from "../../model/device/printer";
import * as bluetooth from "../../platform/bluetooth_printer";

const LIMIT = 7000;

/** How a connection attempt ended, in words for the user. */
export interface Outcome {
  ok: boolean;
  text: string;
}

/** The Bluetooth receipt printer and whether it is connected, as its state events tell. */
class CustomBluetoothPrint {
  private connected = false;
  private device: bluetooth.BluetoothDevice | null = null;
  private pending: ((outcome: Outcome) => void) | null = null;
  private timeoutTimer: ReturnType<typeof setTimeout> | undefined;
  private watching = false;

  /** Follows the printer from the first call on. */
  init() {
    if (this.watching) return;
    this.watching = true;
    bluetooth.watch((state) => this.follow(state));
  }

  isConnected() {
    return this.connected;
  }

  /** Connects to the printer; `delay` leaves it time to wake up, and counts towards the seven seconds that it has. */
  connect(printer: Printer, { delay = 0 } = {}): Promise<Outcome> {
    if (printer.printerStatus === 0) this.forget(); // another than the chosen one always gets a fresh connection
    if (!printer.printerSn) return Promise.resolve({ ok: false, text: "请先选择蓝牙打印机" });
    if (this.connected) return Promise.resolve({ ok: false, text: "蓝牙打印机已经连接" });
    const outcome = this.wait("蓝牙连接超时");
    const device = printer.device;
    this.device = device;
    setTimeout(() => {
      if (this.device === device) bluetooth.connect(device);
    }, delay);
    return outcome;
  }

  private wait(onTimeout: string): Promise<Outcome> {
    this.settle({ ok: false, text: onTimeout }); // an earlier attempt that this one replaces
    return new Promise((resolve) => {
      this.pending = resolve;
      this.timeoutTimer = setTimeout(() => this.settle({ ok: false, text: onTimeout }), LIMIT);
    });
  }

  /** Answers whoever waits, once. */
  private settle(outcome: Outcome) {
    clearTimeout(this.timeoutTimer);
    this.pending?.(outcome);
    this.pending = null;
  }

  private follow(state: number) {
    if (state === 1) {
      this.connected = true;
      this.settle({ ok: true, text: "连接成功" });
    } else if (state !== 0) {
      this.settle({ ok: false, text: "蓝牙打印机连接出现问题，请重新连接" });
    } else if (this.connected) {
      this.forget();
    }
  }

  private forget() {
    this.connected = false;
    this.device = null;
  }
}

const instance = new CustomBluetoothPrint();

export { instance as CustomBluetoothPrint };
