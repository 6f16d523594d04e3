import type { RowPage } from "#/common/paged_list";

// What a `PagedList` needs of an accepted reply, for each way in which the backends count their pages.

interface Counts {
  totalPage?: number | null;
  totalCount?: number | null;
}

/** Without a page count, the list ends at its first empty page. */
function pageOf<T>(page: number, rows: T[], { totalPage, totalCount }: Counts): RowPage<T> {
  return { rows, more: totalPage == null ? rows.length > 0 : page < totalPage, total: totalCount ?? undefined };
}

/** The catering backend: `data: {list, total_page, total_count}`. */
export const cateringPage = <T>(page: number, data: (Counts & { list: T[] | null }) | null) =>
  pageOf(page, data?.list ?? [], data ?? {});

/** The retail and platform backends: `result: {items, pageCount, totalCount}`. */
export const retailPage = <T>(
  page: number,
  result: { items: T[] | null; pageCount: number | null; totalCount?: number | null } | null,
) => pageOf(page, result?.items ?? [], { totalPage: result?.pageCount, totalCount: result?.totalCount });

/** The open API and the mall, where each list has its own key beside `totalPage` and `totalCount`. */
export const openApiPage = <T>(page: number, rows: T[] | null | undefined, counts: Counts | null) =>
  pageOf(page, rows ?? [], counts ?? {});
