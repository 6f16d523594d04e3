import { findRow } from "#/common/base/page_readers";
import { confirm, showAgreeDialog } from "#/common/widgets/comm_dialog";
import { withMask } from "#/overlay/loading_mask";
import { toast } from "#/overlay/toast";
import type { GoodsCart } from "#/services/stock/goods_cart";
import * as LogUtil from "#/utils/log_util";
import type { Amount } from "#/utils/money";
import { tidy } from "#/utils/num_util";
import type { ListQuery, RecordList } from "#/widgets/record_list/declaration";

// Every page shows a stored document as it was when it was read, and other tills work on the same documents. Before anything is sent
// the document is therefore read again and compared with what the user has seen.

type Line = readonly [barcode: string | null, count: number | null, amount?: number | null];

/** The values of a document's header that are compared, by their names in the log. */
export type Head = Readonly<Record<string, unknown>>;

/** What another till can change in a document. Book stocks, returnable counts and costs move with every sale, so they stay out. */
export interface Content {
  status: unknown;
  head: Head;
  lines: readonly Line[];
  /** These are the lines as they were sent from here. The backend may have worked out their amounts itself. */
  isSent?: true;
}

const isBlank = (value: unknown) => value === null || value === undefined || value === "";
/** A key that one of the replies lacks tells nothing. */
const agree = (a: unknown, b: unknown) => isBlank(a) || isBlank(b) || a === b;
/** The backend may round what it was sent, or cut it. */
const agreeWithin = (step: number, a: Amount, b: Amount) => a == null || b == null || tidy(Math.abs(a - b)) < step;

const inOrder = (lines: readonly Line[], hasBarcodes: boolean) =>
  lines
    .map((line) => ({ line, key: `${hasBarcodes ? line[0] : ""} ${line[1] ?? ""}` }))
    .sort((a, b) => (a.key < b.key ? -1 : a.key > b.key ? 1 : 0))
    .map(({ line }) => line);

function haveSameLines({ lines }: Content, other: Content) {
  const hasBarcodes = [...lines, ...other.lines].every(([barcode]) => !isBlank(barcode));
  const others = inOrder(other.lines, hasBarcodes);
  // An amount that was cut here can have been rounded up there: a whole cent.
  const cent = other.isSent ? 0.011 : 0.01;
  return (
    lines.length === others.length &&
    inOrder(lines, hasBarcodes).every(([barcode, count, amount], i) => {
      const [otherBarcode, otherCount, otherAmount] = others[i]!;
      return (
        agree(barcode, otherBarcode) && agreeWithin(0.001, count, otherCount) && agreeWithin(cent, amount, otherAmount)
      );
    })
  );
}

/** The names of the values that another till has changed, of those named by `keys`. */
export const changesOf = <R extends object>(now: R, seen: R, keys: readonly (keyof R & string)[]) =>
  keys.filter((key) => !agree(now[key], seen[key]));

const changesOfHead = ({ head }: Content, seen: Content) => changesOf(head, seen.head, Object.keys(head));

const isSame = (a: Content, b: Content) => haveSameLines(a, b) && changesOfHead(a, b).length === 0;

export const linesOf = <L extends object>({ rules }: GoodsCart<L>, lines: readonly L[]): Line[] =>
  lines.map((line) => [
    rules.barcode(line),
    line[rules.count] as number | null,
    rules.amount && (line[rules.amount] as number | null),
  ]);

const logChanges = (changes: readonly string[]) => LogUtil.log("changed by another till", changes.join());

/** `changes` names what has changed, for the log. */
export async function tellChanged(changes: readonly string[]) {
  logChanges(changes);
  const content = "单据已有变化，本次操作没有执行。请核对后再操作。";
  await showAgreeDialog({ title: "单据有变化", content, okButton: "知道了", cancelButton: null, canCancel: true });
}

function mayOverwrite(changes: readonly string[]) {
  logChanges(changes);
  return confirm("其他人已修改此单据。继续将以本页内容覆盖对方的修改。", { okButton: "覆盖", danger: true });
}

/** A page or a form that acts on a stored document. */
interface Shown<D> {
  /** Reads the document again. Resolves to null after a refusal that has been shown. */
  read(): Promise<D | null>;
  contentOf(document: D): Content;
  /** Replaces what the page shows by the document as it is now, and calls `saw`. */
  show(document: D): void;
  /** The content as it is on the page, with the user's own changes. Leave it out where there can be none. */
  held?(): Content;
  /** Whether there are such changes. By default, the two contents are compared. */
  isEdited?(): boolean;
}

interface Sending<D> {
  /** The action deletes or voids the document, and stores nothing of what the page holds. */
  removes?: boolean | undefined;
  /** Whether the action can be done to a document of this status. By default, while the status is the one that the user has seen. */
  fits?(document: D): boolean;
  /** The action has been sent before, and its outcome is unknown. */
  isRepeated?: boolean;
}

