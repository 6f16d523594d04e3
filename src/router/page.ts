import { type Component, defineComponent, h, inject, type VNodeChild } from "vue";
import { ENTRY, type Entry, type Opening, open } from "#/overlay/stack";

/** A page's component. What it is given and what it closes with are part of its type. */
export type Page<Params extends object, Result> = Component & { readonly types?: [Params, Result] };

/** The page, sheet or dialog that contains the calling component. */
export const usePage = () => inject(ENTRY)!;

/**
 * A screen. `setup` runs once for each opening, with what the page was given and the page itself, which it closes with
 * `self.close(result)`; what it returns draws the screen.
 */
export function page<Params extends object = object, Result = void>(
  name: string,
  setup: (params: Params, self: Entry<Result>) => () => VNodeChild,
): Page<Params, Result> {
  return defineComponent({
    name,
    props: ["params", "self"],
    setup(props: { params: Params; self: Entry<Result> }) {
      return setup(props.params, props.self);
    },
  });
}

/** Runs once for each opening, like a page's setup: it is given the entry that it closes, and returns the render function. */
export type Setup<Result> = (self: Entry<Result>) => () => VNodeChild;

/** Opens a sheet or dialog that is written like a page. Screens use `showSheet` and `showDialog`. */
export function openWithSetup<Result>(
  opening: Omit<Opening, "draw"> & { look: "sheet" | "dialog" },
  setup: Setup<Result>,
): Entry<Result> {
  const view = page<object, Result>(opening.look, (_, self) => setup(self));
  const entry: Entry<Result> = open<Result>({ ...opening, draw: () => h(view, { self: entry }) });
  return entry;
}
