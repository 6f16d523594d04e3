import { defineComponent } from "vue";
import { RadioGroup } from "#/common/widgets/radio_group";

/** One of a few texts, or none while `value` matches no option. */
export const RadioControl = defineComponent(
  (props: { options: readonly string[]; value: string; onChange: (option: string) => void }) => () => (
    <RadioGroup
      boxed
      items={props.options.map((title) => ({ title, obj: title }))}
      selected={props.options.indexOf(props.value)}
      onChange={(_: number, option: string) => option !== props.value && props.onChange(option)}
    />
  ),
);
