import { findRow } from "#/common/base/page_readers";
import { confirm, showAgreeDialog } from "#/common/widgets/comm_dialog";
import { withMask } from "#/overlay/loading_mask";
import { toast } from "#/overlay/toast";
import type { GoodsCart } from "#/services/stock/goods_cart";
import type { Amount } from "#/utils/money";
import { tidy } from "#/utils/num_util";
import type { ListQuery, RecordList } from "#/widgets/record_list/declaration";

// Every page shows a stored document as it was when it was read, and other tills work on the same documents. Before anything is sent
// the document is therefore read again and compared with what the user has seen.

type Line = readonly [barcode: string | null, count: number | null, amount?: number | null];

/** What another till can change in a document. Book stocks, returnable counts and costs move with every sale, so they stay out. */
export interface Content {
  status: unknown;
  head: readonly unknown[];
  lines: readonly Line[];
  /** These are the lines as they were sent from here. The backend may have worked out their amounts itself. */
  isSent?: true;
}

const isBlank = (value: unknown) => value === null || value === undefined || value === "";
/** A key that one of the replies lacks tells nothing. */
export const agree = (a: unknown, b: unknown) => isBlank(a) || isBlank(b) || a === b;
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

const haveSameHead = ({ head }: Content, other: Content) => head.every((value, i) => agree(value, other.head[i]));

export const linesOf = <L extends object>({ rules }: GoodsCart<L>, lines: readonly L[]): Line[] =>
  lines.map((line) => [
    rules.barcode(line),
    line[rules.count] as number | null,
    rules.amount && (line[rules.amount] as number | null),
  ]);

export async function tellChanged() {
  const content = "单据已有变化，本次操作没有执行。请核对后再操作。";
  await showAgreeDialog({ title: "单据有变化", content, okButton: "知道了", cancelButton: null, canCancel: true });
}

const mayOverwrite = () =>
  confirm("其他人已修改此单据。继续将以本页内容覆盖对方的修改。", { okButton: "覆盖", danger: true });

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
  /** The action only names the document, and does not write the page's content over the stored one. */
  writesNothing?: boolean;
  /** Whether the action can be done to a document of this status. By default, while the status is the one that the user has seen. */
  fits?(document: D): boolean;
  /** The action has been sent before, and its outcome is unknown. */
  isRepeated?: boolean;
}

/** Compares a stored document with what the user has seen of it. */
export class LatestCheck<D> {
  private seen: Content = { status: null, head: [], lines: [] };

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
  async isCurrent({ writesNothing = false, fits, isRepeated }: Sending<D> = {}): Promise<boolean | null> {
    const document = await withMask(() => this.page.read());
    if (!document) return null;
    const latest = this.page.contentOf(document);
    const { seen, held } = this;
    const hasStatus =
      agree(latest.status, seen.status) && (isBlank(latest.status) || (fits ? fits(document) : !isBlank(seen.status)));
    const hasOurLines = haveSameLines(latest, held);
    const hasHead = latest.head.every((value, i) => agree(value, seen.head[i]) || agree(value, held.head[i]));
    if (hasStatus && hasHead && (hasOurLines || haveSameLines(latest, seen))) return true;
    // An earlier attempt, whose response was lost, may have stored what the page holds, and moved the document on. Writing the same once
    // more changes nothing.
    const isOurs = hasOurLines && haveSameHead(latest, held);
    if (isOurs && !writesNothing && fits?.(document)) return true;

    // The earlier attempt has probably gone through, so the user is not told that nothing was done.
    if (isRepeated && !hasStatus && !fits?.(document)) {
      this.page.show(document);
      toast("单据状态已变化，请核对");
      return false;
    }

    const isEdited = this.page.isEdited?.() ?? !(haveSameLines(held, seen) && haveSameHead(held, seen));
    if (!isEdited || isOurs) {
      this.page.show(document);
      await tellChanged();
      return false;
    }
    if (hasStatus && !writesNothing) {
      if (!(await mayOverwrite())) return false;
      this.seen = latest;
      return true;
    }
    // The user's changes stay on the page, and go out with the next press if the document still allows it.
    if (hasStatus || fits?.(document)) this.seen = writesNothing ? latest : { ...seen, status: latest.status };
    await tellChanged();
    return false;
  }
}

/** The query that finds the one record, for a list that is searched by number: the record may be on a late page. */
export const byNumber = <F>(query: ListQuery<F>, no: string | null): ListQuery<F> =>
  no ? { ...query, text: no } : query;

/**
 * For a button of a list's row: whether the list, asked again, still has the record with the same `shown` figures. Resolves to null if
 * the list could not be read.
 */
export const isRowCurrent =
  <R, F>(
    { load, keyOf }: Pick<RecordList<R, F>, "load" | "keyOf">,
    query: ListQuery<F>,
    record: R,
    shown: (record: R) => readonly unknown[],
  ) =>
  async () => {
    const key = keyOf?.(record);
    if (isBlank(key)) return true;
    const latest = await findRow(
      (page) => withMask(() => load(query, page)),
      (row) => String(keyOf?.(row)) === String(key),
    );
    if (latest === null) return null;
    if (latest && shown(latest).every((value, i) => agree(value, shown(record)[i]))) return true;
    await tellChanged();
    return false;
  };
