import { onMounted, ref } from "vue";

/** A `ref` for an element whose first field takes the focus when it appears. */
export function useFirstField() {
  const root = ref<HTMLElement>();
  onMounted(() => root.value?.querySelector("input")?.focus({ preventScroll: true }));
  return root;
}
