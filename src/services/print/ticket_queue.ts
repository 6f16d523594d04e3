import { Global } from "#/global";
import { toast } from "#/overlay/toast";
import * as bluetooth from "#/platform/bluetooth_printer";
import { pause } from "#/utils/pause";
import { tellUnprinted } from "./unprinted";

/** How long the printer may take to confirm a ticket, in ms. */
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
const LOST = "小票没有打完，重新连接打印机后补打";

/** The connection to the printer. */
export interface Link {
  isOpen: boolean;
  /** Counts connections, so that a job can tell whether the one it started on is still open. */
  count: number;
}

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

/** The tickets for the Bluetooth printer. They outlive a hand-over, but not the sign-in of another merchant. */
export class TicketQueue {
  private tickets: Ticket[] = [];
  private printing = false;
  private retryTimer: ReturnType<typeof setTimeout> | undefined;

  constructor(private readonly link: Link) {}

  /** Resolves to whether the ticket was printed in the end. */
  add(orderNo: string, layOut: () => bluetooth.PrintJob): Promise<boolean> {
    const merchant = Global.loginResp?.merchantCode ?? null;
    return new Promise((tell) => {
      this.tickets.push({ orderNo, merchant, time: Date.now(), layOut, tell, refusals: 0 });
      void this.printOn();
    });
  }

  /** Drops the tickets of other merchants. */
  keepOnly(merchantCode: string | null) {
    this.remove(({ merchant }) => merchant !== merchantCode);
  }

  /** Works through the queue until it is empty, or the printer is away or refuses. */
  async printOn() {
    if (this.printing) return;
    this.printing = true;
    clearTimeout(this.retryTimer);
    while (this.link.isOpen && Global.loginResp) {
      this.giveUp(({ time }) => Date.now() - time > LIFETIME);
      const [first] = this.tickets;
      if (!first) break;
      const { count } = this.link;
      if (await this.send(first)) continue;
      if (first.refusals >= DOUBTFUL && !first.isAtFault && (await this.printsAnother(first))) {
        first.isAtFault = true; // unless it is printed now
        continue;
      }
      if (this.isOpen(count)) await pause(STATE_LAG);
      if (!this.isOpen(count)) continue;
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
    if (!this.link.isOpen && Global.loginResp && this.tickets.length) toast(LOST);
  }

  private async printsAnother(refused: Ticket) {
    const other = this.tickets.find(({ orderNo }) => orderNo !== refused.orderNo);
    return other !== undefined && (await this.send(other));
  }

  private isOpen(count: number) {
    return this.link.isOpen && this.link.count === count;
  }

  /** Hands a ticket to the printer, and takes it off the queue if it was printed. */
  private async send(ticket: Ticket): Promise<boolean> {
    const { count } = this.link;
    try {
      const confirmed = bluetooth.printReceipt(ticket.layOut()).then(() => true);
      // Some printers never confirm a job: without an error it counts as printed, unless the printer went off meanwhile.
      if (!(await Promise.race([confirmed, pause(LIMIT)])) && !this.isOpen(count)) return false;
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
}
