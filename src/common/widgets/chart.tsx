import { defineComponent, onMounted, onUnmounted, ref, watch } from "vue";
import type { DrawnChart } from "./chart_js";

export interface ChartPoint {
  /** Below the point; several texts stand below each other. */
  label: string | string[];
  value: number;
  /** Above the bar or beside the slice: an amount, a share. */
  text?: string;
  /** Otherwise the accent, and for slices the chart colours in turn. */
  color?: string;
}

/** A line, bars or a ring. What draws it is loaded with the first chart on screen. */
export const Chart = defineComponent(
  (props: {
    kind: "line" | "bar" | "ring";
    points: readonly ChartPoint[];
    height: number;
    /** What it shows, for those who cannot see it. */
    title: string;
  }) => {
    const canvas = ref<HTMLCanvasElement>();
    let drawn: DrawnChart | undefined;
    let gone = false;
    // Plain copies: the drawing library must not touch what the screen observes.
    const points = () => props.points.map((point) => ({ ...point }));
    onMounted(async () => {
      const { drawChart } = await import("./chart_js");
      if (!gone) drawn = drawChart(canvas.value!, props.kind, points());
    });
    watch(points, (changed) => drawn?.show(changed));
    onUnmounted(() => {
      gone = true;
      drawn?.destroy();
    });
    return () => (
      <div style={{ position: "relative", height: `${props.height}px` }}>
        <canvas ref={canvas} role="img" aria-label={props.title} />
      </div>
    );
  },
);
