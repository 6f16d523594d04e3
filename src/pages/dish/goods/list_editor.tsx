import { nextTick, ref, type VNodeChild } from "vue";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { LinearGroup } from "#/common/widgets/form_rows";
import { Nothing } from "#/common/widgets/nothing";
import { PageFrame } from "#/common/widgets/page_frame";
import { guarded } from "#/utils/guarded";
import css from "./list_editor.module.css";
import type { ListEditorState } from "./list_editor_state";

interface Editor<T extends object> {
  title: string;
  /** What the list belongs to: "当前菜品", and its name. */
  owner?: [label: string, name: string | null];
  /** The title of each block, shown before its number. */
  block: string;
  /** The text of the button that adds a block. */
  add: string;
  state: ListEditorState<T>;
  /** The rows of a block. */
  view: (item: T) => VNodeChild;
  /** Called when all items have passed their checks. */
  onSave: (items: T[]) => unknown;
}

/** Draws the page on which a list is edited. */
export function listEditor<T extends object>({ title, owner, block, add, state, view, onSave }: Editor<T>) {
  const list = ref<HTMLElement>();
  const addBlock = async () => {
    state.add();
    await nextTick();
    list.value?.lastElementChild?.scrollIntoView({ block: "end", behavior: "smooth" });
  };
  const save = guarded(async () => {
    if (state.check(block)) await onSave(state.items);
  });
  const bottom = () => (
    <BottomBar>
      <Button look="second" onClick={addBlock}>
        {add}
      </Button>
      <Button onClick={save}>保存</Button>
    </BottomBar>
  );
  return () => (
    <PageFrame title={title} v-slots={{ bottom }}>
      {owner?.[1] && (
        <p class={css.owner}>
          {owner[0]}
          <span>{owner[1]}</span>
        </p>
      )}
      <div ref={list} class={css.list}>
        {state.blocks.map(({ key, item }, i) => (
          <section key={key} aria-label={`${block}${i + 1}`}>
            <header class={css.header}>
              <h2>{`${block}${i + 1}`}</h2>
              <Button plain small look="danger" icon="icon_delete" onClick={() => state.remove(key)}>
                删除
              </Button>
            </header>
            <LinearGroup>{view(item as T)}</LinearGroup>
          </section>
        ))}
      </div>
      {state.blocks.length === 0 && <Nothing text={`点击“${add}”开始填写`} />}
    </PageFrame>
  );
}
