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
  layOut: () => bluetooth.PrintJob;
  /** When the printer first did not take it. Before that it only stands in line. */
  waitsSince?: number;
}

const isFresh = ({ waitsSince = Date.now() }: Ticket) => Date.now() - waitsSince < PATIENCE;

/** The tickets for the Bluetooth printer. They outlive a hand-over, but not the sign-in of another merchant. */
export class TicketQueue {
  /** Whether tickets wait for the printer. They do once it has been connected, until the user does without it. */
  waits = false;
  private tickets: Ticket[] = [];
  /** What will not be printed any more, and has still to be named. */
  private missed: Pick<Ticket, "orderNo" | "paper">[] = [];
  private isPrinting = false;
  private isTelling = false;
  /** The printer has answered since it was connected. */
  private answers = false;
  /** Call it when the printer has gone: the job that it was given may never get an answer. */
  interrupt = () => {};

  constructor(private readonly isConnected: () => boolean) {}

  /** Follows who is signed in, tries again what waits, and names what was missed when the cashier has a moment. */
  init() {
    let merchant: string | null = null;
    watch(
      () => Global.loginResp,
      (login) => {
        if (!login) return;
        if (login.merchantCode !== merchant) [this.tickets, this.missed] = [[], []];
        merchant = login.merchantCode;
        void this.print();
      },
      { flush: "sync" }, // nothing of another merchant's may be printed first
    );
    let touchedAt = 0;
    const touch = () => {
      touchedAt = performance.now();
    };
    for (const press of ["pointerdown", "keydown"]) addEventListener(press, touch, true);
    setInterval(() => {
      void this.print();
      const isPaying = document.querySelector("[data-entry]:not([aria-hidden]) [data-pays]"); // a payer is awaited
      if (isPaying || isActingSince(pageOnTop()?.id ?? 0)) touch();
      if (performance.now() - touchedAt >= QUIET) void this.tell();
    }, RETRY);
  }

  add(orderNo: string, paper: unknown, layOut: Ticket["layOut"]) {
    const waiting = this.tickets.find((one) => one.paper === paper && one.waitsSince);
    // It is tried as if it were new.
    if (waiting) delete waiting.waitsSince;
    else this.tickets.push({ orderNo, paper, layOut });
    void this.print();
  }

  /** An order cannot be printed, since its details are missing. */
  lose(orderNo: string) {
    this.missed.push({ orderNo, paper: orderNo });
  }

  /** The printer is connected. */
  start() {
    this.waits = true;
    this.answers = false;
    void this.print();
  }

  /** The user does without the printer: what still waits is named, and nothing waits until it is connected or prints again. */
  stop() {
    this.waits = false;
    this.giveUp();
    void this.tell();
  }

  private giveUp() {
    this.missed.push(...this.tickets);
    this.tickets = [];
  }

  /** Tries all tickets. After one that is printed comes the oldest again: it may only have lacked paper. */
  private async print() {
    if (this.isPrinting) return;
    this.isPrinting = true;
    for (let at = 0; this.isConnected() && Global.loginResp; ) {
      const ticket = this.tickets.filter(isFresh)[at];
      if (!ticket) break;
      await this.send(ticket);
      at = this.tickets.includes(ticket) ? at + 1 : 0;
    }
    this.isPrinting = false;
    if (!this.waits) this.tickets = [];
    if (!this.tickets.every(isFresh)) this.giveUp();
    if (this.tickets.some(({ waitsSince }) => !waitsSince)) toast("小票还没有打印，请检查打印机");
    this.tickets = this.tickets.filter(({ paper }, i, all) => all.findIndex((one) => one.paper === paper) === i);
    for (const ticket of this.tickets) ticket.waitsSince ??= Date.now();
  }

  /** Ends when the printer has answered or gone, or has been silent for too long. What it has printed is off the queue. */
  private async send(ticket: Ticket) {
    const printed = () => {
      this.tickets = this.tickets.filter((one) => one !== ticket);
      this.missed = this.missed.filter(({ paper }) => paper !== ticket.paper); // the user has asked for it anew
      this.waits ||= this.isConnected();
    };
    const job = async () => bluetooth.printReceipt(ticket.layOut());
    const answer = job()
      .then(printed, () => {})
      .then(() => {
        this.answers = true;
      });
    const gone = new Promise<void>((resolve) => {
      this.interrupt = resolve;
    });
    const { answers } = this;
    const isSilent = pause(answers ? PATIENCE : SILENCE).then(() => true);
    if (!(await Promise.race([answer, gone, isSilent]))) return;
    if (answers) this.giveUp();
    else printed();
  }

  /** Names the orders that were missed. Nobody may be looking: so it is a dialog. */
  private async tell() {
    if (this.isTelling || !this.missed.length || !Global.loginResp) return;
    this.isTelling = true;
    const named = this.missed.splice(0);
    const orders = [...new Set(named.map(({ orderNo }) => orderNo))].join("、");
    const isNoted = await showAgreeDialog({
      title: "小票没有打印",
      content: `以下订单的小票没有打印，也不会再自动打印。请核对后在订单中补打，其他收银机已经打印的不用再打：${orders}`,
      okButton: "知道了",
      cancelButton: this.waits ? "不再提醒" : null,
    });
    this.isTelling = false;
    if (isNoted === undefined) this.missed.unshift(...named); // it closed with the page below, unseen
    if (isNoted === false) this.stop();
  }
}
