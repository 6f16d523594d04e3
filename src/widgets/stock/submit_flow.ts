import { confirm } from "#/common/widgets/comm_dialog";
import { withMask } from "#/overlay/loading_mask";
import { stack } from "#/overlay/stack";
import * as Application from "#/router/application";
import type { ListParams, Path } from "#/router/path";
import type { GoodsCart } from "#/services/stock/goods_cart";
import { guarded } from "#/utils/guarded";
import { Observed } from "#/utils/observed";
import { type Action, ActionRunner } from "./buttons";
import { type Content, type Head, LatestCheck, linesOf } from "./latest";
import { draftOf, mayGiveUp } from "./line_actions";

/** One button of a document's form. `S` identifies the document on the backend: its id or number. */
export interface Step<S> extends Omit<Action<S>, "run"> {
  /** `saved` is null until a step has succeeded. Gives null after a refusal that has been shown. */
  send(saved: S | null): Promise<S | null>;
  /** The label of the step that has to be done first. */
  after?: string;
  /** Enables the button even without lines, so that its `checks` can say what is missing. */
  opensEmpty?: true;
  /** Hides the button. Use a getter if this depends on the document's header. */
  hidden?: boolean;
  /** After this step, the header and the lines can no longer be changed. */
  locks?: boolean;
  /** Closes the form and empties the cart after this step. It is read after `send`, so a getter can depend on the reply. */
  closes?: boolean;
}

interface SavedContent extends Content {
  status: number | null;
}

/** Reads a document that a step has saved: until the next step, other tills can change it. */
export interface SavedReader<S> {
  /** What finds the document. If the backend has not returned it, the next step goes out unchecked. */
  key: keyof S;
  /** The form's header, to compare with the `head` that is read. */
  head(): Head;
  /** Resolves to null after a refusal that has been shown. */
  read(saved: S): Promise<SavedContent | null>;
  /** Whether a document of this status still allows the form's steps. */
  isOpen(document: { status: number | null }): boolean;
}

interface Form<S, L extends object> {
  cart: GoodsCart<L>;
  steps: readonly Step<S>[];
  /** The page that lists such documents. */
  list: Path<ListParams>;
  /** Closes the form, after a step that `closes`. */
  close(): void;
  /** The document's id or number, when a stored document is edited. */
  saved?: S | null;
  /** For the steps that have no `isCurrent` of their own. */
  reader?: SavedReader<S> | undefined;
  /** The store, the supplier and the type of the document. Equal lines for others are another document. Defaults to the reader's `head`. */
  parties?: (() => unknown) | undefined;
}

/** The state of a form's submit steps: which of them are enabled, and the id under which the document was saved. */
export class SubmitFlow<S extends {}, L extends object = object> extends Observed {
  /** After a step that `locks`: the form is read-only. */
  frozen = false;
  private readonly done = new Set<string>();
  private readonly runner = new ActionRunner((since) => this.visitList(since));
  private readonly latest: LatestCheck<SavedContent>;
  /** Another till has changed the document, and nothing on the form has to be kept. */
  private isOutdated = false;
  /** The cart with the header as it was when the form was opened, or when a step stored it. */
  private content: { isUnsaved: boolean };

  readonly cart: GoodsCart<L>;
  readonly steps: readonly Step<S>[];
  /** The document's id or number; null until a step has succeeded. */
  saved: S | null;

  constructor(private readonly form: Form<S, L>) {
    super();
    const { cart, steps, saved = null, reader } = form;
    this.cart = cart;
    this.steps = steps;
    this.saved = saved;
    this.content = reader ? draftOf(reader.head, cart) : cart;
    const held = () => ({ status: null, head: reader?.head() ?? {}, lines: linesOf(cart, cart.linesToSend) });
    this.latest = new LatestCheck<SavedContent>({
      read: async () => reader!.read(this.saved!),
      // No document is without lines, so the reply lacks them.
      contentOf: (document) => (document.lines.length > 0 ? document : { ...document, lines: held().lines }),
      held,
      show: () => {
        this.isOutdated = true;
      },
    });
  }

  /** The backend has, or may have, the document. Returning to the header page could then create a duplicate. */
  get wasSent() {
    return this.done.size > 0 || this.runner.unknown !== null;
  }

  /**
   * Leaving the form gives up its lines and their header, so it asks first if either is stored nowhere. A header without lines is soon
   * chosen again. After a lost response they may be all that is left of the document.
   */
  async mayLeave() {
    const { unknown } = this.runner;
    if (unknown === null) return mayGiveUp(this.cart.length > 0 ? this.content : this.cart);
    return confirm("退出后，本页内容将被清除", { title: `${unknown}结果未知`, okButton: "退出", danger: true });
  }

  /** Whether the step's button is enabled. Each step runs once, and completing one disables those before it. */
  isOpen(step: Step<S>) {
    const isPast = this.steps.slice(this.steps.indexOf(step)).some(({ label }) => this.done.has(label));
    return (
      !isPast && (this.cart.length > 0 || !!step.opensEmpty) && (step.after === undefined || this.done.has(step.after))
    );
  }

  readonly press = guarded(async (step: Step<S>) => {
    if (!this.isOpen(step)) return;
    const { cart, list, reader, parties = reader?.head } = this.form;
    const made = { list: list.text, parties: parties?.(), lines: linesOf(cart, cart.linesToSend) };
    const outcome = await this.runner.press({
      ...step,
      makes: this.saved === null ? made : undefined,
      isCurrent: (isRepeated) => (step.isCurrent ? step.isCurrent(isRepeated) : this.isCurrent(isRepeated)),
      // Nothing on the form can be changed meanwhile, so that it keeps showing what was sent.
      run: () => withMask(() => step.send(this.saved)),
    });
    // The list shows the document as it is now, and its page has the same steps.
    if (this.isOutdated) return this.finish();
    if (outcome.state !== "done") return;
    this.saved = outcome.value;
    this.done.add(step.label);
    this.latest.sent();
    this.cart.setNewGoodsList(this.cart.linesToSend);
    this.cart.keep();
    if (reader) this.content = draftOf(reader.head, cart);
    if (step.locks) this.frozen = true;
    if (step.closes) this.finish();
  });

  private finish() {
    this.form.close();
    this.cart.clear();
  }

  private async isCurrent(isRepeated: boolean) {
    const { saved } = this;
    const { reader } = this.form;
    if (!reader || (saved?.[reader.key] ?? "") === "") return true;
    return this.latest.isCurrent({ fits: reader.isOpen, isRepeated });
  }

  /** Documents opened from the list use the same cart, so this document is restored afterwards. */
  private async visitList(since: string) {
    const form = stack[stack.length - 1];
    const putBack = this.cart.snapshot();
    await Application.pushForResult(this.form.list, { since });
    // A sign-out also closes the list. The cart must then stay empty.
    if (form?.isOpen) putBack();
  }
}
