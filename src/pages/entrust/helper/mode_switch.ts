import * as Presenter from "#/pages/entrust/presenter/entrust_presenter";
import { sendOrLookUp } from "#/services/lost_answer";

// After a lost response, the store's record tells whether the switch was made.

/** Starts or ends an unattended period. */
export const switchUnattended = (on: boolean, store: Presenter.Store) =>
  sendOrLookUp({
    what: on ? "开启托管" : "结束托管",
    send: () => Presenter.distribute(on, store),
    lookUp: async () => (await Presenter.getShopDetails(store))?.unattended === on,
  });

/** Switches the time slots on or off. */
export const switchTimed = (on: boolean, store: Presenter.Store) =>
  sendOrLookUp({
    what: on ? "开启定时托管" : "关闭定时托管",
    send: () => Presenter.autoDistribute(on, store),
    lookUp: async () => (await Presenter.getShopDetails(store))?.timed === on,
  });

/** Ends the running period. The time slots go off first, or they would start the next one. */
export class PeriodEnding {
  constructor(
    private timed: boolean,
    private readonly store: Presenter.Store,
  ) {}

  /** True when the period has ended. A retry sends only what has not been accepted. */
  async end() {
    if (this.timed && (await switchTimed(false, this.store)).state !== "done") return false;
    this.timed = false;
    return (await switchUnattended(false, this.store)).state === "done";
  }
}