/**
 * What has become of the document since the user saw it.
 * - asSeen: nothing else.
 * - ours: it holds what the page holds, in a later status. An earlier attempt, whose response was lost, may have stored it.
 * - answered: the status no longer allows the action, which has been sent before and has probably gone through.
 * - changed: another till has changed it, and the page has no changes of its own.
 * - contested: both have changed it.
 * - movedOn: the page has changes, and the document another status.
 */
type Found = "asSeen" | "ours" | "answered" | "changed" | "contested" | "movedOn";

/**
 * - send: the action goes out.
 * - ask: the user decides whether to overwrite the other till's changes.
 * - show: the document as it is replaces the page's content. Nothing is sent.
 * - keep: the user's changes stay on the page, and go out with the next press if the document still allows it.
 */
type Next = "send" | "ask" | "show" | "keep";

const NEXT: Record<Found, { storing: Next; removing: Next }> = {
  asSeen: { storing: "send", removing: "send" },
  ours: { storing: "send", removing: "show" },
  answered: { storing: "show", removing: "show" },
  changed: { storing: "show", removing: "show" },
  contested: { storing: "ask", removing: "keep" },
  movedOn: { storing: "keep", removing: "keep" },
};

/** Compares a stored document with what the user has seen of it. */
export class LatestCheck<D> {
  private seen: Content = { status: null, head: {}, lines: [] };

  constructor(private readonly page: Shown<D>) {}

  /** Call this with the content that the page shows from now on. */
  saw(content: Content) {
    this.seen = content;
  }

  /** Call this when the page's own content has been stored. Which status that brings is the backend's affair. */
  sent() {
    this.seen = { ...this.held, status: null, isSent: true };
  }

  private get held() {
    return this.page.held?.() ?? this.seen;
  }

  /**
   * Whether the action may be sent. If another till has changed the document, the user has been told, or has agreed to overwrite it.
   * Resolves to null if the document could not be read.
   */
  async isCurrent(sending: Sending<D> = {}): Promise<boolean | null> {
    const document = await withMask(() => this.page.read());
    if (!document) return null;
    const latest = this.page.contentOf(document);
    const changes = this.changesIn(latest, document, sending);
    const found = this.find(changes, latest, document, sending);
    const next = NEXT[found][sending.removes ? "removing" : "storing"];
    if (next === "send") return true;
    if (next === "ask") {
      if (!(await mayOverwrite(changes))) return false;
      this.seen = latest;
      return true;
    }
    // After an earlier attempt the user must not be told that nothing was done.
    if (found === "answered") toast("单据状态已变化，请核对");
    else await tellChanged(changes);
    // A page that closes now would take the notice with it.
    if (next === "show") this.page.show(document);
    else this.seen = sending.removes ? latest : { ...this.seen, status: latest.status };
    return false;
  }

  /** The names of what is neither as the user has seen it nor as the page holds it. */
  private changesIn(latest: Content, document: D, { fits }: Sending<D>) {
    const { seen, held } = this;
    const hasStatus =
      isBlank(latest.status) || (agree(latest.status, seen.status) && (fits ? fits(document) : !isBlank(seen.status)));
    const hasLines = haveSameLines(latest, held) || haveSameLines(latest, seen);
    return [
      ...(hasStatus ? [] : ["status"]),
      ...(hasLines ? [] : ["lines"]),
      ...changesOfHead(latest, seen).filter((name) => !agree(latest.head[name], held.head[name])),
    ];
  }

  private find(changes: string[], latest: Content, document: D, { fits, isRepeated }: Sending<D>): Found {
    if (changes.length === 0) return "asSeen";
    const { seen, held } = this;
    const isOurs = isSame(latest, held);
    const isAllowed = fits?.(document) ?? false;
    const hasStatus = !changes.includes("status");
    if (isOurs && isAllowed) return "ours";
    if (isRepeated && !hasStatus && !isAllowed) return "answered";
    const isEdited = this.page.isEdited?.() ?? !isSame(held, seen);
    if (isOurs || !isEdited) return "changed";
    return hasStatus ? "contested" : "movedOn";
  }
}

/** The query that finds the one record, for a list that is searched by number: the record may be on a late page. */
export const byNumber = <F>(query: ListQuery<F>, no: string | null): ListQuery<F> =>
  no ? { ...query, text: no } : query;

/**
 * For a button of a list's row: whether the list, asked again, still has the record with the same values in the keys that are `compared`.
 * Resolves to null if the list could not be read.
 */
export const isRowCurrent =
  <R extends object, F>(
    { load, keyOf }: Pick<RecordList<R, F>, "load" | "keyOf">,
    query: ListQuery<F>,
    record: R,
    compared: readonly (keyof R & string)[],
  ) =>
  async () => {
    const key = keyOf?.(record);
    if (isBlank(key)) return true;
    const latest = await findRow(
      (page) => withMask(() => load(query, page)),
      (row) => String(keyOf?.(row)) === String(key),
    );
    if (latest === null) return null;
    const changes = latest ? changesOf(latest, record, compared) : ["gone"];
    if (changes.length === 0) return true;
    await tellChanged(changes);
    return false;
  };
