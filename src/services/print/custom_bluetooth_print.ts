import { watch } from "vue";
import { Global } from "#/global";
import type { Printer } from "#/model/device/printer";
import { toast } from "#/overlay/toast";
import * as controller from "#/platform/bluetooth_controller";
import * as bluetooth from "#/platform/bluetooth_printer";
import { isIOS } from "#/platform/device";
import { tellUnprinted } from "./unprinted";

const LIMIT = 7000;
/** When a printer is switched off, its job can fail this many ms before the disconnection is reported. */
const STATE_LAG = 2000;
/** A ticket that has waited for longer is of no use any more, in ms. */
const LIFETIME = 4 * 60 * 60 * 1000;
/** After a refusal the printer is asked again, each time this many ms later, and at least once in a minute. */
const RETRY = 10_000;
const MOST_PATIENT = 6;
/** A ticket that was refused this often, and now again, may be at fault itself. */
const DOUBTFUL = 2;
/** The states that the printer reports; any other is a fault. */
const DISCONNECTED = 0;
const CONNECTED = 1;

/** How an attempt to connect or disconnect ended, in words for the user. */
export interface Outcome {
  ok: boolean;
  text: string;
}
const LOST = "小票没有打完，重新连接打印机后补打";
const FAULT = { ok: false, text: "蓝牙打印机连接出现问题，请重新连接" };

interface Ticket {
  /** By which the user knows it. All copies of an order have the same. */
  orderNo: string;
  merchant: string | null;
  time: number;
  layOut: () => bluetooth.PrintJob;
  tell: (isPrinted: boolean) => void;
  refusals: number;
  /** The printer has refused it, and printed another at the same moment. */
  isAtFault?: boolean;
}

const pause = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

/** The Bluetooth receipt printer. Its connection state follows the events that the printer reports. */
class CustomBluetoothPrint {
  /** The printer that is connected, or being connected. */
  device: bluetooth.BluetoothDevice | null = null;
  private connected = false;
  private pending: ((outcome: Outcome) => void) | null = null;
  private timeoutTimer: ReturnType<typeof setTimeout> | undefined;
  private watching = false;
  /** Counts connections, so that a job can tell whether the one it started on is still open. */
  private connection = 0;
  private printing = false;
  /** The print queue. It outlives a hand-over, but not the sign-in of another merchant. */
  private tickets: Ticket[] = [];
  private retryTimer: ReturnType<typeof setTimeout> | undefined;

  /** Subscribes to the printer's state on the first call. */
  init() {
    if (this.watching) return;
    this.watching = true;
    void bluetooth.watch((state) => this.follow(state));
    watch(
      () => Global.loginResp,
      (login) => {
        if (!login) return;
        this.remove(({ merchant }) => merchant !== login.merchantCode);
        void this.printOn();
      },
      { flush: "sync" }, // nothing of another merchant's may be printed first
    );
  }

  isConnected() {
    if (isIOS) void this.isConnect();
    return this.connected;
  }

  /** Whether tickets are printed here: a printer is connected, or has been since the app started, and they wait for its return. */
  isInUse() {
    return this.isConnected() || (this.connection > 0 && !isIOS);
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

  /**
   * Prints an order's ticket after those before it. They wait while the printer is away or refuses them. Resolves to whether it was
   * printed in the end.
   */
  printReceipt(orderNo: string, layOut: () => bluetooth.PrintJob): Promise<boolean> {
    if (!this.isInUse()) {
      toast("蓝牙打印机没有连接");
      return Promise.resolve(false);
    }
    const merchant = Global.loginResp?.merchantCode ?? null;
    return new Promise((tell) => {
      this.tickets.push({ orderNo, merchant, time: Date.now(), layOut, tell, refusals: 0 });
      void this.printOn();
    });
  }

  /** Works through the queue until it is empty, or the printer is away or refuses. */
  private async printOn() {
    if (this.printing) return;
    this.printing = true;
    clearTimeout(this.retryTimer);
    while (this.connected && Global.loginResp) {
      this.giveUp(({ time }) => Date.now() - time > LIFETIME);
      const [first] = this.tickets;
      if (!first) break;
      const { connection } = this;
      if (await this.send(first)) continue;
      if (first.refusals >= DOUBTFUL && !first.isAtFault && (await this.printsAnother(first))) {
        first.isAtFault = true; // unless it is printed now
        continue;
      }
      if (this.isOpen(connection)) await pause(STATE_LAG);
      if (!this.isOpen(connection)) continue;
      if (first.isAtFault) {
        this.giveUp(({ orderNo }) => orderNo === first.orderNo);
        continue;
      }
      first.refusals++;
      toast(`打印机没有打印订单${first.orderNo}的小票，请检查纸张，稍后自动补打`);
      this.retryTimer = setTimeout(() => this.printOn(), RETRY * Math.min(first.refusals, MOST_PATIENT));
      break;
    }
    this.printing = false;
    if (!this.connected && Global.loginResp && this.tickets.length) toast(LOST);
  }

  private async printsAnother(refused: Ticket) {
    const other = this.tickets.find(({ orderNo }) => orderNo !== refused.orderNo);
    return other !== undefined && (await this.send(other));
  }

  private isOpen(connection: number) {
    return this.connected && this.connection === connection;
  }

  /** Hands a ticket to the printer, and takes it off the queue if it was printed. */
  private async send(ticket: Ticket): Promise<boolean> {
    const { connection } = this;
    try {
      const confirmed = bluetooth.printReceipt(ticket.layOut()).then(() => true);
      // Some printers never confirm a job: without an error it counts as printed, unless the printer went off meanwhile.
      if (!(await Promise.race([confirmed, pause(LIMIT)])) && !this.isOpen(connection)) return false;
    } catch {
      return false;
    }
    ticket.tell(true);
    this.remove((one) => one === ticket);
    return true;
  }

  private giveUp(which: (ticket: Ticket) => boolean) {
    const lost = this.remove(which);
    if (lost.length) void tellUnprinted(...lost.map(({ orderNo }) => orderNo));
  }

  private remove(which: (ticket: Ticket) => boolean) {
    const removed = this.tickets.filter(which);
    this.tickets = this.tickets.filter((ticket) => !removed.includes(ticket));
    for (const { tell } of removed) tell(false);
    return removed;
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
      if (!this.connected) this.connection++;
      this.connected = true;
      this.settle({ ok: true, text: "连接成功" });
      void this.printOn();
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
  }
}

const instance = new CustomBluetoothPrint();

/** One object under two names: printing code uses `PrintFactory`, and connecting code uses `CustomBluetoothPrint`. */
export { instance as CustomBluetoothPrint, instance as PrintFactory };
