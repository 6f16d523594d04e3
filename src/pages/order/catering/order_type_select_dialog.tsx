import { Picture } from "#/common/widgets/picture";
import { open } from "#/overlay/stack";
import css from "./order_type_select_dialog.module.css";

const KINDS = [
  { title: "收银订单", picture: "ic_order_cashier" },
  { title: "外卖订单", picture: "ic_order_takeout" },
] as const;

/** Offers the two kinds of orders under the bar: the chosen `order_type`, or undefined. */
export function showOrderTypes(): Promise<number | undefined> {
  const panel = open<number>({
    look: "popup",
    name: "订单类型",
    draw: () => (
      <div class={css.below} onClick={() => panel.close()}>
        <ul class={css.kinds}>
          {KINDS.map(({ title, picture }, i) => (
            <li key={title}>
              <button type="button" onClick={() => panel.close(i)}>
                <Picture name={picture} size={20} />
                {title}
              </button>
            </li>
          ))}
        </ul>
      </div>
    ),
  });
  return panel.result;
}
export const titleOfKind = (kind: number) => KINDS[kind]?.title;
