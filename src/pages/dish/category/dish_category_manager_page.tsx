import { defineComponent } from "vue";
import * as Requests from "#/api/network/requests/dish";
import { ONLY_200, okOrToast } from "#/common/base/base_presenter";
import { wholeList } from "#/common/base/page_readers";
import { keepsFresh } from "#/common/keeps_fresh";
import { PagedList } from "#/common/paged_list";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { ListView } from "#/common/widgets/list_view";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import type { CategoryModel } from "#/model/dish/dish_category_list_resp";
import type { Id } from "#/model/record";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { cateringStoreOrOwn } from "#/services/store_scope";
import css from "./dish_category_manager_page.module.css";

interface CardProps {
  category: CategoryModel;
  /** The picker gives `onChoose`, the manager `onEdit`. */
  onChoose?: (category: CategoryModel) => void;
  onEdit?: (id: Id) => void;
}
/** A first-level category, which unfolds to those below it. */
const Card = defineComponent((props: CardProps) => {
  const toggle = () => {
    props.category.expanded = !props.category.expanded;
  };
  const content = (category: CategoryModel) => {
    const { onChoose, onEdit } = props;
    return (
      <>
        {onChoose ? (
          <button type="button" class={css.name} onClick={() => onChoose(category)}>
            {category.name}
          </button>
        ) : (
          <span class={css.name}>{category.name}</span>
        )}
        {onEdit && (
          <button
            type="button"
            class={css.icon}
            aria-label={`编辑${category.name}`}
            onClick={() => onEdit(category.id)}
          >
            <Picture name="ic_category_edit" size={18} />
          </button>
        )}
      </>
    );
  };
  return () => {
    const { category } = props;
    const { name, expanded } = category;
    const children = category.childrenCategory ?? [];
    return (
      <section class={css.card}>
        <div class={css.row}>
          {children.length > 0 && (
            <button
              type="button"
              class={css.icon}
              aria-label={`${expanded ? "收起" : "展开"}${name}`}
              aria-expanded={expanded}
              onClick={toggle}
            >
              <Picture name={expanded ? "ic_arrow_bottom" : "ic_arrow_right"} size={18} />
            </button>
          )}
          {content(category)}
        </div>
        <ul
          class={[css.children, !expanded && css.folded]}
          style={{ height: expanded ? `${50 * children.length}px` : 0 }}
        >
          {children.map((child) => (
            <li key={String(child.id)} class={[css.row, css.child]}>
              {content(child)}
            </li>
          ))}
        </ul>
      </section>
    );
  };
});

const TITLES = { manage: "分类管理", selected: "选择分类" };

/** A store's dish categories: to pick a dish's own ("selected"), or to make and change them. */
export const DishCategoryManagerPage = page<StoreParams & { source?: keyof typeof TITLES }, CategoryModel>(
  "DishCategoryManagerPage",
  ({ data = null, source }, self) => {
    const categories = new PagedList<CategoryModel>(async () => {
      const reply = await Requests.requestDishCategoryList({ merchant_code: cateringStoreOrOwn(data) });
      return okOrToast(reply, ONLY_200) ? wholeList(reply.data) : null;
    });
    const isPicker = source === "selected";
    const choose = isPicker ? (category: CategoryModel) => self.close(category) : undefined;
    const change = (id?: Id) => Application.push(Routes.dishCategoryEditPage, { id, data });
    keepsFresh(categories);
    const row = (category: CategoryModel) => (
      <Card key={String(category.id)} category={category} onChoose={choose} onEdit={isPicker ? undefined : change} />
    );
    const list = () => <ListView list={categories} row={row} empty="暂无分类" />;
    const bottom = () =>
      !isPicker && (
        <BottomBar>
          <Button onClick={() => change()}>新增分类</Button>
        </BottomBar>
      );
    return () => <PageFrame title={source ? TITLES[source] : ""} v-slots={{ default: list, bottom }} />;
  },
);
