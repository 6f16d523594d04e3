import { reactive } from "vue";

/**
 * Base of a screen's state: a view that reads it redraws when it changes. The constructor returns the observed object, so that
 * what callbacks and private members change is seen like anything else.
 */
export class Observed {
  constructor() {
    // biome-ignore lint/correctness/noConstructorReturn: the reactive proxy takes the object's place from the first line on
    return reactive(this) as this;
  }
}

/**
 * Responses arrive in any order; only that of the latest request may be shown.
 * `const isLatest = turns.next(); const reply = await …; if (!isLatest()) return;`
 */
export class Turns {
  private current = 0;
  next() {
    const mine = ++this.current;
    return () => mine === this.current;
  }
}
