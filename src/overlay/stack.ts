import { type InjectionKey, shallowReactive, shallowRef, type VNodeChild } from "vue";
import { isActingSince, nextMoment } from "#/utils/guarded";
import { noteShown } from "#/utils/second_tap";

/**
 * page: slides in from the right. rise: a page from below. dialog: in the middle of a dimmed page. sheet: from the bottom edge.
 * drawer: from the right edge. dropdown: from the lower edge of a view of the page. popup: over the page as it is, without movement.
 */
export type Look = "page" | "rise" | "dialog" | "sheet" | "drawer" | "dropdown" | "popup";

export interface Opening {
  look: Look;
  draw: () => VNodeChild;
  /** A page's path, by which tests and tools know it. */
  path?: string;
  /** What a screen reader calls it. Pages, and sheets and dialogs in their frames, go by their title. */
  name?: string;
  /** The element that a dropdown opens below. For an element inside a page's bar, it opens below the whole bar. */
  below?: Element;
  /** A tap beside it closes it. */
  tapOutside?: boolean;
  /** The back key closes it. */
  backKey?: boolean;
  /** Closes everything else, so that there is nothing to go back to. */
  clearStack?: boolean;
}

const entries = shallowReactive<Entry[]>([]);
/** Pages, dialogs and sheets, the one on top last. Lower ones stay as they are. */
export const stack: readonly Entry[] = entries;

const watchers = new Set<() => void>();
/** Called whenever `backSteps` may have changed. */
export const onStackChange = (watcher: () => void) => void watchers.add(watcher);
const notify = () => {
  for (const watcher of watchers) watcher();
};

/** How many presses of the back key the app handles itself, before one leaves the app. */
export const backSteps = () => entries.filter((entry) => entry.canLeave).length;

/** The user's last attempt to leave an entry that a running action blocked. */
const heldBack = shallowRef<{ entry: Entry; at: number } | null>(null);

/** The user has tried to leave the top entry, and the action that held it then is still running. */
export function isUserHeld() {
  const { entry, at } = heldBack.value ?? {};
  return !!entry && entry === entries[entries.length - 1] && isActingSince(entry.id, at);
}

/** A page, sheet or dialog on the stack. It closes itself, never "the top", and returns its result to the caller. */
export class Entry<R = unknown> {
  /** The id is also the moment at which the entry opened (see `nextMoment`). */
  readonly id = nextMoment();
  /** What it closed with; undefined when it was cancelled. */
  readonly result: Promise<R | undefined>;
  private leaveHandler?: () => unknown;
  private isLeaving = false;
  private settle: (result?: R) => void = () => {};

  constructor(readonly opening: Opening) {
    this.result = new Promise((resolve) => {
      this.settle = resolve;
    });
  }

  get isPage() {
    return this.opening.look === "page" || this.opening.look === "rise";
  }

  /** It has not been closed, by itself or with the whole stack. */
  get isOpen() {
    return entries.includes(this as Entry);
  }

  /** The element id of its title, which is also its accessible name. */
  get titleId() {
    return `title-${this.id}`;
  }

  /** The first page has nothing below it, so it can be left only through its own `onLeave`. */
  get canLeave(): boolean {
    return this.leaveHandler !== undefined || entries[0] !== (this as Entry);
  }

  /**
   * Replaces the plain `close()` behind every way out: the arrow or cross, the back key, a tap outside. The handler may ask first, close
   * with a result or open another page; if it does none of these, the entry stays open. Call it during setup.
   */
  onLeave(handler: () => unknown) {
    this.leaveHandler = handler;
    notify();
  }

  /**
   * True, and the user is asked to wait, while an action runs that began after the entry opened: a user who left before seeing its
   * outcome might repeat it.
   */
  holdsBack() {
    const isHeld = isActingSince(this.id);
    if (isHeld) heldBack.value = { entry: this as Entry, at: nextMoment() };
    return isHeld;
  }

  /** Called when the user tries to leave. Ignored while an action holds the entry, or an earlier call is still running. */
  async leave() {
    if (this.holdsBack() || this.isLeaving || !this.canLeave) return;
    if (!this.leaveHandler) return this.close();
    this.isLeaving = true;
    try {
      await this.leaveHandler();
    } finally {
      this.isLeaving = false;
    }
  }

  /** Only the first call counts. Closing a page also closes the dialogs above it. */
  close(result?: R) {
    const at = entries.indexOf(this as Entry);
    if (at < 0) return;
    const nextPage = this.isPage ? entries.findIndex((entry, i) => i > at && entry.isPage) : at + 1;
    this.settle(result);
    remove(at, nextPage < 0 ? entries.length : nextPage);
  }

  static settleAll(gone: Entry[]) {
    for (const entry of gone) entry.settle();
  }
}

/** Provided to every component that an entry draws. */
export const ENTRY: InjectionKey<Entry> = Symbol("entry");

/** An entry without a titled frame needs an accessible name. */
type Named = { look: "page" | "rise" | "sheet" | "dialog" } | { name: string };

export function open<R = void>(opening: Opening & Named): Entry<R> {
  const entry = new Entry<R>(opening);
  entries.push(entry as Entry);
  remove(0, opening.clearStack ? entries.length - 1 : 0);
  return entry;
}

function remove(from: number, to: number) {
  Entry.settleAll(entries.splice(from, to - from));
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur(); // closes the keyboard
  noteShown("screen");
  notify();
}

/** The back key was pressed: the top entry is left. */
export function goBack() {
  const top = entries[entries.length - 1];
  if (!top || top.opening.backKey === false) return;
  void top.leave();
}
