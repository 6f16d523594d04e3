import type { SetupContext, SlotsType, VNodeChild } from "vue";

/** What a component is given beside its props: the places, by name, that its owner may fill. */
export type Context<Places extends string = "default"> = SetupContext<
  {},
  SlotsType<{ [P in Places]?: () => VNodeChild }>
>;
