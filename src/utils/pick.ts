/** These members of a record. */
export const pick = <R extends object, K extends keyof R>(record: R, ...keys: K[]) =>
  Object.fromEntries(keys.map((key) => [key, record[key]])) as Pick<R, K>;
