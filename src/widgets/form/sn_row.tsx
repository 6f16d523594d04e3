import { defineComponent } from "vue";
import { bind } from "#/common/form";
import type { Loaded } from "#/common/loaded";
import { SelectRow } from "./select_row";

/** Chooses the serial number that a door device or a camera is bound to. */
export const SnRow = defineComponent((props: { form: { sn: string | null; sns: Loaded<string[]> } }) => () => (
  <SelectRow
    label="SN"
    placeholder="请选择SN"
    items={props.form.sns.value}
    nameOf={String}
    whenEmpty="暂无SN信息！"
    {...bind(props.form, "sn")}
  />
));
