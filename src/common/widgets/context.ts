import type { SetupContext, SlotsType, VNodeChild } from "vue";

/** A component's setup context, with the names of its slots. */
export type Context<Places extends string = "default"> = SetupContext<
  {},
  SlotsType<{ [P in Places]?: () => VNodeChild }>
>;
