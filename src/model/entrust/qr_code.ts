import type { Id } from "#/model/record";

/** What a code plate is for. Both doors have the same type. */
export const BindType = { door: 1, cashier: 2, leave: 3 } as const;
export type BindType = (typeof BindType)[keyof typeof BindType];

/** A plate that is bound to a store. */
export interface EntrustQRCode {
  orId: Id;
  /** The address of its picture. */
  awsUrl: string;
  bindType: BindType;
}
