import { defineComponent } from "vue";
import { Picture } from "#/common/widgets/picture";
import css from "./name_row.module.css";

/** The row of a list that shows only names. With `edits`, a pencil tells that a tap opens it to be changed. */
export const NameRow = defineComponent(
  (props: { name: string | null; edits?: boolean; onClick: () => unknown }) => () => (
    <button type="button" class={css.row} onClick={props.onClick}>
      {props.name}
      {props.edits && <Picture name="ic_edit" size={16} class={css.mark} />}
    </button>
  ),
);
