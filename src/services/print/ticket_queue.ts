import { watch } from "vue";
import { showAgreeDialog } from "#/common/widgets/comm_dialog";
import { Global } from "#/global";
import { toast } from "#/overlay/toast";
import * as bluetooth from "#/platform/bluetooth_printer";
import { pageOnTop } from "#/router/application";
import { isActingSince } from "#/utils/guarded";
import { pause } from "#/utils/pause";

/** What the printer does not take is tried again this often, in ms. */
const RETRY = 5000;
/** How long a ticket may wait, in ms. Printed later, the kitchen would take it for a new order. */
export const PATIENCE = 3 * 60_000;
/** Some printers never answer. What they were given counts as printed after so long, in ms. */
const SILENCE = 7000;
/** A cashier who has not touched the till for so long, in ms, is in the middle of neither an order nor a payment. */
const QUIET = 10_000;

interface Ticket {
  /** By which the user knows it. */
  orderNo: string;
  /** Equal for what is to wait only once. */
  paper: unknown;
  time: number;
  layOut: () => bluetooth.PrintJob;
}

const isFresh = ({ time }: Ticket) => Date.now() - time < PATIENCE;

/** The tickets for the Bluetooth printer. They outlive a hand-over, but not the sign-in of another merchant. */
export class TicketQueue {
  private merchant: string | null = null;
  private tickets: Ticket[] = [];
  /** Tickets that are asked for later than this do not wait, nor are they named. */
  private waitsUntil = 0;
  /** Of what was asked for before, the user has been told. */
  private triedAt = 0;
  private isPrinting = false;
  private isTelling = false;
  /** The printer has answered since it was connected. */
  private answers = false;
  private touchedAt = 0;
  /** Call it when the printer has gone: the job that it was given may never get an answer. */
  interrupt = () => {};

  constructor(private readonly isConnected: () => boolean) {}

  /** Follows who is signed in and when the till is touched, and tries again what waits. */
  init() {
    watch(
      () => Global.loginResp,
      (login) => {
        if (!login) return;
        if (login.merchantCode !== this.merchant) this.tickets = [];
        this.merchant = login.merchantCode;
        void this.print();
      },
      { flush: "sync" }, // nothing of another merchant's may be printed first
    );
    const touch = () => {
      this.touchedAt = performance.now();
    };
    for (const press of ["pointerdown", "keydown"]) addEventListener(press, touch, true);
    setInterval(() => this.print(), RETRY);
  }

  /** Whether tickets wait for the printer. They do once it has been connected, until the user does without it. */
  get waits() {
    return this.waitsUntil === Number.POSITIVE_INFINITY;
  }

  add(orderNo: string, paper: unknown, layOut: Ticket["layOut"]) {
    // Asked for anew, what has waited for too long gets another chance.
    this.tickets = this.tickets.filter((one) => one.paper !== paper || isFresh(one));
    this.tickets.push({ orderNo, paper, time: Date.now(), layOut });
    void this.print();
  }

  /** An order cannot be printed, since its details are missing. It is named like one that has waited for too long. */
  lose(orderNo: string) {
    this.tickets.push({ orderNo, paper: {}, time: Date.now() - PATIENCE, layOut: () => ({ config: {}, data: [] }) });
  }

  /** The printer is connected. */
  start() {
    this.waitsUntil = Number.POSITIVE_INFINITY;
    this.answers = false;
    void this.print();
  }

  /** The user does without the printer: what still waits is named, and nothing waits until it is connected or prints again. */
  stop() {
    this.waitsUntil = Date.now();
    void this.print();
  }

  /** Tries all that wait. After one that is printed comes the oldest again: it may only have lacked paper. */
  private async print() {
    if (this.isPrinting) return;
    this.isPrinting = true;
    for (let at = 0; this.isConnected() && Global.loginResp; ) {
      const ticket = this.tickets.filter(isFresh)[at];
      if (!ticket) break;
      await this.send(ticket);
      if (!isFresh(ticket)) break; // the printer has died without a word
      at = this.tickets.includes(ticket) ? at + 1 : 0;
    }
    this.isPrinting = false;
    if (this.waits && this.tickets.some(({ time }) => time > this.triedAt)) toast("小票还没有打印，请检查打印机");
    this.triedAt = Date.now();
    const papers = new Set();
    this.tickets = this.tickets.filter(
      ({ paper, time }) => time <= this.waitsUntil && !papers.has(paper) && papers.add(paper),
    );
    if (this.tickets.length) void this.tell();
  }

  /** Ends when the printer has answered or gone, or has been silent for too long. What it has printed is off the queue. */
  private async send(ticket: Ticket) {
    const printed = () => {
      this.tickets = this.tickets.filter((one) => one !== ticket);
      if (this.isConnected()) this.waitsUntil = Number.POSITIVE_INFINITY;
    };
    const answer = Promise.resolve()
      .then(() => bluetooth.printReceipt(ticket.layOut()))
      .then(printed, () => {})
      .then(() => {
        this.answers = true;
      });
    const gone = new Promise<void>((resolve) => {
      this.interrupt = resolve;
    });
    await Promise.race([answer, gone, pause(this.answers ? ticket.time + PATIENCE - Date.now() : SILENCE)]);
    if (!this.answers && this.isConnected()) printed();
  }

  /** Names all that wait, and drops them, once it is time and the cashier has a moment. Nobody may be looking: so it is a dialog. */
  private async tell() {
    const now = performance.now();
    if (isActingSince(pageOnTop()?.id ?? 0)) this.touchedAt = now;
    if (this.waits && (this.tickets.every(isFresh) || now - this.touchedAt < QUIET)) return;
    if (this.isTelling || !Global.loginResp) return;
    this.isTelling = true;
    const named = this.tickets;
    this.tickets = [];
    const orders = [...new Set(named.map(({ orderNo }) => orderNo))].join("、");
    const isNoted = await showAgreeDialog({
      title: "小票没有打印",
      content: `以下订单的小票没有打印，也不会再自动打印。请核对后在订单中补打，其他收银机已经打印的不用再打：${orders}`,
      okButton: "知道了",
      cancelButton: this.waits ? "不再提醒" : null,
    });
    this.isTelling = false;
    if (isNoted === undefined) this.tickets.unshift(...named); // it closed with the page below, unseen
    if (isNoted === false) this.waitsUntil = Date.now();
    void this.print();
  }
}
