import { shallowReactive } from "vue";

export interface Toast {
  id: number;
  text: string;
  centered: boolean;
}

/** The toast on screen; a new one takes its place. */
export const toasts = shallowReactive<{ current: Toast | null }>({ current: null });

let lastId = 0;
let timer: ReturnType<typeof setTimeout> | undefined;

/** Shows a short message. The longer its text, the longer it stays. */
export function toast(text: string, { centered = false } = {}): Toast {
  clearTimeout(timer);
  const shown = { id: ++lastId, text, centered };
  toasts.current = shown;
  timer = setTimeout(
    () => {
      toasts.current = null;
    },
    Math.min(5000, 1800 + text.length * 40),
  );
  return shown;
}

/** Hides a toast at once, when it is no longer true. */
export function takeBack({ id }: Toast) {
  if (toasts.current?.id === id) toasts.current = null;
}
