import { type Component, defineComponent, type InjectionKey, inject, provide, type VNodeChild } from "vue";
import type { Entry } from "#/overlay/stack";

/** A page's component. What it is given and what it closes with are part of its type. */
export type Page<Params extends object, Result> = Component & { readonly types?: [Params, Result] };

const SELF: InjectionKey<Entry> = Symbol("page");

/** The page that a component stands in. */
export const usePage = () => inject(SELF)!;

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
      provide(SELF, props.self as Entry);
      return setup(props.params, props.self);
    },
  });
}
