import { defineComponent, ref, type VNodeChild, watch } from "vue";
import * as colors from "#/resource/color_barchart_res";
import { moneyText } from "#/utils/money";
import css from "./chart.module.css";
import { pathThrough, share, spread } from "./chart_geometry";
import { followSideways } from "./sideways";

// The charts are plain elements and SVG: the browser lays their labels out, and a weak terminal has no library to load.

export interface ChartPoint {
  /** Shown below a point or bar, or beside a slice. An array is drawn as several lines. */
  label: string | string[];
  /** In yuan, for line and bar charts. */
  value: number;
  /** The text above a bar, or the tooltip of a point on a line. */
  text?: string;
  /** Defaults to the accent colour, or for slices to the next palette colour. */
  color?: string;
}

const PALETTE = [
  colors.color_fd9426,
  colors.color_fecb2f,
  colors.color_3dc55e,
  colors.color_20c6bd,
  colors.color_39b0c5,
  colors.color_3baee4,
  colors.color_fc3d39,
  colors.color_D8212E,
];
/** The palette colour for an index, wrapping around at the end. */
export const chartColor = (index: number) => PALETTE[index % PALETTE.length]!;

type Points = readonly ChartPoint[];

const topOf = (points: Points) => Math.max(0, ...points.map(({ value }) => value));
const percent = (part: number) => `${part * 100}%`;
const linesOf = ({ label }: ChartPoint) => [label].flat().map((text, i) => <span key={i}>{text}</span>);

/** The axis labels: the maximum, two thirds and a third of it, and zero. */
const amountsUpTo = (top: number) =>
  (top > 0 ? [3, 2, 1, 0] : [0]).map((thirds) => <span key={thirds}>￥{((top * thirds) / 3).toFixed(0)}</span>);

const withScale = (top: number, plot: VNodeChild) => (
  <>
    <div class={css.scale}>{amountsUpTo(top)}</div>
    {plot}
  </>
);

/** The indexes of the points that always have a dot. */
const MARKED = [1, 3, 5];
const MOST_LABELS = 6;

const Line = defineComponent((props: { points: Points; curved: boolean }) => {
  const touched = ref<number | null>(null);
  const release = () => {
    touched.value = null;
  };
  const touch = ({ currentTarget, clientX }: PointerEvent) => {
    const { left, width } = (currentTarget as HTMLElement).getBoundingClientRect();
    const { length } = props.points;
    touched.value = Math.max(0, Math.min(length - 1, Math.floor(((clientX - left) / width) * length)));
  };
  watch(() => props.points, release);
  const root = ref<HTMLElement>();
  followSideways(root);

  return () => {
    const { points } = props;
    const top = topOf(points);
    const xOf = (i: number) => (i + 0.5) / points.length;
    const spots = points.map(({ value }, i) => [xOf(i) * 100, 100 - share(value, top) * 100] as const);
    const every = Math.ceil(points.length / MOST_LABELS);
    const at = touched.value;
    const shown = at === null ? undefined : points[at];
    return withScale(
      top,
      <div
        ref={root}
        class={css.line}
        onPointerdown={touch}
        onPointermove={touch}
        onPointercancel={release}
        // A finger hides the point it touches, so the tooltip stays after the finger is lifted.
        onPointerleave={({ pointerType }) => pointerType === "mouse" && release()}
      >
        <svg viewBox="0 0 100 100" preserveAspectRatio="none" aria-hidden="true">
          <path d={pathThrough(spots, props.curved)} />
        </svg>
        {points.map((point, i) => (
          <div key={i} class={css.spot} style={{ left: percent(xOf(i)) }}>
            {(i === at || MARKED.includes(i) || points.length === 1) && (
              <i style={{ height: percent(share(point.value, top)) }} />
            )}
            {i % every === 0 && <div class={css.below}>{linesOf(point)}</div>}
          </div>
        ))}
        {shown && at !== null && (
          <div
            role="tooltip"
            class={css.tooltip}
            style={{ left: percent(xOf(at)), transform: `translateX(-${percent(xOf(at))})` }}
          >
            {shown.text ?? moneyText(shown.value)}
          </div>
        )}
      </div>,
    );
  };
});

/** The width available for vertical bars on the narrowest screen, in px. */
const BARS_WIDTH = 212;

/** About how wide a text is in px: a Chinese character takes nearly twice the room of a digit. */
const textWidth = (text: string) => 6 * text.length + 5 * text.replace(/[ -~]/g, "").length;

/** About how wide a bar's texts are in px. A range of times may break at its hyphen. */
function widthOf({ label, text = "" }: ChartPoint) {
  const pieces = [label, text].flat().flatMap((line) => line.split("-"));
  return 6 + Math.max(...pieces.map(textWidth));
}

/** In px: the width available for horizontal bars and labels on the narrowest screen, and the maximum width of a label. */
const LYING = { width: 216, label: 88 };

