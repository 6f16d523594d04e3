/**
 * Treats an absent string, array or other sized value as one of length 0.
 */
type Collection = { readonly length: number } | null | undefined;

export const length = (list: Collection) => list?.length ?? 0;
export const isEmpty = (list: Collection) => length(list) === 0;
export const isNotEmpty = <L extends { readonly length: number }>(list: L | null | undefined): list is L =>
  !isEmpty(list);
