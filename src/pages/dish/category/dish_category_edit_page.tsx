import { BottomBar } from "#/common/widgets/bottom_bar";
import { ButtonTips } from "#/common/widgets/button_tips";
import { confirm } from "#/common/widgets/comm_dialog";
import { LinearLayout } from "#/common/widgets/form_rows";
import { LoadFailed } from "#/common/widgets/load_failed";
import { PageFrame } from "#/common/widgets/page_frame";
import type { Id } from "#/model/record";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { guarded } from "#/utils/guarded";
import { DishCategoryEditPageState } from "./dish_category_edit_page_state";

/** Makes a category of dishes, gives one another name, or deletes it. */
export const DishCategoryEditPage = page<StoreParams & { id?: Id }, "">(
  "DishCategoryEditPage",
  ({ data = null, id }, self) => {
    const state = new DishCategoryEditPageState(data, id);
    const save = guarded(async () => {
      if (await state.save()) self.close("");
    });
    const remove = guarded(async () => {
      if (!(await confirm("确定删除此分类？", { title: "温馨提示" }))) return;
      if (await state.remove()) self.close("");
    });
    const type = (text: string) => {
      state.name = text;
    };
    if (state.isEdited) void state.load();

    const form = () => {
      if (state.ready) {
        return (
          <LinearLayout
            label="名称"
            tips="*"
            value={state.name}
            placeholder="例如：热菜，饮品"
            alignEnd
            onInput={type}
          />
        );
      }
      return !state.loading && <LoadFailed what="分类" onRetry={() => state.load()} />;
    };
    const bottom = () => (
      <BottomBar>
        {state.isEdited && <ButtonTips outlined title="删除" disabled={!state.ready} onClick={remove} />}
        <ButtonTips title="保存" disabled={!state.ready} onClick={save} />
      </BottomBar>
    );
    return () => <PageFrame title={state.isEdited ? "编辑分类" : "新建分类"} v-slots={{ default: form, bottom }} />;
  },
);
