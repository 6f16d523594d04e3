import { defineComponent, shallowReactive, type VNodeChild } from "vue";
import { Button } from "#/common/widgets/button";
import { RadioGroup } from "#/common/widgets/radio_group";
import { type Entry, open } from "#/overlay/stack";
import css from "#/widgets/filter/condition_popup.module.css";

/** A filter panel below a bar. It opens empty each time, and closes with its values at 确认. */
export function showFilterPanel<F extends object>(below: Element, empty: F, rows: (chosen: F) => VNodeChild) {
  const chosen: F = shallowReactive({ ...empty });
  const draw = () => (
    <>
      {rows(chosen)}
      <div class={css.buttons}>
        <Button look="second" onClick={() => Object.assign(chosen, empty)}>
          重置
        </Button>
        <Button onClick={() => panel.close({ ...chosen })}>确认</Button>
      </div>
    </>
  );
  const panel: Entry<F> = open<F>({ look: "dropdown", name: "筛选", below, draw });
  return panel.result;
}

interface Props {
  title: string;
  items: readonly { title: string; obj: number | null }[];
  value: number | null;
  onChange: (value: number | null) => void;
}

/** One of several chips, four to a row, under a title. */
export const TypeFilterPage = defineComponent((props: Props) => () => (
  <>
    <h3 class={css.label}>{props.title}</h3>
    <RadioGroup
      boxed
      grid
      class={css.choices}
      items={props.items}
      selected={props.items.findIndex(({ obj }) => obj === props.value)}
      onChange={(_, value) => props.onChange(value)}
    />
  </>
));
