import type { ButtonLook } from "./button";
import { confirm } from "./comm_dialog";

/** The confirmation before a button's action: a text (titled 提示, with 确定), or a title and a text (with 确认). */
export type Question = string | readonly [title: string, text: string];

/** Shows the confirmation, if there is one, and returns whether to go ahead. `look` is that of the button which triggered it. */
export function agrees(question: Question | undefined, look?: ButtonLook) {
  if (!question) return true;
  const danger = look === "danger";
  if (typeof question === "string") return confirm(question, { danger });
  return confirm(question[1], { title: question[0], okButton: "确认", danger });
}
