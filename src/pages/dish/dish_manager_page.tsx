import { defineComponent } from "vue";
import { keepsFresh } from "#/common/keeps_fresh";
import { Button } from "#/common/widgets/button";
import { CategoryListView } from "#/common/widgets/category_list_view";
import { DragList } from "#/common/widgets/drag_list";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import type { GoodsModel } from "#/model/dish/dish_goods_resp";
import { toast } from "#/overlay/toast";
import type { PictureName } from "#/resource/pictures";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { guarded } from "#/utils/guarded";
import { SpuType } from "./dish_codes";
import { DishItem } from "./dish_item";
import css from "./dish_manager_page.module.css";
import { DishManagerPageState } from "./dish_manager_page_state";

const Row = defineComponent((props: { dish: GoodsModel; sorting: boolean; onOpen: (dish: GoodsModel) => unknown }) => {
  const open = () => props.onOpen(props.dish);
  return () => {
    const { dish, sorting } = props;
    const unit = dish.goodsShow?.goodsUnit;
    const end = () => <Picture name={sorting ? "ic_drag" : "ic_arrow_right"} size={18} class={css.arrow} />;
    return (
      <DishItem
        image={dish.image}
        name={dish.goodsName}
        price={dish.goodsPrice?.goodsPrice}
        unit={unit ? unit : "份"}
        onClick={open}
        v-slots={{ end }}
      />
    );
  };
});

/** Menu management: a store's dishes and their sort order, with links to all dish functions. */
export const DishManagerPage = page<StoreParams>("DishManagerPage", ({ data = null }) => {
  const state = new DishManagerPageState(data);
  const { dishes } = state;
  const toggleSorting = guarded(() => state.toggleSorting());
  keepsFresh(dishes);

  const edit = ({ goodsId, goodsSpuType }: GoodsModel) => {
    if (state.sorting) return;
    if (goodsSpuType === SpuType.standard || goodsSpuType === SpuType.weighed)
      return Application.push(Routes.dishesEditPage, { goodsId, data });
    if (goodsSpuType === SpuType.setMeal) return Application.push(Routes.dishesEditPackagePage, { goodsId, data });
    toast("当前只支持编辑普通商品", { centered: true });
  };
  const manageCategories = () => Application.push(Routes.dishCategoryManagerPage, { source: "manage", data });
  const create = () => Application.push(Routes.dishTypePage, { data });
  const createMany = () => Application.push(Routes.dishBatchCreatePage, { data });

  const row = (dish: GoodsModel) => (
    <Row key={String(dish.goodsId)} dish={dish} sorting={state.sorting} onOpen={edit} />
  );
  const rows = (items: GoodsModel[]) => {
    const byKey = new Map(items.map((dish) => [String(dish.goodsId), dish]));
    return (
      <DragList
        keys={[...byKey.keys()]}
        item={(key: string) => row(byKey.get(key)!)}
        onSort={(keys: string[]) => state.sort(keys)}
        hold={300}
      />
    );
  };
  const head = () =>
    dishes.list &&
    dishes.list.rows.length > 0 && (
      <div class={css.head}>
        <h2 class={css.category}>{dishes.category?.name}</h2>
        <Button
          plain
          small
          look="main"
          class={css.sort}
          icon="ic_sort"
          disabled={dishes.list.isOutdated}
          onClick={toggleSorting}
        >
          {state.sorting ? "保存" : "排序"}
        </Button>
      </div>
    );
  const action = (label: string, icon: PictureName, onClick: () => unknown) => (
    <button type="button" class={css.action} onClick={onClick}>
      <Picture name={icon} size={17} />
      {label}
    </button>
  );
  const bottom = () => (
    <footer class={css.bar}>
      {action("分类管理", "ic_tabbar_category", manageCategories)}
      {action("新建菜品", "ic_tabbar_new", create)}
      {action("批量新建", "ic_tabbar_batch_new", createMany)}
    </footer>
  );
  return () => (
    <PageFrame
      title="菜品管理"
      background="var(--card)"
      v-slots={{
        default: () => <CategoryListView state={dishes} row={row} rows={rows} v-slots={{ head }} />,
        bottom,
      }}
    />
  );
});