function lyingBars(points: Points, top: number) {
  const labels = Math.min(LYING.label, Math.max(...points.flatMap(({ label }) => label).map(textWidth)));
  // Where four amounts would touch, the scale shows its two ends only.
  const isCrowded = 3 * textWidth(`￥${top.toFixed(0)}`) > LYING.width - labels;
  return (
    <div class={css.lying}>
      {points.map((point) => (
        <>
          <div class={css.below}>{linesOf(point)}</div>
          <div class={css.lane}>
            <i style={{ width: percent(share(point.value, top)), background: point.color }} />
            <span>{point.text}</span>
          </div>
        </>
      ))}
      <div class={[css.across, isCrowded && css.ends]}>{amountsUpTo(top).reverse()}</div>
    </div>
  );
}

/** Bars are drawn horizontally when their labels would not fit side by side. */
function bars(points: Points) {
  const top = topOf(points);
  if (points.reduce((width, point) => width + widthOf(point), 0) > BARS_WIDTH) return lyingBars(points, top);
  return withScale(
    top,
    <div class={css.bars}>
      {points.map((point, i) => (
        <div key={i} class={css.column}>
          <div class={css.track}>
            <span>{point.text}</span>
            <i style={{ height: percent(share(point.value, top)), background: point.color }} />
          </div>
          <div class={css.below}>{linesOf(point)}</div>
        </div>
      ))}
    </div>,
  );
}

/** In px: the ring's outer radius and thickness, the distance from its centre to the labels, and the labels' line height. */
const LARGE_RING = { radius: 76, width: 22, labels: 92, line: 14 };
/** Leaves room on the narrowest screen for labels longer than "100%". */
const SMALL_RING = { radius: 54, width: 20, labels: 68, line: 14 };

/** The width available for a label beside the small ring on the narrowest screen, in px. */
const RING_LABEL_WIDTH = 70;

/** Whether every label fits beside a ring without being truncated. */
export const fitBesideRing = (points: Points) =>
  points.flatMap(({ label }) => label).every((line) => textWidth(line) <= RING_LABEL_WIDTH);

/** The labels are drawn in two columns beside the ring, each joined to its slice by a thin line. */
function ring(points: Points) {
  const shape = points.every((point) => widthOf(point) <= 30) ? LARGE_RING : SMALL_RING;
  const whole = points.reduce((total, { value }) => total + Math.max(0, value), 0);
  let end = 0;
  const slices = points.map((point, i) => {
    const size = share(point.value, whole);
    end += size;
    const angle = (end - size / 2) * 2 * Math.PI;
    const color = point.color ?? chartColor(i);
    return {
      point,
      color,
      start: end - size,
      size,
      x: Math.sin(angle),
      y: -Math.cos(angle),
      isRight: angle <= Math.PI,
    };
  });
  const gap = shape.line * Math.max(1, ...points.map(({ label }) => [label].flat().length)) + 2;
  const sides = [true, false].map((right) => slices.filter((one) => one.isRight === right).sort((a, b) => a.y - b.y));
  const reach = Math.max(shape.labels, ...sides.map(({ length }) => ((length - 1) * gap) / 2));
  const labels = sides.flatMap((side) => {
    const wanted = side.map(({ y }) => y * shape.labels);
    return spread(wanted, gap, reach).map((top, i) => ({ ...side[i]!, top }));
  });
  const middle = shape.radius - shape.width / 2;
  const round = 2 * Math.PI * middle;
  return (
    <div class={css.ring} style={{ height: `${2 * reach + gap}px`, "--labels": `${shape.labels + 3}px` }}>
      <svg aria-hidden="true">
        {slices.map(({ color, start, size }, i) => (
          <circle
            key={i}
            r={middle}
            transform="rotate(-90)"
            stroke={color}
            stroke-width={shape.width}
            style={{ strokeDasharray: `${size * round} ${round}`, strokeDashoffset: -start * round }}
          />
        ))}
        {labels.map(({ color, x, y, top, isRight }, i) => {
          const [edge, bend] = [shape.radius, shape.radius + 8].map((radius) => `${x * radius},${y * radius}`);
          return (
            <polyline key={i} stroke={color} points={`${edge} ${bend} ${(isRight ? 1 : -1) * shape.labels},${top}`} />
          );
        })}
      </svg>
      {labels.map(({ point, top, isRight }, i) => (
        <div key={i} class={[css.beside, isRight ? css.right : css.left]} style={{ marginTop: `${top}px` }}>
          {linesOf(point)}
        </div>
      ))}
    </div>
  );
}

interface Props {
  kind: "line" | "curve" | "bar" | "ring";
  points: Points;
  /** The chart's accessible name. */
  title: string;
}

/** A straight or curved line, bars, or a ring. */
export const Chart = defineComponent((props: Props) => () => {
  const { kind, points } = props;
  return (
    <figure class={css.chart} aria-label={props.title}>
      {kind === "ring" ? (
        ring(points)
      ) : kind === "bar" ? (
        bars(points)
      ) : (
        <Line points={points} curved={kind === "curve"} />
      )}
    </figure>
  );
});
