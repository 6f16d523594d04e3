import { type Checks, passes } from "#/common/form";
import type { ButtonLook } from "#/common/widgets/button";
import { confirm } from "#/common/widgets/comm_dialog";
import { type Outcome, sendOrLookUp } from "#/services/lost_answer";
import type { RecordButton } from "#/widgets/record_list/declaration";

export type Question = readonly [title: string, text: string];

/** Something that is done to a stock document: it may be refused here, may ask first, and is sent once. */
export interface Action<T> {
  label: string;
  /** Unless said: "danger" for 删除 and 作废, "main" for the last button of a bar, else "second". */
  look?: ButtonLook;
  /** Looked at before the question. */
  checks?(): Checks;
  /** A mere text is asked under 提示, with 确定. */
  ask?: Question | string;
  /** Sends it: the result, or null or false after a refusal that has been shown. */
  run(): Promise<T | null | false>;
}

export interface DocumentButton extends Action<true> {
  /** It books the document as the backend has it, so it is refused while the page shows changes that were not submitted. */
  booksStored?: true;
}

export function lookOf({ label, look }: Pick<Action<unknown>, "label" | "look">, isLast: boolean): ButtonLook {
  return look ?? (label === "删除" || label === "作废" ? "danger" : isLast ? "main" : "second");
}

const ADVICE = "可能已经成功，请先到单据列表核对，不要直接重复操作。";

/** Runs the actions of one page. After a lost response it warns before anything else is sent, since that could book twice. */
export class ActionRunner {
  /** The label of the action whose outcome is unknown. */
  unknown: string | null = null;

  async press<T extends {}>(action: Action<T>): Promise<Outcome<T>> {
    if (!passes(action.checks?.() ?? []) || !(await this.isConfirmed(action))) return { state: "refused" };
    const outcome = await sendOrLookUp({ what: action.label, advice: ADVICE, send: () => action.run() });
    if (outcome.state !== "refused") this.unknown = outcome.state === "unknown" ? action.label : null;
    return outcome;
  }

  private isConfirmed({ label, ask }: Action<unknown>) {
    if (this.unknown === null) {
      return !ask || (typeof ask === "string" ? confirm(ask) : confirm(ask[1], { title: ask[0], okButton: "确认" }));
    }
    return confirm(`上次${this.unknown}可能已经成功，再次操作可能重复记账。请先到单据列表核对。`, {
      title: `${this.unknown}结果未知`,
      okButton: `仍要${label}`,
    });
  }
}

/** The button on a row of the list, which reloads after a success and after a lost response. */
export const onRow = (button: DocumentButton): RecordButton => ({
  label: button.label,
  look: lookOf(button, false),
  run: () => new ActionRunner().press(button),
});
