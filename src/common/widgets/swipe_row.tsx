import { defineComponent, onUnmounted, ref, watch } from "vue";
import { Button } from "./button";
import type { Context } from "./context";
import { listenOn } from "./native_events";
import { followSideways } from "./sideways";
import css from "./swipe_row.module.css";

export interface SwipeAction {
  label: string;
  /** It deletes or removes the row. */
  danger?: boolean;
  onClick: () => unknown;
}

/** How far a finger moves before it is a swipe, in px, and which part of the actions it must pull to open or close them. */
const SLOP = 8;
const PART = 0.15;

/**
 * A row whose actions slide over its right end when it is swiped to the left. They close after one is tapped, and on any other tap.
 * Without actions it does not move.
 */
export const SwipeRow = defineComponent((props: { actions: SwipeAction[] }, { slots }: Context) => {
  const row = ref<HTMLElement>();
  const side = ref<HTMLElement>();
  const isOpen = ref(false);
  /** How much of the actions the finger has pulled out, in px; null while it does not pull. */
  const pulled = ref<number | null>(null);
  let from: { x: number; y: number; pulled: number } | null = null;
  let hasPulled = false;

  followSideways(row);
  const width = () => side.value?.offsetWidth ?? 0;
  const start = ({ clientX: x, clientY: y }: PointerEvent) => {
    from = { x, y, pulled: isOpen.value ? width() : 0 };
    hasPulled = false;
  };
  const move = ({ clientX, clientY, pointerId }: PointerEvent) => {
    if (!from) return;
    const moved = from.x - clientX;
    if (pulled.value === null) {
      if (Math.abs(moved) < SLOP || Math.abs(moved) < Math.abs(from.y - clientY)) return;
      row.value?.setPointerCapture(pointerId);
      hasPulled = true;
    }
    pulled.value = Math.min(Math.max(from.pulled + moved, 0), width());
  };
  const end = () => {
    from = null;
    if (pulled.value === null) return;
    isOpen.value = pulled.value > width() * (isOpen.value ? 1 - PART : PART);
    pulled.value = null;
  };

  const closeBeside = ({ target }: Event) => {
    if (!row.value?.contains(target as Node)) isOpen.value = false;
  };
  watch(isOpen, (open) => {
    if (open) document.addEventListener("pointerdown", closeBeside, true);
    else document.removeEventListener("pointerdown", closeBeside, true);
  });
  onUnmounted(() => document.removeEventListener("pointerdown", closeBeside, true));
  /** A tap on the open row only closes it, and the end of a swipe is no tap. */
  const tapRow = (event: Event) => {
    if ((!isOpen.value && !hasPulled) || side.value?.contains(event.target as Node)) return;
    event.stopPropagation();
    event.preventDefault();
    if (!hasPulled) isOpen.value = false;
  };
  listenOn(row, "click", tapRow, { capture: true });
  const tapAction = (action: SwipeAction) => {
    isOpen.value = false;
    return action.onClick();
  };

  const actions = () => (
    <div
      ref={side}
      class={[css.actions, pulled.value !== null && css.pulled]}
      style={{ transform: pulled.value === null ? undefined : `translateX(calc(100% - ${pulled.value}px))` }}
      data-open={isOpen.value || undefined}
      onFocusin={() => {
        isOpen.value = true;
      }}
    >
      {props.actions.map((action) => (
        <Button key={action.label} plain small class={action.danger && css.danger} onClick={() => tapAction(action)}>
          {action.label}
        </Button>
      ))}
    </div>
  );
  return () => (
    <div ref={row} class={css.row} onPointerdown={start} onPointermove={move} onPointerup={end} onPointercancel={end}>
      {slots.default?.()}
      {props.actions.length > 0 && actions()}
    </div>
  );
});
