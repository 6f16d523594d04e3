/*
 * Answers with the stores held in the calling account's own record.
 */
import { type Answers, success } from "../answer";

export default {
  "open merchant/list": ({ account }) => success({ merchantList: account.stores }),
} satisfies Answers;
