import { type Account, storesOf } from "../../data/accounts";
import { orderDish, TABLE, takeCash } from "../../data/second_till";
import type { PanelFeature, Visitor } from "../feature";

/** Does it in each of the account's stores, since a head office may be looking at any of them. */
const inEachStore =
  (deed: (store: string, account: Account) => string | null, otherwise: string) =>
  ({ account }: Visitor) =>
    (storesOf(account) ?? []).flatMap((store) => deed(store, account) ?? []).join("；") || otherwise;

export default {
  events: {
    [`另一台收银机在${TABLE}点菜`]: inEachStore(orderDish, `没有${TABLE}这张桌台`),
    [`另一台收银机为${TABLE}结账`]: inEachStore(takeCash, `${TABLE}没有未结账的订单`),
  },
} satisfies PanelFeature;
