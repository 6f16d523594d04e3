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
let waiting: Toast | null = null;

/** Shows a short message. The longer its text, the longer it stays. One that `waits` lets the toast on screen run out first. */
export function toast(text: string, { centered = false, waits = false } = {}): Toast {
  const made = { id: ++lastId, text, centered };
  if (waits && toasts.current) waiting = made;
  else show(made);
  return made;
}

function show(next: Toast | null) {
  clearTimeout(timer);
  waiting = null;
  toasts.current = next;
  if (next) timer = setTimeout(() => show(waiting), Math.min(5000, 1800 + next.text.length * 40));
}

/** Hides a toast at once, when it is no longer true. */
export function takeBack({ id }: Toast) {
  if (waiting?.id === id) waiting = null;
  if (toasts.current?.id === id) show(waiting);
}
