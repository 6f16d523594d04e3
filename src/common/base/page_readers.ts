import type { RowPage } from "#/common/paged_list";

// These turn the rows of an accepted reply into a page of a `PagedList`, with one function for each way in which a list can end. To
// filter or map the rows, replace them afterwards: `{ ...untilEmpty(all), rows: wanted }`.

type Rows<T> = T[] | null | undefined;

interface Counts {
  totalPage?: number | null;
  totalCount?: number | null;
}

/** The list comes in one reply. */
export const wholeList = <T>(rows: Rows<T>): RowPage<T> => ({ rows: rows ?? [], more: false });

/** The list ends at its first empty page, or when the backend repeats a page instead. */
export function untilEmpty<T>(rows: Rows<T>, totalCount?: number | null): RowPage<T> {
  if (!rows?.length) return wholeList(rows);
  return { rows, more: true, total: totalCount ?? undefined, fingerprint: JSON.stringify(rows) };
}

/** The list ends after `totalPage` pages. Without that count, this works like `untilEmpty`. */
export function untilPageCount<T>(page: number, rows: Rows<T>, counts: Counts | null | undefined): RowPage<T> {
  const { totalPage, totalCount } = counts ?? {};
  if (totalPage == null || !rows?.length) return untilEmpty(rows, totalCount);
  return { rows, more: page < totalPage, total: totalCount ?? undefined };
}

/** Like `untilEmpty`, but the list also ends once it has `totalCount` rows. */
export const untilTotalCount = <T>(rows: Rows<T>, totalCount: number | null | undefined): RowPage<T> => ({
  ...untilEmpty(rows, totalCount),
  endsAtTotal: true,
});

/** Like `untilEmpty`, but the list also ends with the first page that is not full. */
export const untilShort = <T>(rows: Rows<T>, pageSize: number): RowPage<T> =>
  rows && rows.length >= pageSize ? untilEmpty(rows) : wholeList(rows);

/** Looks for a row, page by page. Resolves to undefined if the list lacks it, and to null if the list could not be read. */
export async function findRow<T>(load: (page: number) => Promise<RowPage<T> | null>, isWanted: (row: T) => boolean) {
  for (let page = 1, before: string | undefined; ; page++) {
    const found = await load(page);
    if (!found) return null;
    const row = found.rows.find(isWanted);
    if (row || !found.more || (before && found.fingerprint === before)) return row;
    before = found.fingerprint;
  }
}
