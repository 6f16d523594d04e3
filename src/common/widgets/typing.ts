import { nextTick, ref } from "vue";

type Field = HTMLInputElement | HTMLTextAreaElement;

/**
 * The value and listeners of a controlled text field: `<input {...typing()} />`. `take` receives every change; if `shown` differs
 * afterwards, the field is corrected. The correction waits until IME composition has ended, because writing to the field would
 * interrupt it.
 */
export function useTyping(shown: () => string, take: (typed: string) => void) {
  const composing = ref<string | null>(null);
  let before = { text: "", start: 0, end: 0 };
  const remember = (event: Event) => {
    const { value, selectionStart, selectionEnd } = event.target as Field;
    if (composing.value === null) before = { text: value, start: selectionStart ?? 0, end: selectionEnd ?? 0 };
  };
  const change = async (event: Event) => {
    const field = event.target as Field;
    const typed = field.value;
    const behindCursor = typed.length - (field.selectionEnd ?? typed.length);
    composing.value = (event as InputEvent).isComposing ? typed : null;
    take(typed);
    await nextTick();
    const text = shown();
    if (composing.value !== null || text === typed) return;
    field.value = text;
    if (document.activeElement !== field) return;
    const cursor = Math.max(0, text.length - behindCursor);
    // After a rejected key, restore the previous selection.
    const { start, end } = text === before.text ? before : { start: cursor, end: cursor };
    field.setSelectionRange(start, end);
  };
  return () => ({
    value: composing.value ?? shown(),
    onBeforeinput: remember,
    onInput: change,
    onCompositionend: change,
  });
}

/** The same for a property of a reactive object, or for the "value" of a ref. */
export const typingInto = <K extends string>(owner: Record<K, string>, key: K) =>
  useTyping(
    () => owner[key],
    (typed) => {
      owner[key] = typed;
    },
  );
