import { type Checks, passes } from "#/common/form";
import type { ButtonLook } from "#/common/widgets/button";
import { confirm, showAgreeDialog } from "#/common/widgets/comm_dialog";
import { agrees, type Question } from "#/common/widgets/question";
import { type Outcome, sendOrLookUp, unlessFailed } from "#/services/lost_answer";
import { forget, recall, remember, timeOf } from "#/services/unanswered";
import { formatDate } from "#/utils/date_util";
import { holding } from "#/utils/guarded";
import { writeJson } from "#/utils/json";
import type { RecordButton } from "#/widgets/record_list/declaration";

/** What tells a new document from others, as JSON values. */
interface NewDocument {
  /** The page that will list it. */
  list: string;
  /** Its store, its supplier and its type, as far as it has them. */
  parties: unknown;
  lines: readonly unknown[];
}

/** An action on a stock document. It runs its checks, may ask for confirmation, and is then sent once. */
export interface Action<T> {
  label: string;
  /** Defaults to "danger" for what `removes`, "main" for the last button of a bar, and "second" otherwise. */
  look?: ButtonLook;
  /** The action deletes or voids the document. It is never sent for one that another till has changed unseen. */
  removes?: true | undefined;
  /** Validation that runs before the confirmation. */
  checks?(): Checks;
  ask?: Question;
  /**
   * For a document that is stored: reads it again just before sending, and resolves to false if another till has changed it. The user
   * has then been told. Null: it could not be read. Neither sends anything. `isRepeated`: the action has been sent before, and its outcome
   * is unknown.
   */
  isCurrent?(isRepeated: boolean): Promise<boolean | null>;
  makes?: NewDocument;
  /** Sends the request. Resolves to the result, or to null or false after a refusal that has been shown. */
  run(): Promise<T | null | false>;
}

export interface DocumentButton extends Action<true> {
  /** The action books the document as stored on the backend, so it is blocked while the page has unsubmitted changes. */
  booksStored?: true;
  /** The action only opens a form, which sends the document itself. */
  opensForm?: true;
}

/** changed: nothing was sent, since another till has changed the document. */
export type Sent<T> = Outcome<T> | { state: "changed" };

export function lookOf({ look, removes }: Pick<Action<unknown>, "look" | "removes">, isLast: boolean): ButtonLook {
  return look ?? (removes ? "danger" : isLast ? "main" : "second");
}

const isAgreed = (action: Action<unknown>) => agrees(action.ask, lookOf(action, false));

/** If `what` is null, the caller must report an unknown outcome itself. */
async function send<T extends {}>(action: Action<T>, what: string | null, isRepeated = false): Promise<Sent<T>> {
  const isCurrent = !action.isCurrent || (await holding(() => unlessFailed(action.isCurrent!(isRepeated))));
  if (!isCurrent) return { state: isCurrent === null ? "refused" : "changed" };
  return sendOrLookUp({
    what,
    advice: "可能已经成功，请先在列表中核对，不要直接重复操作。",
    send: () => action.run(),
  });
}

/** What is remembered of a new document until its response comes, by its list. */
const DOCUMENT = "document";
interface Made extends NewDocument {
  label: string;
}
/** Whoever enters the goods once more may take them in another order. */
const textOf = ({ parties, lines }: NewDocument) => writeJson([parties, lines.map(writeJson).sort()]);
const equalTo = async (made: NewDocument) =>
  (await recall<Made>(DOCUMENT, made.list)).filter(({ content }) => textOf(content) === textOf(made));

const LOOK_UP = "查看列表";

/**
 * Runs the actions of one page. After a lost response, sending again could book twice, so it warns first and offers to open the
 * list, where the user can check the document's state. A new document that equals one without a response is warned about on any page,
 * also after a restart.
 */
export class ActionRunner {
  /** The label of the action whose outcome is unknown. */
  unknown: string | null = null;

  /** The day on which that was sent. */
  private since = "";

  /** `visitList` opens the list from a day on, on top of the page, and resolves when the user returns. */
  constructor(private readonly visitList: (since: string) => Promise<unknown>) {}

  async press<T extends {}>(action: Action<T>): Promise<Sent<T>> {
    if (!passes(action.checks?.() ?? [])) return { state: "refused" };
    const { makes } = action;
    const equal = makes ? await equalTo(makes) : [];
    const doubted = this.unknown ?? equal.map((one) => `${one.content.label}（${timeOf(one)}）`)[0];
    if (!this.unknown) this.since = formatDate(new Date(equal[0]?.time ?? Date.now()), "yyyy-MM-dd");
    if (!(await (doubted ? this.insists(action, doubted) : isAgreed(action)))) return { state: "refused" };
    await forget(...equal);
    const sent = makes && (await remember<Made>(DOCUMENT, makes.list, { ...makes, label: action.label }));
    const outcome = await send(action, null, this.unknown === action.label);
    if (sent && outcome.state !== "unknown") await forget(sent);
    if (outcome.state !== "refused") this.unknown = outcome.state === "unknown" ? action.label : null;
    if (outcome.state === "unknown") void this.tellUnknown(action);
    return outcome;
  }

  private async tellUnknown({ label }: Action<unknown>) {
    const looks = await confirm(`没有收到${label}结果，可能已经成功。请先查看列表，本页内容会保留。`, {
      title: `${label}结果未知`,
      cancelButton: "知道了",
      okButton: LOOK_UP,
    });
    if (looks) await this.visitList(this.since);
  }

  private async insists({ label }: Action<unknown>, doubted: string) {
    const looks = await showAgreeDialog({
      title: `${doubted}结果未知`,
      content: `上次${doubted}可能已经成功，再次操作可能重复记账，请先查看列表。`,
      cancelButton: `仍要${label}`,
      okButton: LOOK_UP,
      canCancel: true,
      closable: true,
    });
    if (looks) await this.visitList(this.since);
    return looks === false;
  }
}

/** Adapts a document's button for a list row. The list reloads unless the action was refused. */
export const onRow = (button: DocumentButton): RecordButton => ({
  label: button.label,
  look: lookOf(button, false),
  run: async () => passes(button.checks?.() ?? []) && (await isAgreed(button)) && send(button, button.label),
});
