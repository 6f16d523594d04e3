import { Picker, type PickerInstance } from "vant/es/picker";
import "vant/es/style/base.css";
import "vant/es/picker/index.css"; // only the picker's own styles, without those of its unused dependencies
import { defineComponent, onMounted, onUnmounted, ref } from "vue";
import css from "./wheels.module.css";

/** Wheels side by side, as wide as their texts need. `onTurn` is called with the values of all wheels whenever one stops. */
export const Wheels = defineComponent(
  (props: {
    wheels: { text: string; value: number }[][];
    values: readonly number[];
    onTurn: (values: number[]) => void;
    /** How many rows are visible. */
    rows?: number;
  }) => {
    const picker = ref<PickerInstance>();
    // A tap outside, such as on "确定", stops a spinning wheel at once, so that its target row is the one confirmed.
    const settle = ({ target }: Event) => {
      if (!picker.value?.$el.contains(target)) picker.value?.confirm();
    };
    onMounted(() => window.addEventListener("pointerdown", settle, true));
    onUnmounted(() => window.removeEventListener("pointerdown", settle, true));
    return () => (
      <Picker
        ref={picker}
        class={css.wheels}
        showToolbar={false}
        visibleOptionNum={props.rows ?? 5}
        columns={props.wheels}
        modelValue={[...props.values]}
        onUpdate:modelValue={props.onTurn}
      />
    );
  },
);
