import { toast } from "#/overlay/toast";

/**
 * Whether the backend has kept what the user emptied, and the user has been told. A form post leaves empty fields out, and a backend may
 * then change nothing and report success. `before` and `sent` are the record as it was, and as it was saved; `read` gives it as it is by
 * now, and is called only if something was emptied.
 */
export async function keepsEmptied<T extends object>(before: T, sent: T, read: () => Promise<T | null>) {
  const isEmpty = (value: unknown) => value === null || value === "";
  const emptied = (Object.keys(sent) as (keyof T)[]).filter(
    // A 0 may have been stored for an empty field before.
    (name) => isEmpty(sent[name]) && !isEmpty(before[name]) && Number(before[name]) !== 0,
  );
  const stored = emptied.length > 0 ? await read() : null;
  const isKept = stored !== null && emptied.some((name) => stored[name] === before[name]);
  if (isKept) toast("清空的内容未能保存，请改填其他内容", { centered: true });
  return isKept;
}
