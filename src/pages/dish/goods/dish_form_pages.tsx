import { BottomBar } from "#/common/widgets/bottom_bar";
import { ButtonTips } from "#/common/widgets/button_tips";
import { FlatButton } from "#/common/widgets/buttons";
import { LoadFailed } from "#/common/widgets/load_failed";
import { PageFrame } from "#/common/widgets/page_frame";
import type { Id } from "#/model/record";
import { keyboard } from "#/overlay/keyboard";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { guarded } from "#/utils/guarded";
import { DishForm } from "./dish_form";
import css from "./dish_form.module.css";
import { type DishFormKind, DishFormState, SpuType } from "./dish_form_state";

const dishForm = (name: string, kind: DishFormKind) =>
  page<StoreParams & { goodsId: Id }, "true" | "">(name, ({ data = null, goodsId }, self) => {
    const state = new DishFormState(kind, data, goodsId);
    const save = guarded(async (goOn: boolean) => {
      if (await state.save()) self.close(goOn ? "true" : "");
    });
    const remove = guarded(async () => {
      if (await state.delete()) self.close("");
    });
    if (kind.edit) void state.load();

    const form = () =>
      state.isThere ? (
        <DishForm state={state} />
      ) : (
        !state.loading && <LoadFailed what="菜品" onRetry={() => state.load()} />
      );
    const actions = () =>
      kind.details && (
        <FlatButton class={css.delete} disabled={!state.isThere} onClick={remove}>
          删除
        </FlatButton>
      );
    // A numeric keyboard that covers the page has no key to close it.
    const done = () => (
      <div class={css.done}>
        <FlatButton onClick={() => (document.activeElement as HTMLElement).blur()}>完成</FlatButton>
      </div>
    );
    const buttons = () => (
      <BottomBar>
        {!kind.edit && <ButtonTips outlined title="保存并继续添加" onClick={() => save(true)} />}
        <ButtonTips title="保存" disabled={!state.isThere} onClick={() => save(false)} />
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
