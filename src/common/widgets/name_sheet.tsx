import { defineComponent, ref } from "vue";
import { guarded } from "#/utils/guarded";
import { BottomBar } from "./bottom_bar";
import { ButtonTips } from "./button_tips";
import { FlatButton } from "./buttons";
import type { Context } from "./context";
import { LinearLayout } from "./form_rows";
import css from "./name_sheet.module.css";
import { SheetFrame } from "./sheet_frame";

/** Gives something a name, or deletes it; more rows can stand below the name. It closes once that has succeeded. */
export const NameSheet = defineComponent(
  (
    props: {
      title: string;
      label: string;
      placeholder: string;
      name: string;
      onSave: (name: string) => Promise<boolean>;
      onDelete?: () => Promise<boolean>;
      onClose: () => unknown;
    },
    { slots }: Context,
  ) => {
    const name = ref(props.name);
    const type = (text: string) => {
      name.value = text;
    };
    const save = guarded(async () => {
      if (await props.onSave(name.value)) props.onClose();
    });
    const remove = guarded(async () => {
      if (await props.onDelete?.()) props.onClose();
    });
    const action = () =>
      props.onDelete && (
        <FlatButton class={css.delete} onClick={remove}>
          删除
        </FlatButton>
      );
    const bottom = () => (
      <BottomBar>
        <ButtonTips title="保存" onClick={save} />
      </BottomBar>
    );
    return () => {
      const { title, label, placeholder, onClose } = props;
      const rows = () => (
        <>
          <LinearLayout label={label} labelWidth={104} value={name.value} placeholder={placeholder} onInput={type} />
          {slots.default?.()}
        </>
      );
      return <SheetFrame tall title={title} onBack={onClose} v-slots={{ default: rows, action, bottom }} />;
    };
  },
);
