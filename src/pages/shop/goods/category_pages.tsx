/*
 * Draws a mall's two-level categories for two uses: a manager that adds and deletes them, and a
 * picker that hands one back. Both build a `CategoryState` and give it to the same panel, which
 * loads and folds the groups, while the caller's `row` decides what stands on each line. An
 * addition sets `state.added`, and the panel watches that to bring the new line into sight. Each
 * use can open as a sheet or as a page; these wrappers supply the frame and the way to leave or to
 * close with a result.
 */
import { computed, defineComponent, reactive, type VNodeChild, watch } from "vue";
import { bind } from "#/common/form";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { confirm } from "#/common/widgets/comm_dialog";
import { LinearLayout } from "#/common/widgets/form_rows";
import { LoadedView } from "#/common/widgets/loaded_view";
import { Nothing } from "#/common/widgets/nothing";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import { SheetFrame, showSheet } from "#/common/widgets/sheet";
import type { GoodsCategoryBean, GoodsCategoryGroup } from "#/model/shop/goods/goods_category_resp";
import type { MerchantCode } from "#/pages/shop/presenter/goods_presenter";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import type { SelectCategoryParams } from "#/router/routes/shop";
import { CategoryState } from "./category_state";
import { useFirstField } from "./first_field";
import css from "./goods.module.css";

/**
 * The caller creates and owns the state. The panel reads its groups and starts their reload, but
 * leaves adding, deleting and choosing to the controls that `row` draws.
 */
interface PanelProps {
  state: CategoryState;
  /** Draws a category's row. For a first-level category, `group` is the category itself. */
  row: (category: GoodsCategoryBean, group: GoodsCategoryGroup) => VNodeChild;
}

/** Both levels of the categories. Every group begins open, and folds by its arrow. */
const CategoryPanel = defineComponent((props: PanelProps) => {
  // Taken out of the props once, at setup, so a mounted panel stays with its first state. Another
  // state needs a new mount.
  const { state } = props;
  // Runs for the picker too, even when it has already set groups from `dataGroup`: those are only
  // a first showing, and the categories are still read again.
  void state.groups.reload();
  // Holds the group objects and not their ids, so two groups with equal or null ids fold
  // separately. A group that a reload brings as a new object is not in the set and is open again.
  const folded = reactive(new Set<GoodsCategoryGroup>());
  // Category 7 gets the element id `mall-category-7`, which the watcher below looks up. If an id
  // repeats, the lookup finds the first such element.
  const idOf = ({ categoryId }: GoodsCategoryBean) => `mall-category-${categoryId}`;
  // `CategoryState.add` sets `added` after the category is in the list, and `post` delays this
  // callback until that list is rendered. With the default timing the new row would not exist yet
  // and the lookup would find nothing. A null `added` is skipped.
  watch(
    () => state.added,
    (added) => added && document.getElementById(idOf(added))?.scrollIntoView({ block: "nearest" }),
    { flush: "post" },
  );

  const drawGroup = (group: GoodsCategoryGroup, i: number) => {
    // The arrow's handler relies on `Set.delete` answering true only for a group that was folded:
    // that one opens, and any other is added and so folds.
    const isOpen = !folded.has(group);
    return (
      <li key={i}>
        <div id={idOf(group)} class={css.category}>
          <Button
            plain
            icon={isOpen ? "ic_arrow_bottom" : "ic_arrow_right"}
            aria-label={`${isOpen ? "收起" : "展开"}${group.categoryName ?? ""}`}
            disabled={group.children.length === 0}
            onClick={() => folded.delete(group) || folded.add(group)}
          />
          {props.row(group, group)}
        </div>
        <ul hidden={!isOpen}>
          {group.children.map((child, at) => (
            <li key={at} id={idOf(child)} class={[css.category, css.child]}>
              {props.row(child, group)}
            </li>
          ))}
        </ul>
      </li>
    );
  };
  const draw = (groups: GoodsCategoryGroup[]) =>
    groups.length ? <ul>{groups.map(drawGroup)}</ul> : <Nothing text="暂无分类" />;
  return () => <LoadedView loaded={state.groups} what="分类" draw={draw} />;
});

