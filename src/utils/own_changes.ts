import { toRaw } from "vue";
import { Digits, writeJson } from "./json";

// A form sends its whole record, which other tills change too, and of which customers buy. So a form keeps a copy of what it was
// opened with, reads the record again before it saves, and sends the latest one with the user's own changes.

type Row = Record<PropertyKey, unknown>;

const isRecord = (value: unknown): value is Row =>
  typeof value === "object" && value !== null && !Array.isArray(value) && !(value instanceof Digits);
const areRows = (value: unknown): value is Row[] => Array.isArray(value) && value.every(isRecord);

/** A form fills in the parts that a record lacks, which is no change. */
function isBlank(value: unknown): boolean {
  if (Array.isArray(value)) return value.length === 0;
  return isRecord(value) ? Object.values(value).every(isBlank) : value === null || value === undefined || value === "";
}
const isSame = (a: unknown, b: unknown) => (isBlank(a) && isBlank(b)) || writeJson(a) === writeJson(b);

const assign = (to: Row, values: Row): Row =>
  Object.assign(Object.create(Object.getPrototypeOf(toRaw(to))), toRaw(to), values);

/** Copies a record with all that is in it. */
export function deepCopy<T>(value: T): T {
  const raw: unknown = toRaw(value);
  if (Array.isArray(raw)) return raw.map(deepCopy) as T;
  if (!isRecord(raw)) return raw as T;
  return assign(raw, Object.fromEntries(Object.entries(raw).map(([name, one]) => [name, deepCopy(one)]))) as T;
}

/**
 * The `latest` record with the changes that lead from `opened` to `mine`, member by member. In a list of records this goes for each
 * row. `keys` are the members by which rows are recognised, such as an id and then a name: the first that both rows have decides. Rows
 * that were added or deleted elsewhere stay so.
 */
export function withOwnChanges<T>(opened: T, mine: T, latest: T, keys: readonly string[] = []): T {
  const merge = (was: unknown, here: unknown, now: unknown): unknown => {
    if (isSame(here, was)) return now;
    if (isSame(now, was)) return here;
    if (areRows(was) && areRows(here) && areRows(now)) return mergeRows(was, here, now);
    if (!isRecord(was) || !isRecord(here) || !isRecord(now)) return here;
    return assign(
      now,
      Object.fromEntries(Object.keys(here).map((name) => [name, merge(was[name], here[name], now[name])])),
    );
  };

  /** null: the rows have no key in common. */
  const haveSameKey = (a: Row, b: Row) => {
    const key = keys.find((name) => !isBlank(a[name]) && !isBlank(b[name]));
    return key === undefined ? null : String(a[key]) === String(b[key]);
  };
  /** The counterpart of each row: that with the same key, else that in the same place if `fits` allows it. */
  const pairUp = (rows: Row[], others: Row[], fits: (row: Row, other: Row) => boolean) => {
    const pairs = new Map<Row, Row>();
    const left = new Set(others);
    const pair = (row: Row, other: Row | undefined) => other && left.delete(other) && pairs.set(row, other);
    for (const row of rows)
      pair(
        row,
        others.find((other) => left.has(other) && haveSameKey(row, other)),
      );
    for (const [i, row] of rows.entries()) {
      const other = others[i];
      if (!pairs.has(row) && other && fits(row, other)) pair(row, other);
    }
    return pairs;
  };

  const mergeRows = (was: Row[], here: Row[], now: Row[]) => {
    const before = pairUp(here, was, () => true); // a row in its old place that has another name was renamed here
    const isLone = was.length === 1 && now.length === 1;
    const after = pairUp(was, now, (row, other) => isLone || haveSameKey(row, other) === null);
    const added = now.filter((row) => ![...after.values()].includes(row));
    // A new row that the latest record has already was stored by a save whose response was lost.
    const stored = pairUp(
      here.filter((row) => !before.has(row)),
      added,
      () => false,
    );
    const rows = here.flatMap((row) => {
      const old = before.get(row);
      if (!old) return [withStored(row, stored.get(row))];
      const latestRow = after.get(old);
      return latestRow ? [merge(old, row, latestRow)] : [];
    });
    return [...rows, ...added.filter((row) => ![...stored.values()].includes(row))];
  };

  return merge(opened, deepCopy(mine), latest) as T;
}

/** The row, with what only the backend knows, such as its id. */
function withStored(row: Row, stored: Row | undefined): Row {
  if (!stored) return row;
  return assign(stored, Object.fromEntries(Object.entries(row).filter(([, value]) => !isBlank(value))));
}
