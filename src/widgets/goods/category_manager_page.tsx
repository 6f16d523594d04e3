import { defineComponent, type Ref, ref, shallowRef } from "vue";
import { Loaded } from "#/common/loaded";
import { Button } from "#/common/widgets/button";
import { confirm } from "#/common/widgets/comm_dialog";
import { LinearLayout, SwitchLayout } from "#/common/widgets/form_rows";
import { LoadedView } from "#/common/widgets/loaded_view";
import { NameSheet } from "#/common/widgets/name_sheet";
import { Picture } from "#/common/widgets/picture";
import { SheetFrame, showSheet } from "#/common/widgets/sheet";
import { Category } from "#/model/goods/category_list_resp";
import type { TreeNode } from "#/model/tree_node";
import { toast } from "#/overlay/toast";
import * as CategoryManager from "#/services/goods/category_manager";
import { mayBeDone } from "#/services/lost_answer";
import { isHeadOfficeOperator } from "#/services/store_scope";
import { madeChange } from "#/utils/changes";
import { guarded } from "#/utils/guarded";
import css from "./category_manager_page.module.css";

type Node = TreeNode<Category>;
type RowKind = "normal" | "edit" | "del";

/**
 * normal: picks the category for a goods form. createSelected, updateSelected: pick the parent of a new or an existing category.
 */
type CategoryManagerType = "normal" | "manage" | "createSelected" | "updateSelected" | "del";

interface Mode {
  title: string;
  rows: RowKind;
  /** The button in the title bar. Only users who may change categories see it. */
  action?: { title: string; opens: CategoryManagerType; danger?: boolean };
  button?: string;
}
const MODES: Record<CategoryManagerType, Mode> = {
  normal: { title: "商品分类", rows: "normal", action: { title: "管理", opens: "manage" }, button: "新增分类" },
  manage: {
    title: "分类管理",
    rows: "edit",
    action: { title: "删除", opens: "del", danger: true },
    button: "新增分类",
  },
  createSelected: { title: "选择分类", rows: "normal" },
  updateSelected: { title: "选择分类", rows: "normal", button: "新增分类" },
  del: { title: "分类管理", rows: "del", button: "删除分类" },
};

/** A placeholder parent for top-level categories. */
const TOP_LEVEL = new Category({ categoryName: "设为一级分类" });

/** Category 0 holds the uncategorised goods and cannot be changed. */
const isFixed = ({ categoryId }: Category) => categoryId === 0;

/** What the rows of one sheet share. */
interface Tree {
  kind: RowKind;
  marked: Ref<Category | null>;
  choose: (category: Category) => void;
  add: (parent: Category) => void;
  edit: (category: Category) => void;
}

/** A category's row, with its subcategories below it when expanded. */
const CategoryItemWidget = defineComponent((props: { node: Node; level: number; tree: Tree }) => {
  const opened = ref(false);
  const toggle = () => {
    opened.value = !opened.value;
  };
  return () => {
    const { node, level, tree } = props;
    const { kind, choose, add, edit } = tree;
    const { data, children = [] } = node;
    const isParent = children.length > 0;
    const caret = isParent && <Picture name={opened.value ? "ic_arrow_top" : "ic_arrow_bottom"} size={16} />;
    const isEdited = kind === "edit" && !isFixed(data);
    const isMarked = kind === "del" && tree.marked.value === data;
    return (
      <li>
        <div class={css.row} style={{ paddingLeft: `${16 + 20 * level}px` }}>
          <button
            type="button"
            class={css.name}
            aria-pressed={kind === "del" ? isMarked : undefined}
            onClick={() => (isEdited ? toggle() : choose(data))}
          >
            {kind === "del" && <Picture name={isMarked ? "ic_bottom_selected" : "ic_bottom_noselected"} size={20} />}
            {node.label}
            {isEdited && caret}
          </button>
          {isEdited ? (
            <>
              <Button plain small look="main" onClick={() => add(data)}>
                新增
              </Button>
              <Button plain small look="main" onClick={() => edit(data)}>
                编辑
              </Button>
            </>
          ) : (
            isParent && (
              <button
                type="button"
                class={css.caret}
                aria-label={`${opened.value ? "收起" : "展开"}${node.label}`}
                aria-expanded={opened.value}
                onClick={toggle}
              >
                {caret}
              </button>
            )
          )}
        </div>
        {opened.value && (
          <ul>
            {children.map((child) => (
              <CategoryItemWidget key={child.key} node={child} level={level + 1} tree={tree} />
            ))}
          </ul>
        )}
      </li>
    );
  };
});

