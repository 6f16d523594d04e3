import { computed, defineComponent, onMounted, type Ref, ref, shallowReactive } from "vue";
import type { TreeNode } from "../../model/tree_node";
import { Picture } from "./picture";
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
            style={{ paddingLeft: `${10 + 10 * level}px` }}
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

const openedOf = (nodes: readonly TreeNode<unknown>[]): string[] =>
  nodes.flatMap(({ key, expanded, children = [] }) => [...(expanded ? [key] : []), ...openedOf(children)]);

/**
 * The column of categories beside a list. It starts with its first node selected, and answers with each selected node's data and key.
 * Give it another `key` for another tree.
 */
export const TreeSetView = defineComponent(
  <T,>(props: {
    nodes: readonly TreeNode<T>[];
    onSelected?: (data: T, key: string) => unknown;
    background?: string;
  }) => {
    const selected = ref<string>();
    const select = (node: TreeNode<unknown>) => {
      selected.value = node.key;
      props.onSelected?.(node.data as T, node.key);
    };
    const tree: Tree = { selected, select, opened: shallowReactive(new Set(openedOf(props.nodes))) };
    onMounted(() => props.nodes[0] && select(props.nodes[0]));
    return () => (
      <ul class={css.tree} style={{ background: props.background }}>
        {props.nodes.map((node) => (
          <Branch key={node.key} node={node} level={0} tree={tree} />
        ))}
      </ul>
    );
  },
);
