import { defineComponent } from "vue";
import { LinearLayout } from "#/common/widgets/form_rows";
import { Picture } from "#/common/widgets/picture";

/** One of several rows, of which the chosen one is ticked. */
export const RadioRow = defineComponent(
  (props: { label: string; explanation?: string; chosen: boolean; onChoose: () => unknown }) => {
    const suffix = () => (
      <Picture
        name={props.chosen ? "ic_bottom_selected" : "ic_bottom_noselected"}
        size={22}
        style={{ color: props.chosen ? "var(--accent)" : "var(--disabled)" }}
      />
    );
    return () => (
      <LinearLayout
        label={props.label}
        explanation={props.explanation}
        aria-pressed={props.chosen}
        onClick={props.onChoose}
        v-slots={{ suffix }}
      />
    );
  },
);
