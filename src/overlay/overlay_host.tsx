import { defineComponent, provide, ref, TransitionGroup, watch } from "vue";
import { useFocusGuard, useHidden } from "./cover";
import { masked } from "./loading_mask";
import css from "./overlay_host.module.css";
import { Spinner } from "./spinner";
import { ENTRY, type Entry, isUserHeld, stack } from "./stack";
import { makeRoom, toasts } from "./toast";

/** The duration of the enter and leave transitions, in ms. */
const MOVING = 200;
/** No transitions when the device is set to reduce motion. */
const still = matchMedia("(prefers-reduced-motion: reduce)");

const Layer = defineComponent((props: { entry: Entry; covered: boolean; below: boolean }) => {
  provide(ENTRY, props.entry);
  const tapOutside = () => {
    if (props.entry.opening.tapOutside !== false) void props.entry.leave();
  };
  const anchor = props.entry.opening.below;
  const top = anchor && `${Math.floor((anchor.closest("header") ?? anchor).getBoundingClientRect().bottom)}px`;
  const layer = ref<HTMLElement>();
  const guardFocus = useFocusGuard(layer, () => props.below);
  const hidden = useHidden(
    () => props.covered,
    () => (still.matches ? 0 : MOVING),
  );
  return () => {
    const { entry, below } = props;
    const { look, draw, name } = entry.opening;
    return (
      <div
        ref={layer}
        class={[css.entry, css[look], below && css.below, hidden.value && css.covered]}
        style={{ "--top": top }}
        aria-hidden={below || undefined}
        onFocusin={guardFocus}
        data-entry={entry.id}
        data-path={entry.opening.path}
      >
        {entry.isPage ? (
          draw()
        ) : (
          <>
            <div class={css.barrier} data-waits="" onClick={tapOutside} />
            <div
              class={css.panel}
              role="dialog"
              aria-modal="true"
              aria-label={name}
              aria-labelledby={name ? undefined : entry.titleId}
            >
              {draw()}
            </div>
          </>
        )}
      </div>
    );
  };
});

/** A replaced page stays visible until the new one has slid in. */
const stayIfReplaced = (element: Element) => {
  const top = stack[stack.length - 1];
  if (top && Number((element as HTMLElement).dataset.entry) < top.id) element.classList.add(css.replaced!);
};

const Mask = defineComponent(() => {
  // It stays for a moment after a request: of an action that sends several short ones, the spinner shows once, and does not flicker.
  const isUp = ref(masked.value > 0);
  const follow = () => {
    isUp.value = masked.value > 0;
  };
  watch(masked, () => (masked.value > 0 ? follow() : setTimeout(follow)), { flush: "sync" });
  return () => {
    const isHeld = isUserHeld();
    return (
      (isUp.value || isHeld) && (
        <div class={css.mask} role="status" aria-label="加载中">
          <div class={css.spinner}>
            <Spinner size={36} />
            {isHeld && <p class={css.held}>正在处理，请稍候</p>}
          </div>
        </div>
      )
    );
  };
});

const MARKS = { done: "M5 12.5l4.5 4.5L19 7.5", failed: "M7 7l10 10M17 7L7 17" };

/** The region is always there: screen readers announce only what changes in one that they know. */
const ToastView = defineComponent(() => {
  for (const press of ["pointerdown", "keydown"]) addEventListener(press, makeRoom, { capture: true, passive: true });
  return () => {
    const { current } = toasts;
    const { outcome, amount } = current ?? {};
    return (
      <div class={[css.toast, current?.centered && css.centered]} role="status">
        {current && (
          <div key={current.id} class={[css.toastText, outcome && css.outcome]}>
            {outcome && (
              <svg class={css[outcome]} viewBox="0 0 24 24" aria-hidden="true">
                <path d={MARKS[outcome]} />
              </svg>
            )}
            <span>
              {current.text}
              {amount && <strong>{amount}</strong>}
            </span>
          </div>
        )}
      </div>
    );
  };
});

/**
 * Draws the stack, and over it the loading mask and the toast. Those are components of their own: re-rendering the stack measures its
 * pages, which is too slow to do at every request.
 */
export const OverlayHost = defineComponent(() => () => {
  const topPage = stack.reduce((at, entry, i) => (entry.isPage ? i : at), -1);
  return (
    <>
      <TransitionGroup name="move" duration={still.matches ? 0 : MOVING} onBeforeLeave={stayIfReplaced}>
        {stack.map((entry, i) => (
          <Layer key={entry.id} entry={entry} covered={i < topPage} below={i < stack.length - 1} />
        ))}
      </TransitionGroup>
      <Mask />
      <ToastView />
    </>
  );
});
