import { bind } from "#/common/form";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { confirm } from "#/common/widgets/comm_dialog";
import { LinearGroup, LinearLayout } from "#/common/widgets/form_rows";
import { LoadedView } from "#/common/widgets/loaded_view";
import { PageFrame } from "#/common/widgets/page_frame";
import type { Id } from "#/model/record";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { guarded } from "#/utils/guarded";
import { DishCategoryEditPageState } from "./dish_category_edit_page_state";

/** Makes a category of dishes, gives one another name, or deletes it. */
export const DishCategoryEditPage = page<StoreParams & { id?: Id }>(
  "DishCategoryEditPage",
  ({ data = null, id }, self) => {
    const state = new DishCategoryEditPageState(data, id);
    const save = guarded(async () => {
      if (await state.save()) self.close();
    });
    const remove = guarded(async () => {
      if (!(await confirm("确定删除此分类？", { title: "温馨提示", danger: true }))) return;
      if (await state.remove()) self.close();
    });
    if (state.isEdited) void state.category.load();

    const rows = () => (
      <LinearGroup style={{ marginTop: "12px" }}>
        <LinearLayout label="名称" required placeholder="例如：热菜，饮品" {...bind(state, "name")} />
      </LinearGroup>
    );
    const form = () => <LoadedView loaded={state.category} what="分类" draw={rows} />;
    const bottom = () => (
      <BottomBar>
        {state.isEdited && (
          <Button look="danger" disabled={!state.category.value} onClick={remove}>
            删除
          </Button>
        )}
        <Button disabled={!state.category.value} onClick={save}>
          保存
        </Button>
      </BottomBar>
    );
    return () => <PageFrame title={state.isEdited ? "编辑分类" : "新建分类"} v-slots={{ default: form, bottom }} />;
  },
);
