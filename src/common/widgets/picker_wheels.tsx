import { defineComponent, onMounted, shallowRef } from "vue";
import { loadPart } from "#/router/application";
import type { SelectBase } from "./date_select";
import css from "./wheels.module.css";

/** Draws the picker wheels of `select`. The caller reads the result from `select`; `onChange` reports each change. */
export const PickerWheels = defineComponent(
  (props: { select: Pick<SelectBase, "wheels" | "selected" | "turn">; rows?: number; onChange?: () => void }) => {
    const part = shallowRef<typeof import("./wheels")>();
    onMounted(async () => {
      part.value = await loadPart(() => import("./wheels"));
    });
    const turn = (selected: number[]) => {
      props.select.turn(selected);
      props.onChange?.();
    };
    return () => {
      const { select, rows = 5 } = props;
      const Wheels = part.value?.Wheels;
      return (
        <div class={css.place} style={{ height: `calc(${rows} * var(--touch))` }}>
          {Wheels && <Wheels wheels={select.wheels} values={select.selected} rows={rows} onTurn={turn} />}
        </div>
      );
    };
  },
);
