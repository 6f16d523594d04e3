import { defineComponent, onMounted, ref, type VNodeChild } from "vue";
import type { ListItem } from "#/model/list_item";
import { toast } from "#/overlay/toast";
import { Button } from "./button";
import css from "./list_picker.module.css";
import { Picture } from "./picture";
import { SheetFrame, showSheet } from "./sheet";

/** Shows a picker in a sheet. 确定 closes it with the result of `take`, unless that is undefined. */
export const showChooser = <T,>(title: string, draw: () => VNodeChild, take: () => T | undefined) =>
  showSheet<T>((sheet) => {
    const confirm = () => {
      const chosen = take();
      if (chosen !== undefined) sheet.close(chosen);
    };
    const bottom = () => <Button onClick={confirm}>确定</Button>;
    return () => <SheetFrame title={title} v-slots={{ default: draw, bottom }} />;
  });

/** One item of a list to pick from, with a tick if it is the chosen one. */
export const PickerRow = defineComponent(
  (props: { title: string; subTitle?: string; index: number; chosen: boolean; onChoose: (index: number) => void }) =>
    () => (
      <li data-waits="">
        <button type="button" class={css.row} aria-pressed={props.chosen} onClick={() => props.onChoose(props.index)}>
          <span>
            {props.title}
            {props.subTitle && <small class={css.subTitle}>{props.subTitle}</small>}
          </span>
          {props.chosen && <Picture name="ic_check" size={20} class={css.mark} />}
        </button>
      </li>
    ),
);

/** The rows of a sheet on which one item is picked, with a tick at the chosen one. */
export const ListPicker = defineComponent(
  (props: { items: readonly Omit<ListItem, "obj">[]; chosen: number; onChoose: (index: number) => void }) => {
    const list = ref<HTMLElement>();
    // Scroll a long list to the selected row.
    onMounted(() => {
      const row = list.value?.children[props.chosen] as HTMLElement | undefined;
      if (row) list.value!.scrollTop = row.offsetTop - list.value!.clientHeight / 2;
    });
    return () => (
      <ul ref={list} class={css.list}>
        {props.items.map(({ title, subTitle }, i) => (
          <PickerRow
            key={i}
            title={title}
            subTitle={subTitle}
            index={i}
            chosen={i === props.chosen}
            onChoose={props.onChoose}
          />
        ))}
      </ul>
    );
  },
);

/** Lets the user pick an item in a bottom sheet, with `selected` preselected. Resolves to the confirmed item, or undefined. */
export function showListPicker<T>(
  items: readonly ListItem<T>[],
  selected = -1,
  title = "请选择",
): Promise<ListItem<T> | undefined> {
  const chosen = ref(selected);
  const choose = (index: number) => {
    chosen.value = index;
  };
  return showChooser(
    title,
    () => <ListPicker items={items} chosen={chosen.value} onChoose={choose} />,
    () => {
      const item = items[chosen.value];
      if (!item) toast("请先选择列表项", { centered: true });
      return item;
    },
  );
}
