// @vitest-environment happy-dom
import { expect, test } from "vitest";
import { guarded } from "#/utils/guarded";
import { masked, withMask } from "./loading_mask";
import { backSteps, goBack, isUserHeld, type Look, open, stack } from "./stack";

/**
 * The stack is shared by the whole module, so each later test begins with a clearStack page that
 * empties it.
 */
const put = (look: Look, more = {}) => open<string>({ look, name: look, draw: () => null, ...more });

test("each entry closes itself, with what lies over it, and tells its opener", async () => {
  const first = put("page");
  const second = put("page");
  const dialog = put("dialog");
  const third = put("page");
  // The second page is at index 1 and the next page at index 3, so indexes 1 and 2 go: the page
  // and its dialog.
  second.close("done");
  // It is no longer on the stack, so this call returns early and the result stays "done".
  second.close("again");
  expect(stack).toEqual([first, third]);
  expect(await second.result).toBe("done");
  expect(await dialog.result).toBeUndefined();

  const home = put("page", { clearStack: true });
  expect(stack).toEqual([home]);
  expect(await first.result).toBeUndefined();
});

test("the back key closes the top, unless that ignores it or is the last", () => {
  const home = put("page", { clearStack: true });
  put("page");
  const waiting = put("dialog", { backKey: false });
  goBack();
  expect(stack).toHaveLength(3);
  waiting.close();
  goBack();
  goBack();
  expect(stack).toEqual([home]);
});

test("a page that loads can be left, and its mask goes with it", () => {
  const home = put("page", { clearStack: true });
  put("page");
  // The work never ends. Its asker is the page on top now, so the mask stops counting once that
  // page is closed.
  void withMask(() => new Promise(() => {}));
  expect(masked.value).toBe(1);
  goBack();
  expect([stack, masked.value]).toEqual([[home], 0]);
});

test("a change holds what was open at its start, by every way out, and not what it opens itself", async () => {
  const home = put("page", { clearStack: true });
  const form = put("page");
  let answer = () => {};
  const saved = guarded(async () => {
    await put("dialog").result;
    await new Promise<void>((resolve) => {
      answer = resolve;
    });
  })();
  // The dialog opened after the action began, so it isn't held: it closes, and the action goes on
  // to its second wait.
  goBack();
  expect([stack, isUserHeld()]).toEqual([[home, form], false]);

  goBack();
  // The form opened before the action began, so both ways out are refused. The await also gives
  // the action time to set `answer`.
  await form.leave();
  expect([stack, isUserHeld()]).toEqual([[home, form], true]);
  answer();
  await saved;
  expect(isUserHeld()).toBe(false);
  goBack();
  expect(stack).toEqual([home]);
});

test("onLeave may ask first, runs once at a time, and closes with a result", async () => {
  const home = put("page", { clearStack: true });
  const form = put("page");
  const questions: ReturnType<typeof put>[] = [];
  form.onLeave(async () => {
    const question = put("dialog");
    questions.push(question);
    if (await question.result) form.close("changed");
  });

  const refused = form.leave();
  // The first call is still waiting for its question, so this one returns without asking again.
  await form.leave();
  expect(questions).toHaveLength(1);
  // The question is on top, so it is what closes, with undefined; the handler then leaves the form
  // open.
  goBack();
  await refused;
  expect(stack).toEqual([home, form]);

  // The first attempt has ended, so the handler runs again and opens a second question.
  goBack();
  questions[1]?.close("yes");
  expect(await form.result).toBe("changed");
});

test("the first page takes the back key only when it has an onLeave", () => {
  const board = put("page", { clearStack: true });
  expect(backSteps()).toBe(0);
  // A handler makes even the first page leavable, so it now counts as one step back.
  board.onLeave(() => put("rise", { clearStack: true }));
  expect(backSteps()).toBe(1);
  goBack();
  expect(stack.map(({ opening }) => opening.look)).toEqual(["rise"]);
});
