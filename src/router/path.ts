import type { Component } from "vue";
import type { MerchantList } from "#/model/merchant_list_resp";
import type { Page } from "./page";

/** A page's address. What the page is given and what it closes with are part of its type. */
export class Path<Params extends object = object, Result = void> {
  declare readonly types: [Params, Result];
  constructor(readonly text: string) {}
}

/** The parameters of a page that works on one store. Without `data`, that is the signed-in merchant. */
export interface StoreParams {
  data?: MerchantList | null;
}
/** What a list of documents is given: a store and the first day that it shows, "yyyy-MM-dd"; today without it. */
export interface ListParams extends StoreParams {
  since?: string;
}
/** What a report is given: a store and the first and last day, "yyyy-MM-dd"; today without them. */
export interface ReportParams extends StoreParams {
  beginDate?: string;
  endDate?: string;
}
/** What a web page is given: its address and the title above it. */
export interface WebParams {
  url: string;
  title: string;
}

/** One row of the route table: a path and the page behind it, loaded when it is first opened. */
export interface Route {
  path: string;
  load: () => Promise<Component>;
}

export const route = <Params extends object, Result>(
  path: Path<Params, Result>,
  load: () => Promise<Page<Params, Result>>,
): Route => ({ path: path.text, load });