/**
 * The categories that can be deleted or chosen as a parent. `moved` and its subtree are left out, since a category cannot be moved
 * into itself.
 */
const changeable = (nodes: readonly Node[], moved?: Category): readonly Node[] =>
  nodes
    .filter(({ data }) => data.categoryId !== moved?.categoryId && !isFixed(data))
    .map((node) => ({ ...node, children: changeable(node.children ?? [], moved) }));

/** Finds a category's parent anywhere in the tree; null for a top-level category. */
function parentOf(nodes: readonly Node[], category: Category): Category | null {
  for (const { data, children = [] } of nodes) {
    if (children.some((child) => child.data === category)) return data;
    const found = parentOf(children, category);
    if (found) return found;
  }
  return null;
}

/**
 * Opens the sheet of goods categories and resolves to the one that was tapped. Head office operators can also edit categories
 * there; "manage" opens it for editing only. `moved` is the category for which a new parent is being chosen.
 */
export const openCategories = (type: CategoryManagerType = "normal", moved?: Category): Promise<Category | undefined> =>
  showSheet<Category>((sheet) => {
    const canChange = isHeadOfficeOperator();
    const { title, action, button, ...mode } = MODES[type];
    const rows = canChange ? mode.rows : "normal";
    const nodes = new Loaded(CategoryManager.refresh);
    const marked = shallowRef<Category | null>(null);

    const choose = (category: Category) => {
      if (rows === "del") marked.value = category;
      else sheet.close(category);
    };
    const form = async (category: Category | null, parent: Category | null) => {
      if (await madeChange(openCategoryForm(category, parent))) await nodes.reload();
    };
    const openOther = async (type: CategoryManagerType) => {
      if (await madeChange(openCategories(type))) await nodes.reload();
    };
    const remove = guarded(async () => {
      const category = marked.value;
      if (!category) toast("请选择分类", { centered: true });
      else if (await confirm("", { title: "删除分类将同时删除分类下商品", danger: true })) {
        if (await mayBeDone("删除", () => CategoryManager.remove(category))) sheet.close();
      }
    });
    const press = () => (rows === "del" ? remove() : form(null, changeable(nodes.value ?? [])[0]?.data ?? null));
    const offered = (all: readonly Node[]) => (type === "normal" || type === "manage" ? all : changeable(all, moved));
    void nodes.load();

    const actionButton =
      action &&
      (() => (
        <Button plain look={action.danger ? "danger" : undefined} onClick={() => openOther(action.opens)}>
          {action.title}
        </Button>
      ));
    const bottom =
      button &&
      (() => (
        <Button look={rows === "del" ? "danger" : "main"} onClick={press}>
          {button}
        </Button>
      ));
    const tree: Tree = {
      kind: rows,
      marked,
      choose,
      add: (parent) => form(null, parent),
      edit: (category) => form(category, parentOf(nodes.value ?? [], category)),
    };
    const list = (all: readonly Node[]) => (
      <>
        {type === "createSelected" && (
          <SwitchLayout content="设为一级分类" value={false} onChange={() => sheet.close(TOP_LEVEL)} />
        )}
        <ul class={css.list}>
          {offered(all).map((node) => (
            <CategoryItemWidget key={node.key} node={node} level={0} tree={tree} />
          ))}
        </ul>
      </>
    );
    const body = () => <LoadedView loaded={nodes} what="分类" draw={list} />;
    return () => (
      <SheetFrame tall title={title} v-slots={{ default: body, ...(canChange && { action: actionButton, bottom }) }} />
    );
  });

/** Creates a category, or renames and moves one. */
const openCategoryForm = (category: Category | null, firstParent: Category | null) =>
  showSheet(() => {
    const parent = shallowRef(firstParent ?? TOP_LEVEL);
    const chooseParent = async () => {
      const chosen = await openCategories(category ? "updateSelected" : "createSelected", category ?? undefined);
      parent.value = chosen ?? parent.value;
    };
    const save = (name: string) =>
      mayBeDone("保存", () =>
        category ? CategoryManager.update(category, name, parent.value) : CategoryManager.create(name, parent.value),
      );
    return () => (
      <NameSheet
        title={category ? "编辑分类" : "新增分类"}
        label="分类名称"
        placeholder="编辑分类名称"
        name={category?.categoryName ?? ""}
        onSave={save}
      >
        <LinearLayout label="分类归属" value={parent.value.categoryName} arrow onClick={chooseParent} />
      </NameSheet>
    );
  });
