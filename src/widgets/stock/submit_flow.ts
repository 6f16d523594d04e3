import { stack } from "#/overlay/stack";
import * as Application from "#/router/application";
import type { Path, StoreParams } from "#/router/path";
import type { GoodsCart } from "#/services/stock/goods_cart";
import { guarded } from "#/utils/guarded";
import { Observed } from "#/utils/observed";
import { type Action, ActionRunner } from "./buttons";

/** One button of a document's form. `S` is what the backend knows the document by: its id or number. */
export interface Step<S> extends Omit<Action<S>, "run"> {
  /** `saved` is null until a step has succeeded. Gives null after a refusal that has been shown. */
  send(saved: S | null): Promise<S | null>;
  /** The label of the step that has to be done first. */
  after?: string;
  /** It can be pressed without lines too, so that its `checks` say what is missing. */
  opensEmpty?: true;
  /** The form does not show it. A getter can let the head decide. */
  hidden?: boolean;
  /** From now on the head and the lines cannot be changed. */
  locks?: boolean;
  /** It ends the form and empties the cart. Read after `send`, so a getter can let the reply decide. */
  closes?: boolean;
}

/** The steps of a form, in their order: which of them is open, and under which number the document lives. */
export class SubmitFlow<S extends {}, L extends object = object> extends Observed {
  locked = false;
  private sending = false;
  private readonly done = new Set<string>();
  private readonly runner = new ActionRunner(() => this.visitList());

  constructor(
    readonly cart: GoodsCart<L>,
    readonly steps: readonly Step<S>[],
    /** The page that lists such documents. */
    private readonly list: Path<StoreParams>,
    /** Closes the form, after a step that `closes`. */
    private readonly close: () => void,
    /** Given where a stored document is changed. */
    public saved: S | null = null,
  ) {
    super();
  }

  /** Nothing may be changed: what is shown is what was sent. */
  get frozen() {
    return this.locked || this.sending;
  }

  /** The backend has the document, or may have it: its head must not begin a second one. */
  get wasSent() {
    return this.done.size > 0 || this.runner.unknown !== null;
  }

  /** A step is done once, and a later one ends those before it. */
  isOpen(step: Step<S>) {
    const isPast = this.steps.slice(this.steps.indexOf(step)).some(({ label }) => this.done.has(label));
    return (
      !isPast && (this.cart.length > 0 || !!step.opensEmpty) && (step.after === undefined || this.done.has(step.after))
    );
  }

  readonly press = guarded(async (step: Step<S>) => {
    if (!this.isOpen(step)) return;
    const outcome = await this.runner.press({ ...step, run: () => this.send(step) });
    if (outcome.state !== "done") return;
    this.saved = outcome.value;
    this.done.add(step.label);
    this.cart.setNewGoodsList(this.cart.linesToSend);
    if (step.locks) this.locked = true;
    if (!step.closes) return;
    this.close();
    this.cart.clear();
  });

  /** Whatever is opened from the list fills the same cart, so this document is put back afterwards. */
  private async visitList() {
    const form = stack[stack.length - 1];
    const putBack = this.cart.snapshot();
    await Application.pushForResult(this.list);
    // A sign-out closes the list too, and leaves nothing behind.
    if (form?.isOpen) putBack();
  }

  private async send(step: Step<S>) {
    this.sending = true;
    try {
      return await step.send(this.saved);
    } finally {
      this.sending = false;
    }
  }
}
