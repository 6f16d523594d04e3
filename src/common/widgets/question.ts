import { confirm } from "./comm_dialog";

/** What a button asks before it acts: a text under 提示 with 确定, or a title and a text with 确认. */
export type Question = string | readonly [title: string, text: string];

/** True when the user agrees, or when there is nothing to ask. */
export function agrees(question: Question | undefined) {
  if (!question) return true;
  if (typeof question === "string") return confirm(question);
  return confirm(question[1], { title: question[0], okButton: "确认" });
}
