import { bind } from "#/common/form";
import { LinearLayout } from "#/common/widgets/form_rows";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { DishBatchState } from "./dish_batch_state";
import { CategoryRow, PriceRows } from "./dish_rows";
import { listEditor } from "./list_editor";

/** Several simple dishes at once. */
export const DishBatchCreatePage = page<StoreParams, true>("DishBatchCreatePage", ({ data = null }, self) => {
  const state = new DishBatchState(data);
  return listEditor({
    title: "批量新建商品",
    block: "",
    add: "新建商品",
    state,
    view: (dish) => (
      <>
        <LinearLayout label="名称" required placeholder="请输入菜品名称" {...bind(dish, "goodsName")} />
        <CategoryRow
          label="分类"
          categories={dish.goodsCategory ?? []}
          store={data}
          onChoose={(category) => {
            dish.goodsCategory = [category];
          }}
        />
        <PriceRows price={dish.goodsSku![0]!.skuPrice!} names={["skuPrice", "skuMemberPrice"]} />
      </>
    ),
    onSave: async (dishes) => {
      if (dishes.length > 0 && (await state.save())) self.close(true);
    },
  });
});
