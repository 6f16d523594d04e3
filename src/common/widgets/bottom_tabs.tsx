import { defineComponent } from "vue";
import type { PictureName } from "#/resource/pictures";
import css from "./bottom_tabs.module.css";
import { Picture } from "./picture";

interface Props {
  tabs: readonly { label: string; picture: PictureName }[];
  /** The index of the current tab. */
  value: number;
  onChange: (index: number) => void;
}

/** The bottom tab bar, with an icon above each label. */
export const BottomTabs = defineComponent((props: Props) => () => (
  <nav class={css.bar} aria-label="主导航">
    {props.tabs.map(({ label, picture }, i) => (
      <button
        key={label}
        type="button"
        class={css.tab}
        aria-current={i === props.value ? "page" : undefined}
        onClick={() => props.onChange(i)}
      >
        <Picture name={picture} size={24} />
        {label}
      </button>
    ))}
  </nav>
));
