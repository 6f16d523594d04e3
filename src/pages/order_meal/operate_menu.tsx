/*
 * Draws a button for each operation it is given and runs that operation on a click.
 */
import { defineComponent } from "vue";
import { Picture } from "#/common/widgets/picture";
import type { PictureName } from "#/resource/pictures";
import css from "./operate_menu.module.css";

interface Operation {
  /**
   * Both the label and the key of the button, so names must differ within one menu.
   */
  name: string;
  picture: PictureName;
  operate: () => unknown;
}

/** The menu of every 操作 in the title bar, drawn below it. */
export const OperateMenu = defineComponent((props: { operations: readonly Operation[] }) => () => (
  <div class={css.menu}>
    {props.operations.map(({ name, picture, operate }) => (
      <button key={name} type="button" onClick={operate}>
        <Picture name={picture} size={26} />
        {name}
      </button>
    ))}
  </div>
));
