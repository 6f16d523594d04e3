import { defineComponent, type VNodeChild } from "vue";
import { AutoText } from "./auto_text";
import css from "./figure_grid.module.css";
import { Picture } from "./picture";

export interface FigureCell {
  label: string;
  value: string | number;
  /** In small letters after the value. */
  unit?: string;
  below?: VNodeChild;
  /** Makes the whole cell a button. */
  onOpen?: () => unknown;
  /** Marks the label with a question mark. */
  hint?: boolean;
}

interface Props {
  figures: readonly FigureCell[];
  /** Defaults to 2. */
  columns?: number;
  /** Defaults to "medium". Use "small" for the many figures of a report, and "large" for a page's main figures. */
  size?: "small" | "medium" | "large";
}

const cell = ({ label, value, unit, below, onOpen, hint }: FigureCell) => (
  <div key={label} class={css.cell}>
    <dt>
      {onOpen ? (
        <button type="button" class={css.opens} onClick={onOpen}>
          {label}
          <Picture name="ic_arrow_right" size={12} />
        </button>
      ) : (
        label
      )}
      {hint && <Picture name="ic_tips" size={12} />}
    </dt>
    <dd class={[css.value, unit && css.withUnit]}>
      <AutoText text={String(value)} minSize={9} />
      {unit && <span class={css.unit}>{unit}</span>}
    </dd>
    {below && <dd class={css.below}>{below}</dd>}
  </div>
);

/** Figures side by side, each below its label. On a coloured background, set `--label` to the colour of the labels. */
export const FigureGrid = defineComponent((props: Props) => () => (
  <dl
    class={[css.figures, props.size === "small" && css.small, props.size === "large" && css.large]}
    style={{ gridTemplateColumns: `repeat(${props.columns ?? 2}, minmax(0, 1fr))` }}
  >
    {props.figures.map(cell)}
  </dl>
));
