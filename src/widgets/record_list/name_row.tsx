import { defineComponent } from "vue";
import { Picture } from "#/common/widgets/picture";
import css from "./name_row.module.css";

/** A list row that shows only a name. `edits` adds a pencil icon, for rows that open an editor. */
export const NameRow = defineComponent(
  (props: { name: string | null; edits?: boolean; onClick: () => unknown }) => () => (
    <button type="button" class={css.row} onClick={props.onClick}>
      {props.name}
      {props.edits && <Picture name="ic_edit" size={16} class={css.mark} />}
    </button>
  ),
);
