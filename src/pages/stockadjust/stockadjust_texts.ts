import { adjustOrderStatusArray, adjustOrderTagArray, adjustOrderTypeArray } from "#/resource/array_res";

const textIn = (choices: typeof adjustOrderTypeArray) => (code: number | null) =>
  choices.find(({ obj }) => obj === code)?.title ?? "";

export const stateText = textIn(adjustOrderStatusArray);
export const typeText = textIn(adjustOrderTypeArray);
export const directionText = textIn(adjustOrderTagArray);
