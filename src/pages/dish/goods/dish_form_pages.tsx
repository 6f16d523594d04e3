import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { confirm } from "#/common/widgets/comm_dialog";
import { LoadedView } from "#/common/widgets/loaded_view";
import { PageFrame } from "#/common/widgets/page_frame";
import type { Id } from "#/model/record";
import { keyboard } from "#/overlay/keyboard";
import { SpuType } from "#/pages/dish/dish_codes";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { guarded } from "#/utils/guarded";
import { DishForm } from "./dish_form";
import css from "./dish_form.module.css";
import { type DishFormKind, DishFormState } from "./dish_form_state";

const dishForm = (name: string, kind: DishFormKind) =>
  page<StoreParams & { goodsId: Id }, true | "again">(name, ({ data = null, goodsId }, self) => {
    const state = new DishFormState(kind, data, goodsId);
    const save = async (result: true | "again") => {
      if (await state.save()) self.close(result);
    };
    const remove = guarded(async () => {
      if ((await confirm("确定删除此菜品？", { danger: true })) && (await state.delete())) self.close(true);
    });
    if (kind.edit) void state.loaded.load();

    const form = () => <LoadedView loaded={state.loaded} what="菜品" draw={() => <DishForm state={state} />} />;
    const actions = () =>
      kind.details && (
        <Button plain look="danger" disabled={!state.loaded.value} onClick={remove}>
          删除
        </Button>
      );
    // A numeric keyboard that covers the page has no key to close it.
    const done = () => (
      <div class={css.done}>
        <Button plain look="main" onClick={() => (document.activeElement as HTMLElement).blur()}>
          完成
        </Button>
      </div>
    );
    const buttons = () => (
      <BottomBar>
        {!kind.edit && (
          <Button look="second" onClick={() => save("again")}>
            保存并继续添加
          </Button>
        )}
        <Button disabled={!state.loaded.value} onClick={() => save(true)}>
          保存
        </Button>
      </BottomBar>
    );
    const bottom = () => (state.isTypingLimit && keyboard.covers ? done() : buttons());
    return () => <PageFrame title={kind.title} v-slots={{ actions, default: form, bottom }} />;
  });

export const DishesAddPage = dishForm("DishesAddPage", { title: "新建菜品", spuType: SpuType.standard });
export const DishesAddWeighPage = dishForm("DishesAddWeighPage", { title: "新建菜品", spuType: SpuType.weighed });
export const DishesAddPackagePage = dishForm("DishesAddPackagePage", { title: "新建套餐", spuType: SpuType.setMeal });
export const DishesEditPage = dishForm("DishesEditPage", {
  title: "编辑菜品",
  edit: true,
  keepSpecs: true,
  details: true,
});
export const DishesEditPackagePage = dishForm("DishesEditPackagePage", {
  title: "编辑套餐菜品",
  edit: true,
  spuType: SpuType.setMeal,
});
