import { toast } from "#/overlay/toast";
import { guarded } from "#/utils/guarded";

/**
 * Binds a field to a property of a reactive object, or to the "value" of a ref. Call it in the render function:
 * `<LinearLayout label="名称" {...bind(form, "name")} />`. A property of the wrong type for the field is a type error.
 */
export const bind = <T, K extends keyof T>(owner: T, key: K) => ({
  value: owner[key],
  onChange: (value: T[K]) => {
    owner[key] = value;
  },
});

/** A form's checks, in order. Each is its error message, or false if it passes: `[!name && "请输入名称"]`. */
export type Checks = readonly (string | false)[];

/** Whether all checks pass. The first that fails is shown, in the middle of the screen, where no keyboard covers it. */
export function passes(checks: Checks): boolean {
  const message = checks.find((check) => check !== false);
  if (message !== undefined) toast(message, { centered: true });
  return message === undefined;
}

/**
 * Makes a form's save function. It shows the first check that fails, or else runs `send` and returns its result. Calls made while
 * `send` is running are ignored. The result is undefined whenever nothing was sent.
 */
export function submitter<R>(checks: () => Checks, send: () => Promise<R>): () => Promise<R | undefined> {
  const once = guarded(async (done: (result: R) => void) => passes(checks()) && done(await send()));
  return async () => {
    let result: R | undefined;
    await once((sent) => {
      result = sent;
    });
    return result;
  };
}
