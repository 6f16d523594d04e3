import { computed, defineComponent, reactive, ref } from "vue";
import css from "./clock_time_picker.module.css";

const RADIUS = 150;
const HANDLE = 20;
const FULL = 2 * Math.PI;
const MINUTES = 24 * 60;

/**
 * The time at an angle. A full turn is one day, clockwise from the 3 o'clock position. It is rounded to the minute, so the end
 * is 24:00.
 */
export function timeAt(angle: number) {
  const minutes = Math.round((((angle % FULL) + FULL) % FULL) * (MINUTES / FULL));
  return [Math.floor(minutes / 60), minutes % 60].map((part) => String(part).padStart(2, "0")).join(":");
}
const degrees = (angle: number) => `${((angle * 360) / FULL).toFixed(2)}°`;
const onRim = (angle: number) => ({ x: RADIUS + RADIUS * Math.cos(angle), y: RADIUS + RADIUS * Math.sin(angle) });

/** A dial of 24 hours with a handle for the start and one for the end. Dragged elsewhere, the whole dial turns. */
export const ClockTimePicker = defineComponent(() => {
  const angles = reactive({ start: 0, end: FULL / 4 });
  const rotation = ref(0);
  const points = computed(() => ({
    start: onRim(angles.start + rotation.value),
    end: onRim(angles.end + rotation.value),
  }));

  let dragged: "start" | "end" | "dial" | null = null;
  let last = 0;
  const angleOf = (event: PointerEvent) => {
    const { left, top } = (event.currentTarget as Element).getBoundingClientRect();
    return Math.atan2(event.clientY - top - RADIUS, event.clientX - left - RADIUS);
  };
  const grab = (event: PointerEvent) => {
    const dial = event.currentTarget as Element;
    const { left, top } = dial.getBoundingClientRect();
    const holds = ({ x, y }: { x: number; y: number }) =>
      Math.hypot(event.clientX - left - x, event.clientY - top - y) <= HANDLE;
    dragged = holds(points.value.start) ? "start" : holds(points.value.end) ? "end" : "dial";
    last = angleOf(event);
    dial.setPointerCapture(event.pointerId);
  };
  const drag = (event: PointerEvent) => {
    const angle = angleOf(event);
    if (dragged === "dial") rotation.value += angle - last;
    else if (dragged) angles[dragged] = angle - rotation.value;
    last = angle;
  };
  const release = () => {
    dragged = null;
  };

  return () => {
    const { start, end } = points.value;
    const span = (((angles.end - angles.start) % FULL) + FULL) % FULL;
    const arc = `A${RADIUS} ${RADIUS} 0 ${span > FULL / 2 ? 1 : 0} 1 ${end.x} ${end.y}`;
    return (
      <div class={css.dial} onPointerdown={grab} onPointermove={drag} onPointerup={release} onPointercancel={release}>
        <svg width={2 * RADIUS} height={2 * RADIUS} aria-hidden="true">
          <circle cx={RADIUS} cy={RADIUS} r={RADIUS} />
          <path class={css.sector} d={`M${RADIUS} ${RADIUS}L${start.x} ${start.y}${arc}Z`} />
          <circle class={css.handle} cx={start.x} cy={start.y} r={HANDLE} />
          <circle class={css.handle} cx={end.x} cy={end.y} r={HANDLE} />
        </svg>
        <p class={css.texts}>
          <span>开始时间: {timeAt(angles.start)}</span>
          <span>结束时间: {timeAt(angles.end)}</span>
          <span>开始角度: {degrees(angles.start)}</span>
          <span>结束角度: {degrees(angles.end)}</span>
        </p>
      </div>
    );
  };
});
