import { onSessionEnd } from "#/global";
import type { Printer } from "#/model/device/printer";
import { toast } from "#/overlay/toast";
import * as controller from "#/platform/bluetooth_controller";
import * as bluetooth from "#/platform/bluetooth_printer";
import { isIOS } from "#/platform/device";

const LIMIT = 7000;
/** When a printer is switched off, its job can fail this many ms before the disconnection is reported. */
const STATE_LAG = 2000;
/** The states that the printer reports; any other is a fault. */
const DISCONNECTED = 0;
const CONNECTED = 1;

/** How an attempt to connect or disconnect ended, in words for the user. */
export interface Outcome {
  ok: boolean;
  text: string;
}
const LOST = "小票没有打完，重新连接打印机后补打";
const REJECTED = "打印机没有打印这张小票，请检查后重新打印";
const FAULT = { ok: false, text: "蓝牙打印机连接出现问题，请重新连接" };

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
  private waiting: (() => void)[] = [];
  /** The print queue. */
  private jobs: { job: bluetooth.PrintJob; tell: (isPrinted: boolean) => void }[] = [];

  constructor() {
    onSessionEnd(() => {
      this.jobs = [];
    });
  }

  /** Subscribes to the printer's state on the first call. */
  init() {
    if (this.watching) return;
    this.watching = true;
    void bluetooth.watch((state) => this.follow(state));
  }

  isConnected() {
    if (isIOS) void this.isConnect();
    return this.connected;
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
   * Prints a job. Resolves to false, after a toast, if it was not printed. A job that is interrupted by a lost connection stays
   * queued, and is printed after reconnecting.
   */
  printReceipt(job: bluetooth.PrintJob): Promise<boolean> {
    if (!this.connected) {
      toast("蓝牙打印机没有连接");
      return Promise.resolve(false);
    }
    return new Promise((tell) => {
      this.jobs.push({ job, tell });
      void this.printOn();
    });
  }

  /** Resolves once the printer is connected. If it has to wait, a toast asks the user to reconnect. */
  async whenConnected(): Promise<void> {
    if (this.connected) return;
    toast(LOST);
    await new Promise<void>((resolve) => this.waiting.push(resolve));
  }

  /** Works through the queue. If the connection is lost, unfinished jobs wait for the next one. */
  private async printOn() {
    if (this.printing) return;
    this.printing = true;
    while (this.connected && this.jobs.length) {
      const [next] = this.jobs;
      const { connection } = this;
      const stillConnected = () => this.connected && this.connection === connection;
      try {
        // Some printers never confirm a job: without an error it counts as printed.
        await Promise.race([bluetooth.printReceipt(next!.job), pause(LIMIT)]);
        next!.tell(true);
      } catch {
        if (stillConnected()) await pause(STATE_LAG);
        if (!stillConnected()) continue;
        // The job itself was rejected. Drop it, or it would block the queue.
        toast(REJECTED);
        next!.tell(false);
      }
      if (this.jobs[0] === next) this.jobs.shift();
    }
    this.printing = false;
    if (!this.jobs.length) return;
    toast(LOST);
    for (const { tell } of this.jobs) tell(false);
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
      for (const goOn of this.waiting.splice(0)) goOn();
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
