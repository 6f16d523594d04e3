import { Loaded } from "#/common/loaded";
import {
  ConfigData,
  FetchOpenTime,
  type OpenTimes,
  TableConfigbase,
  TakeConfigbase,
} from "#/model/order_meal/store_config_resp";
import { CHANNEL } from "#/model/setting/store_business_resp";
import { toast } from "#/overlay/toast";
import { sendOrLookUp, unlessFailed } from "#/services/lost_answer";
import { guarded } from "#/utils/guarded";
import { requestStoreConfig, requestStoreConfigSave } from "./store_presenter";

/** A getter and setter for one value in the configuration. */
interface Place<T> {
  get(): T;
  set(value: T): void;
}
const at = <O, K extends keyof O>(owner: O, key: K): Place<O[K]> => ({
  get: () => owner[key],
  set: (value) => {
    owner[key] = value;
  },
});

/** A value inside a section's `base`. A store may have no `base` yet; it is created when the value is first set. */
const inBase = <B, K extends keyof B>(
  part: { base: B | null },
  Base: new () => B,
  key: K,
): Place<B[K] | undefined> => ({
  get: () => part.base?.[key],
  set: (value) => {
    part.base ??= new Base();
    part.base[key] = value as B[K];
  },
});

interface Places {
  status: Place<number | null>;
  hours: Place<FetchOpenTime | null | undefined>;
  /** Dine-in orders are never accepted by hand. */
  acceptance?: Place<number | null | undefined>;
}

/** A sales channel. `places` gives null for a store whose configuration lacks it. */
export interface Channel {
  title: string;
  switchTitle: string;
  key: string;
  places(config: ConfigData): Places | null;
}

export const DINE_IN: Channel = {
  title: "堂食设置",
  switchTitle: "堂食业务开关",
  key: "table_config",
  places: ({ tableConfig: part }) =>
    part && { status: at(part, "tableStatus"), hours: inBase(part, TableConfigbase, "tableOpenTime") },
};

export const TAKEAWAY: Channel = {
  title: "外卖设置",
  switchTitle: "外卖业务开关",
  key: "take_config",
  places: ({ takeConfig: part }) =>
    part && {
      status: at(part, "takeStatus"),
      hours: inBase(part, TakeConfigbase, "takeOpenTime"),
      acceptance: inBase(part, TakeConfigbase, "takeAutoOrderType"),
    },
};

export const PICKUP: Channel = {
  title: "自提设置",
  switchTitle: "自提业务开关",
  key: "fetch_config",
  places: ({ fetchConfig: part }) =>
    part && {
      status: at(part, "fetchStatus"),
      hours: at(part, "fetchOpenTime"),
      acceptance: at(part, "fetchAutoOrderType"),
    },
};

const ACCEPTED = { automatically: 0, byHand: 1 };

export class ChannelSettingState {
  readonly config = new Loaded(requestStoreConfig);

  constructor(private readonly channel: Channel) {}

  private get places() {
    return this.config.value && this.channel.places(this.config.value);
  }
  get isOn() {
    return this.places?.status.get() === CHANNEL.on;
  }
  get hours() {
    return this.places?.hours.get()?.openTimes ?? [];
  }
  /** undefined where the channel has no such setting. */
  get isAcceptedByHand() {
    const acceptance = this.places?.acceptance;
    return acceptance && acceptance.get() === ACCEPTED.byHand;
  }

  setOn(isOn: boolean) {
    return this.save(({ status }) => status.set(isOn ? CHANNEL.on : CHANNEL.off));
  }
  setAcceptedByHand(isByHand: boolean) {
    return this.save(({ acceptance }) => acceptance?.set(isByHand ? ACCEPTED.byHand : ACCEPTED.automatically));
  }
  setHours(entries: OpenTimes[]) {
    return this.save(({ hours }) =>
      hours.set(Object.assign(hours.get() ?? new FetchOpenTime(), { openTimes: entries })),
    );
  }

  /** The change is made on a copy, so that a refused change cannot go out with the next save. Null for a store without the channel. */
  private copyWith(change: (places: Places) => void, config: ConfigData) {
    const changed = ConfigData.fromJson(config.toJson());
    const places = this.channel.places(changed);
    if (places) change(places);
    return places && changed;
  }

  /** Shows the change at once, and saves it with the settings as they are by now: another till may have turned another switch. */
  private readonly save = guarded(async (change: (places: Places) => void) => {
    const before = this.config.value;
    if (!before) return;
    const shown = this.copyWith(change, before);
    if (!shown) return toast("门店还没有开通这项业务", { centered: true });
    this.config.set(shown);
    const latest = await unlessFailed(requestStoreConfig());
    const changed = latest && this.copyWith(change, latest);
    if (!changed) return this.config.set(latest ?? before);
    // After a lost response neither version can be trusted: only the reload tells.
    const { state } = await sendOrLookUp({
      what: null,
      send: () => requestStoreConfigSave(changed, this.channel.key),
    });
    if (state === "refused") this.config.set(latest);
    await this.config.reload();
  });
}
