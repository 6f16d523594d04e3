import type { Account } from "./data/accounts";

/** The backends that this one program stands in for, each under its own prefix. */
export const BACKENDS = ["open", "retail", "mall", "platform", "catering", "institutions", "gateway"] as const;
export type Backend = (typeof BACKENDS)[number];

export interface Question {
  /** The parameters of a form, or the object of a JSON body. */
  // biome-ignore lint/suspicious/noExplicitAny: each answer knows what its request carries
  params: Record<string, any>;
  /** Who signed the request. */
  account: Account;
  /** Where the demo was reached, for links that a phone is to open. */
  origin?: string;
}
type Answer = (question: Question) => unknown;

/**
 * Which of the signed-in account's keys signs a request. "none": it comes before any sign-in. "optional": the app leaves the sign out,
 * but one that is there must be right.
 */
export type SignedWith = "key" | "clientKey" | "eitherKey" | "none" | "optional";

/** A feature's answers by backend and path, such as "open merchant/list". */
export type Answers = Record<string, Answer | { signedWith: SignedWith; answer: Answer }>;

/** The replies that mean yes and no, as each backend words them. */
export const success = (more: object = {}) => ({ code: "SUCCESS", msg: "成功", ...more });
export const failed = (msg: string) => ({ code: "FAILED", msg });
export const ok = (data?: unknown) => ({ code: 200, msg: "成功", data });
export const refused = (msg: string, code = 400) => ({ code, msg, data: "" });

/** In the place of a reply: the request is carried out, and the connection closes without a response. */
export const HANG_UP = Symbol("hang up");

/** One page of a list, in the frame that the catering backend puts around it. */
export function pageOf<T>(all: T[], { page = 1, limit = 200 }: Question["params"]) {
  const rows = all.slice((page - 1) * limit, page * limit);
  return { rows, frame: { page, limit, total_count: all.length, total_page: Math.ceil(all.length / limit) } };
}
