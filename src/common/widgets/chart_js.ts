import {
  ArcElement,
  BarController,
  BarElement,
  CategoryScale,
  type ChartConfiguration,
  Chart as ChartJs,
  DoughnutController,
  LinearScale,
  LineController,
  LineElement,
  type Plugin,
  PointElement,
} from "chart.js";
import * as colors from "#/resource/color_barchart_res";
import type { ChartPoint } from "./chart";

ChartJs.register(
  ArcElement,
  BarController,
  BarElement,
  CategoryScale,
  DoughnutController,
  LinearScale,
  LineController,
  LineElement,
  PointElement,
);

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
const TYPES = { line: "line", bar: "bar", ring: "doughnut" } as const;

export interface DrawnChart {
  show(points: ChartPoint[]): void;
  destroy(): void;
}

/** Draws a chart on a canvas, which fills the element around it. */
export function drawChart(canvas: HTMLCanvasElement, kind: keyof typeof TYPES, points: ChartPoint[]): DrawnChart {
  const style = getComputedStyle(canvas);
  const accent = style.getPropertyValue("--accent").trim();
  const secondary = style.getPropertyValue("--text-secondary").trim();
  const divider = style.getPropertyValue("--divider").trim();
  let shown = points;

  const data = () => {
    const colorOf = (point: ChartPoint, i: number) =>
      point.color ?? (kind === "ring" ? PALETTE[i % PALETTE.length]! : accent);
    return {
      labels: shown.map(({ label }) => label),
      datasets: [{ data: shown.map(({ value }) => value), backgroundColor: shown.map(colorOf) }],
    };
  };

  /** The points' own texts: above bars, beside slices. */
  const texts: Plugin = {
    id: "texts",
    afterDatasetsDraw({ ctx, chartArea }) {
      ctx.save();
      ctx.fillStyle = secondary;
      ctx.font = `11px ${style.fontFamily}`;
      ctx.textAlign = "center";
      for (const [i, element] of chart.getDatasetMeta(0).data.entries()) {
        const { text, value } = shown[i] ?? {};
        if (!text || !value) continue;
        if (element instanceof ArcElement) {
          const { startAngle, endAngle, outerRadius } = element.getProps(["startAngle", "endAngle", "outerRadius"]);
          const [right, down] = [Math.cos((startAngle + endAngle) / 2), Math.sin((startAngle + endAngle) / 2)];
          ctx.textAlign = right > 0.3 ? "left" : right < -0.3 ? "right" : "center";
          ctx.fillText(text, element.x + right * (outerRadius + 6), element.y + down * (outerRadius + 12) + 4);
        } else {
          ctx.fillText(text, element.x, Math.max(element.y - 6, chartArea.top - 6));
        }
      }
      ctx.restore();
    },
  };

  const axes = {
    x: { grid: { display: false }, border: { color: divider }, ticks: { color: secondary, font: { size: 11 } } },
    y: { beginAtZero: true, grid: { color: divider }, border: { display: false }, ticks: { color: secondary } },
  };
  const config = {
    type: TYPES[kind],
    data: data(),
    plugins: kind === "line" ? [] : [texts],
    options: {
      animation: { duration: 300 },
      maintainAspectRatio: false,
      layout: { padding: kind === "ring" ? 28 : { top: 18 } },
      events: [],
      ...(kind === "ring" ? { cutout: "72%" } : { scales: axes }),
      elements: {
        arc: { borderWidth: 1 },
        bar: { borderRadius: { topLeft: 4, topRight: 4 } },
        line: { borderColor: accent, borderWidth: 3, borderCapStyle: "round", cubicInterpolationMode: "monotone" },
        point: { radius: 0 },
      },
      datasets: { bar: { maxBarThickness: 22 } },
    },
  } as ChartConfiguration;
  const chart = new ChartJs(canvas, config);

  return {
    show(changed) {
      shown = changed;
      chart.data = data();
      chart.update();
    },
    destroy: () => chart.destroy(),
  };
}
