import type { Printer } from "#/model/device/printer";
import { toast } from "#/overlay/toast";
import * as controller from "#/platform/bluetooth_controller";
import * as bluetooth from "#/platform/bluetooth_printer";
import { isIOS } from "#/platform/device";
import { TicketQueue } from "./ticket_queue";

const LIMIT = 7000;
/** The states that the printer reports; any other is a fault. */
const DISCONNECTED = 0;
const CONNECTED = 1;

/** How an attempt to connect or disconnect ended, in words for the user. */
export interface Outcome {
  ok: boolean;
  text: string;
}
const FAULT = { ok: false, text: "蓝牙打印机连接出现问题，请重新连接" };

/** The Bluetooth receipt printer. Its connection state follows the events that the printer reports. */
class CustomBluetoothPrint {
  /** The printer that is connected, or being connected. */
  device: bluetooth.BluetoothDevice | null = null;
  readonly tickets = new TicketQueue(() => this.connected);
  private connected = false;
  private pending: ((outcome: Outcome) => void) | null = null;
  private timeoutTimer: ReturnType<typeof setTimeout> | undefined;
  private watching = false;

  /** Subscribes to the printer's state on the first call. */
  init() {
    if (this.watching) return;
    this.watching = true;
    void bluetooth.watch((state) => this.follow(state));
    this.tickets.init();
  }

  isConnected() {
    if (isIOS) void this.isConnect();
    return this.connected;
  }

  /** Whether tickets are printed here: a printer is connected, or they wait for its return. */
  isInUse() {
    return this.isConnected() || (this.tickets.waits && !isIOS);
  }

  /** iOS manages the connection natively. Its reply is asynchronous, so it is cached for the next `isConnected` call. */
  private async isConnect() {
    const reply = await controller.invoke("isBluetoothConnet").catch(() => null);
    if (reply === null) return;
    const { isConnect, name, adress } = JSON.parse(reply);
    this.follow(isConnect === "1" ? CONNECTED : DISCONNECTED);
    if (this.connected) this.device = { name, address: adress, type: 0, connected: false };
  }

  /** Connects to the printer; `delay` leaves it time to wake up, and counts towards the timeout of seven seconds. */
  connect(printer: Printer, { delay = 0 } = {}): Promise<Outcome> {
    if (printer.printerStatus === 0) this.forget(); // switching printers always needs a new connection
    if (!printer.printerSn) return Promise.resolve({ ok: false, text: "请先选择蓝牙打印机" });
    if (this.connected) return Promise.resolve({ ok: false, text: "蓝牙打印机已经连接" });
    const outcome = this.wait("蓝牙连接超时");
    const device = printer.device;
    this.device = device;
    setTimeout(() => {
      if (this.device === device) this.ask(bluetooth.connect(device));
    }, delay);
    return outcome;
  }

  disconnect(): Promise<Outcome> {
    if (!this.connected) return Promise.resolve({ ok: false, text: "蓝牙打印机已经断开" });
    const outcome = this.wait("蓝牙断开超时");
    this.ask(bluetooth.disconnect());
    return outcome;
  }

  /** Prints a ticket after those before it. They wait while the printer is away or refuses them, though not for long. */
  printReceipt(...ticket: Parameters<TicketQueue["add"]>) {
    if (this.isInUse()) this.tickets.add(...ticket);
    else toast("蓝牙打印机没有连接");
  }

  private wait(onTimeout: string): Promise<Outcome> {
    this.settle({ ok: false, text: onTimeout }); // an earlier attempt that this one replaces
    return new Promise((resolve) => {
      this.pending = resolve;
      this.timeoutTimer = setTimeout(() => this.settle({ ok: false, text: onTimeout }), LIMIT);
    });
  }

  private ask(request: Promise<void>) {
    request.catch(() => this.settle(FAULT));
  }

  /** Resolves the pending attempt, once. */
  private settle(outcome: Outcome) {
    clearTimeout(this.timeoutTimer);
    this.pending?.(outcome);
    this.pending = null;
  }

  private follow(state: number) {
    if (state === CONNECTED) {
      this.connected = true;
      this.settle({ ok: true, text: "连接成功" });
      this.tickets.start();
    } else if (state !== DISCONNECTED) {
      this.settle(FAULT);
    } else if (this.connected) {
      this.forget();
      this.settle({ ok: true, text: "已断开连接" });
    }
  }

  private forget() {
    this.connected = false;
    this.device = null;
    this.tickets.interrupt();
  }
}

const instance = new CustomBluetoothPrint();

/** One object under two names: printing code uses `PrintFactory`, and connecting code uses `CustomBluetoothPrint`. */
export { instance as CustomBluetoothPrint, instance as PrintFactory };