const CategoryManager = defineComponent((props: { merchantCode?: MerchantCode }) => {
  const state = new CategoryState(props.merchantCode);
  const root = useFirstField();
  // The panel passes a first-level category as its own `group`, so identity tells the level.
  // Deleting 4 inside 3 passes 3 as parent and filters its children; deleting 3 itself passes null
  // and filters the first level.
  const remove = async (category: GoodsCategoryBean, group: GoodsCategoryGroup) =>
    (await confirm(category.categoryName ?? "", { title: "确定删除此分类？", danger: true })) &&
    state.remove(category, category === group ? null : group);
  const row: PanelProps["row"] = (category, group) => (
    <>
      <span class={css.categoryName}>{category.categoryName}</span>
      {category === group && (
        <Button small look="second" onClick={() => state.add(group)}>
          ＋子分类
        </Button>
      )}
      <Button
        plain
        look="danger"
        icon="icon_delete"
        aria-label={`删除${category.categoryName ?? ""}`}
        onClick={() => remove(category, group)}
      />
    </>
  );
  // Adds with a null parent, so at the first level. The ＋子分类 buttons in the rows send the name
  // from this same field.
  const suffix = () => (
    <Button small onClick={() => state.add(null)}>
      ＋添加
    </Button>
  );
  return () => (
    <div ref={root} class={css.manager}>
      <LinearLayout label="新增分类" placeholder="请输入" {...bind(state, "name")} v-slots={{ suffix }} />
      <div class={css.categories}>
        <CategoryPanel state={state} row={row} />
      </div>
    </div>
  );
});

const CategoryPicker = defineComponent(
  (props: { given: SelectCategoryParams; onChoose: (category: GoodsCategoryBean) => void }) => {
    const { data, merchantCode, dataGroup } = props.given;
    const state = new CategoryState(merchantCode);
    // An empty list is not set, as `draw` would show it as 暂无分类 although the categories have not
    // been read yet.
    if (dataGroup?.length) state.groups.set(dataGroup);
    /** The selected category. If two have the same id, the first. */
    const chosen = computed(() =>
      state.groups.value
        ?.flatMap((group) => [group, ...group.children])
        .find(({ categoryId }) => categoryId !== null && categoryId === data?.categoryId),
    );
    // Compares objects and not ids, so one row at most is marked even if ids repeat. Null ids are
    // left out of the search, so a category without an id is never marked.
    const row = (category: GoodsCategoryBean) => {
      const isChosen = category === chosen.value;
      return (
        <button type="button" class={css.categoryName} aria-pressed={isChosen} onClick={() => props.onChoose(category)}>
          {category.categoryName}
          {isChosen && <Picture name="ic_check" size={20} />}
        </button>
      );
    };
    return () => <CategoryPanel state={state} row={row} />;
  },
);

/** Adds and deletes the categories of a store's mall. */
export const showCategoryManager = (merchantCode: MerchantCode) =>
  showSheet((sheet) => () => (
    <SheetFrame tall title="分类管理" v-slots={{ bottom: () => <Button onClick={() => sheet.leave()}>完成</Button> }}>
      <CategoryManager merchantCode={merchantCode} />
    </SheetFrame>
  ));

/** Asks for one category of either level. */
export const showCategoryPicker = (given: SelectCategoryParams) =>
  showSheet<GoodsCategoryBean>((sheet) => () => (
    <SheetFrame tall title="分类">
      <CategoryPicker given={given} onChoose={(category: GoodsCategoryBean) => sheet.close(category)} />
    </SheetFrame>
  ));

// The two sheets above as pages, for opening by path.

export const ClassificationManagerPage = page<StoreParams>("ClassificationManagerPage", ({ data }, self) => {
  // Leaving has nothing to save, since each addition or deletion was sent when it was made.
  const bottom = () => (
    <BottomBar>
      <Button onClick={() => self.leave()}>完成</Button>
    </BottomBar>
  );
  return () => (
    <PageFrame title="分类管理" background="var(--card)" v-slots={{ bottom }}>
      <CategoryManager merchantCode={data?.merchantCode} />
    </PageFrame>
  );
});

/**
 * A tap on a category closes the page with it as the result; there is no separate step to confirm.
 */
export const SelectCateGoryPage = page<SelectCategoryParams, GoodsCategoryBean>(
  "SelectCateGoryPage",
  (given, self) => () => (
    <PageFrame title="分类" background="var(--card)">
      <CategoryPicker given={given} onChoose={(category: GoodsCategoryBean) => self.close(category)} />
    </PageFrame>
  ),
);
