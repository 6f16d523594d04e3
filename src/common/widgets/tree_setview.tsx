import { computed, defineComponent, onMounted, type Ref, ref, shallowReactive, watch } from "vue";
import type { TreeNode } from "#/model/tree_node";
import { Picture } from "./picture";
import { SheetFrame, showSheet } from "./sheet";
import css from "./tree_setview.module.css";

/** What the nodes of one tree share. A tap redraws the two rows that it changes, however long the tree is. */
interface Tree {
  selected: Ref<string | undefined>;
  opened: Set<string>;
  select: (node: TreeNode<unknown>) => void;
}

const Branch = defineComponent((props: { node: TreeNode<unknown>; level: number; tree: Tree }) => {
  const { selected, opened, select } = props.tree;
  const isSelected = computed(() => selected.value === props.node.key);
  const toggle = () => opened.delete(props.node.key) || opened.add(props.node.key);
  return () => {
    const { node, level, tree } = props;
    const children = node.children ?? [];
    const open = opened.has(node.key);
    return (
      <li>
        <div class={css.row}>
          <button
            type="button"
            class={css.label}
            style={{ "--level": level }}
            aria-pressed={isSelected.value}
            onClick={() => select(node)}
          >
            {node.label.trim()}
          </button>
          {children.length > 0 && (
            <button
              type="button"
              class={css.caret}
              aria-label={`${open ? "收起" : "展开"}${node.label.trim()}`}
              aria-expanded={open}
              onClick={toggle}
            >
              <Picture name="ic_arrow_bottom" size={16} />
            </button>
          )}
        </div>
        {open && (
          <ul class={css.children}>
            {children.map((child) => (
              <Branch key={child.key} node={child} level={level + 1} tree={tree} />
            ))}
          </ul>
        )}
      </li>
    );
  };
});

const topOf = (element: Element) => element.getBoundingClientRect().top;

/** The keys of the ancestors of the node with this key. */
const above = (nodes: readonly TreeNode<unknown>[], key?: string): string[] =>
  nodes.flatMap((node) => {
    const children = node.children ?? [];
    const between = above(children, key);
    return between.length > 0 || children.some((child) => child.key === key) ? [node.key, ...between] : [];
  });

/**
 * The category column beside a list. `onSelected` receives each selected node's data and key, and is called for the first node on
 * mount. To show a different tree, give the component a new `key`.
 */
export const TreeSetView = defineComponent(
  <T,>(props: {
    nodes: readonly TreeNode<T>[];
    onSelected?: (data: T, key: string) => unknown;
    background?: string;
    /**
     * The key of the selected node, without a call of `onSelected`. At the start, "" selects none, and undefined the first. A tap selects
     * without it.
     */
    selected?: string;
  }) => {
    const selected = ref(props.selected);
    watch(
      () => props.selected,
      (key) => {
        selected.value = key;
      },
    );
    const select = (node: TreeNode<unknown>) => {
      selected.value = node.key;
      props.onSelected?.(node.data as T, node.key);
    };
    const tree: Tree = { selected, select, opened: shallowReactive(new Set(above(props.nodes, props.selected))) };
    const column = ref<HTMLElement>();
    onMounted(() => {
      const row = column.value!.querySelector("[aria-pressed=true]");
      if (row) column.value!.scrollTop = topOf(row) - topOf(column.value!) - 100;
      else if (selected.value === undefined && props.nodes[0]) select(props.nodes[0]);
    });
    return () => (
      <ul ref={column} class={css.tree} style={{ background: props.background }}>
        {props.nodes.map((node) => (
          <Branch key={node.key} node={node} level={0} tree={tree} />
        ))}
      </ul>
    );
  },
);

/** Lets the user pick a node of a tree in a sheet, and resolves to its data or undefined. `current` is the key to preselect. */
export function showTreePicker<T>(title: string, nodes: readonly TreeNode<T>[], current = ""): Promise<T | undefined> {
  return showSheet<T>((sheet) => () => (
    <SheetFrame title={title} tall>
      <TreeSetView class={css.inSheet} nodes={nodes} selected={current} onSelected={(data: T) => sheet.close(data)} />
    </SheetFrame>
  ));
}
