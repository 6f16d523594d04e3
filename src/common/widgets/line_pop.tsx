import { open } from "#/overlay/stack";
import css from "./line_pop.module.css";

/** Opens a popup menu below an element in the right half of the title bar. Resolves to the chosen index, or undefined. */
export function showLinePop(items: readonly string[], tapped: Element): Promise<number | undefined> {
  const bar = (tapped.closest("header") ?? tapped).getBoundingClientRect();
  const { left, width } = tapped.getBoundingClientRect();
  const menu = open<number>({
    look: "popup",
    name: tapped.getAttribute("aria-label") ?? tapped.textContent ?? "菜单",
    draw: () => (
      <div class={css.menu} style={{ "--point": `${bar.right - left - width / 2}px` }}>
        <ul>
          {items.map((item, i) => (
            <li key={i}>
              <button type="button" onClick={() => menu.close(i)}>
                {item}
              </button>
            </li>
          ))}
        </ul>
      </div>
    ),
  });
  return menu.result;
}
