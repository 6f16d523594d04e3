import type { Account, Store } from "../data/accounts";

/** Who is signed in to the app. For a head office, `store` is the first of its stores. */
export interface Visitor {
  account: Account;
  store: Store;
}

/** What a feature offers on the panel. Each feature has a file of its own in features/. */
export interface PanelFeature {
  /** Codes to scan, by kind. The list is made anew whenever it is opened, and after a code was used. */
  codes?: Record<string, (visitor: Visitor) => { code: string; note: string }[]>;
  /** What the outside world does, by the text of its button. Each says in a line what happened. */
  events?: Record<string, (visitor: Visitor) => string>;
}
