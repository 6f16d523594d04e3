import { onMounted, type Ref } from "vue";

/**
 * Listens on an element whose inner or outer elements listen to the same event. Vue compares the time at which the first of its listeners
 * saw an event with the times at which the others were attached: after the device's clock is set back, it would drop those.
 */
export function listenOn<E extends keyof HTMLElementEventMap>(
  element: Ref<HTMLElement | undefined>,
  event: E,
  listener: (event: HTMLElementEventMap[E]) => unknown,
  options?: AddEventListenerOptions,
) {
  onMounted(() => element.value?.addEventListener(event, listener, options));
}
