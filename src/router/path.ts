import type { Component } from "vue";
import type { Page } from "./page";

/** A page's address. What the page is given and what it closes with are part of its type. */
export class Path<Params extends object = object, Result = void> {
  declare readonly types: [Params, Result];
  constructor(readonly text: string) {}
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
