import { defineAsyncComponent, defineComponent } from "vue";
import { loadPart } from "#/router/application";
import type { SelectBase } from "./date_select";
import css from "./wheels.module.css";

const Wheels = defineAsyncComponent(async () => (await loadPart(() => import("./wheels"))).Wheels);

/** Draws the picker wheels of `select`. The caller reads the result from `select`; `onChange` reports each change. */
export const DateWheels = defineComponent(
  (props: { select: Pick<SelectBase, "wheels" | "selected" | "turn">; rows?: number; onChange?: () => void }) => () => {
    const { select, rows = 5 } = props;
    const turn = (selected: number[]) => {
      select.turn(selected);
      props.onChange?.();
    };
    return (
      <div class={css.place} style={{ height: `calc(${rows} * var(--touch))` }}>
        <Wheels wheels={select.wheels} values={select.selected} rows={rows} onTurn={turn} />
      </div>
    );
  },
);
