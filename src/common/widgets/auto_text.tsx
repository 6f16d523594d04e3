import { defineComponent, onMounted, ref } from "vue";

const STEP = 0.5;

/** A line that shrinks its letters until it fits the width it is given, down to a smallest size. */
export const AutoText = defineComponent((props: { text: string; size: number; minSize: number }) => {
  const line = ref<HTMLElement>();
  const size = ref(props.size);
  onMounted(() => {
    const element = line.value!;
    while (element.scrollWidth > element.clientWidth && size.value > props.minSize) {
      size.value -= STEP;
      element.style.fontSize = `${size.value}px`;
    }
  });
  return () => (
    <span
      ref={line}
      style={{ display: "block", overflow: "hidden", whiteSpace: "nowrap", fontSize: `${size.value}px` }}
    >
      {props.text}
    </span>
  );
});
