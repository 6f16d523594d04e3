import { defineComponent, onMounted, onUnmounted, ref, watch } from "vue";

interface Props {
  text: string;
  /** In px, for a text that fits. Without it, the size is inherited. */
  size?: number;
  minSize: number;
}

/** A line of text whose font shrinks until it fits the available width, down to `minSize`. */
export const AutoText = defineComponent((props: Props) => {
  const line = ref<HTMLElement>();
  const fit = () => {
    const element = line.value!;
    element.style.fontSize = props.size ? `${props.size}px` : "";
    const { clientWidth, scrollWidth } = element;
    if (scrollWidth <= clientWidth) return;
    const size = Number(getComputedStyle(element).fontSize.replace("px", ""));
    element.style.fontSize = `${Math.max(props.minSize, Math.floor((size * clientWidth) / scrollWidth))}px`;
  };
  onMounted(fit);
  watch(() => props.text, fit, { flush: "post" });
  window.addEventListener("resize", fit);
  onUnmounted(() => window.removeEventListener("resize", fit));
  return () => (
    <span ref={line} style="display: block; overflow: hidden; white-space: nowrap">
      {props.text}
    </span>
  );
});
