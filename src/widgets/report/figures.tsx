import { defineComponent } from "vue";
import { type FigureCell, FigureGrid } from "#/common/widgets/figure_grid";
import { Picture } from "#/common/widgets/picture";
import css from "./figures.module.css";
import { calculateChainRelativeRatio, type Format, numberOf, percent, type Value } from "./formats";

/** One figure: its label, how to read it from a response, and its format. `hint` adds a question mark to the label. */
export type Figure<T> = readonly [
  label: string,
  valueIn: (answer: T) => Value,
  format: Format,
  more?: { onOpen?: () => unknown; hint?: boolean },
];

/** Shown in place of a figure whose request has failed or is still running. */
export const MISSING = "--";

const textOf = <T,>(answer: T | null, [, valueIn, format]: Figure<T>) => (answer ? format(valueIn(answer)) : MISSING);

/** The figures as the rows of a `DetailCard`. */
export const figureRows = <T,>(answer: T | null, figures: readonly Figure<T>[]) =>
  figures.map((figure) => ({ label: figure[0], value: textOf(answer, figure) }));

function change(ratio: number | null) {
  return (
    <p class={[css.change, ratio !== null && (ratio < 0 ? css.lower : css.higher)]}>
      <span>环比</span>
      {ratio !== null && <Picture name={ratio < 0 ? "ic_chain_lower" : "ic_chain_increase"} size={12} />}
      {ratio === null ? MISSING : percent(ratio, 1)}
    </p>
  );
}

interface Props<T> {
  /** The response to read the figures from; null if its request has failed or is still running. */
  of: T | null;
  /** The response for the day before. If given, each figure also shows its change. */
  before?: T | null | undefined;
  figures: readonly Figure<T>[];
  /** Labels of comparisons for which the backend has no value. They are shown below each figure with "--". */
  uncompared?: readonly string[];
  /** Defaults to 3. */
  columns?: number;
  /** Uses large type, for a page's main figure. */
  large?: boolean;
}

/** The figures of one response, with their comparisons. */
export const Figures = defineComponent(<T,>(props: Props<T>) => () => {
  const { of, before, columns = 3 } = props;
  const cell = (figure: Figure<T>): FigureCell => {
    const [label, valueIn, , more] = figure;
    const ratio = of && before ? calculateChainRelativeRatio(numberOf(valueIn(before)), numberOf(valueIn(of))) : null;
    const comparisons = [
      ...(before === undefined ? [] : [change(ratio)]),
      ...(props.uncompared ?? []).map((name) => (
        <p key={name} class={[css.change, css.higher, css.uncompared]}>
          <span>{name}</span>
          {MISSING}
        </p>
      )),
    ];
    return { label, value: textOf(of, figure), below: comparisons.length > 0 && comparisons, ...more };
  };
  return <FigureGrid figures={props.figures.map(cell)} columns={columns} size={props.large ? "large" : "small"} />;
});
