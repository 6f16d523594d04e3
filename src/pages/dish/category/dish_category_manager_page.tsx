import { defineComponent } from "vue";
import * as Requests from "../../../api/network/requests/dish";
import { accepted } from "../../../common/base/base_presenter";
import { BottomBar } from "../../../common/widgets/bottom_bar";
import { ButtonTips } from "../../../common/widgets/button_tips";
import { LoadFailed } from "../../../common/widgets/load_failed";
import { PageFrame } from "../../../common/widgets/page_frame";
import { Picture } from "../../../common/widgets/picture";
import { RefreshView } from "../../../common/widgets/refresh_view";
import type { CategoryModel } from "../../../model/dish/dish_category_list_resp";
import type { MerchantList } from "../../../model/merchant_list_resp";
import type { Id } from "../../../model/record";
import * as Application from "../../../router/application";
import { page } from "../../../router/page";
import type { StoreParams } from "../../../router/path";
import { Routes } from "../../../router/routes";
import { writeJson } from "../../../utils/json";
import { Observed } from "../../../utils/observed";
import { categoryStore } from "./category_store";
import css from "./dish_category_manager_page.module.css";

class DishCategoryManagerPageState extends Observed {
  /** null until they are there. */
  categories: CategoryModel[] | null = null;
  loading = false;

  constructor(private readonly store: MerchantList | null) {
    super();
  }

  async load() {
    this.loading = true;
    try {
      const body = writeJson({ merchant_code: categoryStore(this.store) });
      const reply = await Requests.requestDishCategoryList(body);
      if (accepted(reply)) this.categories = reply.data ?? [];
    } finally {
      this.loading = false;
    }
  }
}

interface CardProps {
  category: CategoryModel;
  /** Both are there for what the page is about: choosing or changing. */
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
      <li class={css.card}>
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
      </li>
    );
  };
});

const TITLES = { manage: "分类管理", selected: "选择分类" };

/** A store's dish categories: to pick a dish's own ("selected"), or to make and change them. */
export const DishCategoryManagerPage = page<StoreParams & { source?: keyof typeof TITLES }, CategoryModel>(
  "DishCategoryManagerPage",
  ({ data = null, source }, self) => {
    const state = new DishCategoryManagerPageState(data);
    const isPicker = source === "selected";
    const choose = isPicker ? (category: CategoryModel) => self.close(category) : undefined;
    const change = async (id?: Id) => {
      const changed = await Application.pushForResult(Routes.dishCategoryEditPage, { id, data });
      if (changed !== undefined) await state.load();
    };
    void state.load();

    const list = () => (
      <RefreshView onRefresh={() => state.load()}>
        <ul class={css.page}>
          {state.categories?.map((category) => (
            <Card
              key={String(category.id)}
              category={category}
              onChoose={choose}
              onEdit={isPicker ? undefined : change}
            />
          ))}
          {state.categories?.length === 0 && <li class={css.none}>暂无分类</li>}
        </ul>
        {!state.categories && !state.loading && <LoadFailed what="分类" onRetry={() => state.load()} />}
      </RefreshView>
    );
    const bottom = () =>
      !isPicker && (
        <BottomBar>
          <ButtonTips title="新增分类" onClick={() => change()} />
        </BottomBar>
      );
    return () => <PageFrame title={source ? TITLES[source] : ""} v-slots={{ default: list, bottom }} />;
  },
);
