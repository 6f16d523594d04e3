import { Path } from "./path";

// The pages that every stock document has. They take the document from its cart, so none of them can be opened without it.

/** The goods by category. Closes with true after 确认. */
export class PickerPath extends Path<object, true> {}

export interface SearchParams {
  barcode?: string;
  /** The barcode comes from a hardware scanner, and counts at once. */
  isScan?: boolean;
  /** Given by the picker: by barcode, its lines with a count of 0, whose price may have been typed. */
  drafts?: ReadonlyMap<string | null, object>;
}

/** Goods by their code. Closes with true once they are in the cart. */
export class SearchPath extends Path<SearchParams, true> {}

/** One line. The page changes no cart: whoever opened it takes the result. */
export class LinePath<L> extends Path<{ goods: L }, L | "removed"> {}
