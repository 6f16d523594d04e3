import { onUnmounted, type Ref, ref, watch } from "vue";

const FOCUSABLE = "button:enabled, input:enabled, textarea:enabled, [tabindex]";

/**
 * Keeps the keyboard's focus out of a layer while another lies over it. The `inert` attribute would do the same, but it restyles every
 * element of the layer, and the oldest web views lack it.
 */
export function useFocusGuard(layer: Ref<HTMLElement | undefined>, isBelow: () => boolean) {
  watch(isBelow, (below) => {
    const focused = document.activeElement as HTMLElement | null;
    if (below && layer.value?.contains(focused)) focused?.blur();
  });
  return ({ target }: FocusEvent) => {
    if (!isBelow()) return;
    (target as HTMLElement).blur();
    layer.value?.nextElementSibling?.querySelector<HTMLElement>(FOCUSABLE)?.focus({ preventScroll: true });
  };
}

/** True once a layer has been covered for `delay` ms, which the page above takes to arrive; false as soon as it is uncovered. */
export function useHidden(isCovered: () => boolean, delay: () => number) {
  const hidden = ref(isCovered());
  let timer = 0;
  watch(isCovered, (covered) => {
    clearTimeout(timer);
    hidden.value = false;
    if (!covered) return;
    timer = window.setTimeout(() => {
      hidden.value = true;
    }, delay());
  });
  onUnmounted(() => clearTimeout(timer));
  return hidden;
}
