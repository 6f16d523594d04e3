import { defineComponent, ref } from "vue";
import { bind } from "#/common/form";
import { usePage } from "#/router/page";
import { guarded } from "#/utils/guarded";
import { Button } from "./button";
import type { Context } from "./context";
import { LinearLayout } from "./form_rows";
import { SheetFrame } from "./sheet";

/** A sheet for naming, renaming or deleting something. It closes on success. The default slot adds rows below the name. */
export const NameSheet = defineComponent(
  (
    props: {
      title: string;
      label: string;
      placeholder: string;
      name: string;
      onSave: (name: string) => Promise<boolean>;
      onDelete?: () => Promise<boolean>;
    },
    { slots }: Context,
  ) => {
    const sheet = usePage();
    const name = ref(props.name);
    const save = guarded(async () => {
      if (await props.onSave(name.value)) sheet.close();
    });
    const remove = guarded(async () => {
      if (await props.onDelete?.()) sheet.close();
    });
    const action = () =>
      props.onDelete && (
        <Button plain look="danger" onClick={remove}>
          删除
        </Button>
      );
    const bottom = () => <Button onClick={save}>保存</Button>;
    return () => {
      const { title, label, placeholder } = props;
      const rows = () => (
        <>
          <LinearLayout label={label} placeholder={placeholder} {...bind(name, "value")} />
          {slots.default?.()}
        </>
      );
      return <SheetFrame title={title} v-slots={{ default: rows, action, bottom }} />;
    };
  },
);
