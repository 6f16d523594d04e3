import { defineComponent } from "vue";
import { showBottomDialog } from "#/common/widgets/comm_dialog";
import { LinearLayout } from "#/common/widgets/form_rows";
import { toast } from "#/overlay/toast";

/** A form row that opens a bottom sheet with a short list of options. */
export const SelectRow = defineComponent(
  <T,>(props: {
    label: string;
    required?: boolean;
    placeholder?: string;
    /** The sheet's title. Defaults to the label. */
    title?: string;
    items: readonly T[] | null;
    nameOf: (item: T) => string | null;
    /** What a tap does while there are no items: a toast to show, or a function to call. */
    whenEmpty?: string | (() => unknown);
    value: T | null;
    onChange: (item: T) => unknown;
  }) => {
    const choose = async () => {
      const { nameOf, value, whenEmpty } = props;
      const items = props.items ?? [];
      if (items.length === 0 && whenEmpty) return typeof whenEmpty === "string" ? toast(whenEmpty) : whenEmpty();
      const names = items.map((item) => nameOf(item) ?? "");
      const index = await showBottomDialog(
        props.title ?? props.label,
        names,
        value === null ? -1 : items.indexOf(value),
      );
      if (index !== undefined) await props.onChange(items[index]!);
    };
    return () => (
      <LinearLayout
        label={props.label}
        required={props.required}
        placeholder={props.placeholder}
        value={props.value === null ? null : props.nameOf(props.value)}
        arrow
        onClick={choose}
      />
    );
  },
);
