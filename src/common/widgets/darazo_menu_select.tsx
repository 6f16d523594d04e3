import { defineComponent, ref } from "vue";
import css from "./darazo_menu_select.module.css";

/** One pill. Its touch area is taller than the pill itself. */
export const DarazoMenuSelectItemWidget = defineComponent(
  (props: { title: string; selected: boolean; onClick: (event: MouseEvent) => void }) => () => (
    <button type="button" class={css.item} aria-pressed={props.selected} onClick={props.onClick}>
      <span class={css.pill}>{props.title}</span>
    </button>
  ),
);

/** A horizontally scrolling row of pills. The selected one is `current` if given, else the last one tapped, initially the first. */
export const DarazoMenuSelectWidget = defineComponent(
  (props: { titles: readonly string[]; current?: number; onTap: (index: number) => unknown }) => {
    const selected = ref(0);
    const tap = (index: number, { currentTarget }: MouseEvent) => {
      selected.value = index;
      (currentTarget as HTMLElement).scrollIntoView({ block: "nearest", inline: "nearest", behavior: "smooth" });
      props.onTap(index);
    };
    return () => (
      <div class={css.bar}>
        {props.titles.map((title, i) => (
          <DarazoMenuSelectItemWidget
            key={i}
            title={title}
            selected={i === (props.current ?? selected.value)}
            onClick={(event) => tap(i, event)}
          />
        ))}
      </div>
    );
  },
);
