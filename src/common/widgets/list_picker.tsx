import { defineComponent, onMounted, ref, type VNodeChild } from "vue";
import type { ListItem } from "#/model/list_item";
import { open } from "#/overlay/stack";
import { toast } from "#/overlay/toast";
import { FlatButton } from "./buttons";
import css from "./list_picker.module.css";
import { Picture } from "./picture";

/**
 * A sheet around anything on which something is chosen. 确定 closes it with what `take` gives, and leaves it open for undefined;
 * 取消 answers undefined.
 */
export function showChooser<T>(draw: () => VNodeChild, take: () => T | undefined): Promise<T | undefined> {
  const confirm = () => {
    const chosen = take();
    if (chosen !== undefined) sheet.close(chosen);
  };
  const sheet = open<T>({
    look: "sheet",
    draw: () => (
      <>
        <header class={css.header}>
          <FlatButton onClick={() => sheet.close()}>取消</FlatButton>
          <FlatButton class={css.ok} onClick={confirm}>
            确定
          </FlatButton>
        </header>
        {draw()}
      </>
    ),
  });
  return sheet.result;
}

const Row = defineComponent(
  (props: { title: string; subTitle?: string; index: number; chosen: boolean; onChoose: (index: number) => void }) =>
    () => (
      <li>
        <button type="button" class={css.row} aria-pressed={props.chosen} onClick={() => props.onChoose(props.index)}>
          <Picture name="ic_check" size={20} class={css.mark} />
          <span>
            {props.title}
            {props.subTitle && <small class={css.subTitle}>{props.subTitle}</small>}
          </span>
        </button>
      </li>
    ),
);

const ListPicker = defineComponent(
  (props: { items: readonly ListItem[]; chosen: number; onChoose: (index: number) => void }) => {
    const list = ref<HTMLElement>();
    // A long list opens where its choice stands.
    onMounted(() => {
      const row = list.value?.children[props.chosen] as HTMLElement | undefined;
      if (row) list.value!.scrollTop = row.offsetTop - list.value!.clientHeight / 2;
    });
    return () => (
      <ul ref={list} class={css.list}>
        {props.items.map(({ title, subTitle }, i) => (
          <Row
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

/** Offers a list from the bottom edge, with the entry at `selected` marked: the one confirmed, or undefined. */
export function showListPicker<T>(items: readonly ListItem<T>[], selected = -1): Promise<ListItem<T> | undefined> {
  const chosen = ref(selected);
  const choose = (index: number) => {
    chosen.value = index;
  };
  return showChooser(
    () => <ListPicker items={items} chosen={chosen.value} onChoose={choose} />,
    () => {
      const item = items[chosen.value];
      if (!item) toast("请先选择列表项", { centered: true });
      return item;
    },
  );
}
