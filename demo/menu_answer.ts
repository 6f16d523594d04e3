import { type Question, refused } from "./answer";
import { storeOf } from "./data/accounts";
import { type Menu, menuOf } from "./data/menu";

/** Answers from the menu of the store that a request names. */
export const ofStore =
  (answer: (menu: Menu, params: Question["params"], store: string) => unknown) =>
  ({ account, params }: Question) => {
    const store = storeOf(account, params.merchant_code);
    return store ? answer(menuOf(store), params, store) : refused("门店不存在");
  };
