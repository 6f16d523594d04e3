import { Picture } from "../../common/widgets/picture";
import { open } from "../../overlay/stack";
import { SOURCES, type Source } from "./sources";
import css from "./wf_pop_menus.module.css";

/** Offers the sources in a menu under the bar's right end: the chosen one, or undefined. */
export function showLinePop(): Promise<Source | undefined> {
  const menu = open<Source>({
    look: "popup",
    draw: () => (
      <ul class={css.menu}>
        {SOURCES.map((source) => (
          <li key={source.channel}>
            <button type="button" onClick={() => menu.close(source)}>
              {source.text}
            </button>
          </li>
        ))}
      </ul>
    ),
  });
  return menu.result;
}

const KINDS = [
  { title: "收银订单", picture: "ic_order_cashier" },
  { title: "外卖订单", picture: "ic_order_takeout" },
] as const;

/** Offers the two kinds of orders under the bar: the chosen one's place, or undefined. */
export function showOrderTypes(): Promise<number | undefined> {
  const panel = open<number>({
    look: "popup",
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
