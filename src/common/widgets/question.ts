import type { ButtonLook } from "./button";
import { confirm } from "./comm_dialog";

/** What a button asks before it acts: a text under 提示 with 确定, or a title and a text with 确认. */
export type Question = string | readonly [title: string, text: string];

/** True when the user agrees, or when there is nothing to ask. `look` is that of the button which asks. */
export function agrees(question: Question | undefined, look?: ButtonLook) {
  if (!question) return true;
  const danger = look === "danger";
  if (typeof question === "string") return confirm(question, { danger });
  return confirm(question[1], { title: question[0], okButton: "确认", danger });
}
