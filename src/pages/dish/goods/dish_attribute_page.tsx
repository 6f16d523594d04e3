import { defineComponent } from "vue";
import { bind } from "#/common/form";
import { askText } from "#/common/widgets/comm_dialog";
import { DragList } from "#/common/widgets/drag_list";
import { LinearLayout } from "#/common/widgets/form_rows";
import { Picture } from "#/common/widgets/picture";
import { GoodsAttr } from "#/model/dish/dish_goods_resp";
import { page } from "#/router/page";
import { getIntByValueStr } from "#/utils/num_util";
import * as StringTool from "#/utils/string_tool";
import { AttributeTiles } from "./attribute_tiles";
import css from "./dish_attribute_page.module.css";
import { listEditor } from "./list_editor";
import { copiesOf, ListEditorState } from "./list_editor_state";

interface Params {
  data: GoodsAttr[] | null;
  goodsName: string | null;
}

/** An attribute's name and its options, which are put in order by dragging. */
const AttributeGridWidget = defineComponent((props: { attr: GoodsAttr }) => {
  const state = new AttributeTiles(props.attr);
  const add = async () => state.add((await askText({ title: "添加属性", placeholder: "请输入属性选项" })) ?? "");
  const tile = (key: string) => {
    const index = getIntByValueStr(key);
    const option = state.tiles[index] ?? null;
    if (option === null) {
      return (
        <button type="button" class={[css.tile, css.add]} onClick={add}>
          添加选项
        </button>
      );
    }
    return (
      <div class={css.tile}>
        <span class={css.text}>{option}</span>
        <button
          key={state.tiles.length}
          type="button"
          class={css.delete}
          aria-label={`删除${option}`}
          onClick={() => state.remove(index)}
        >
          <Picture name="ic_attr_del" size={18} />
        </button>
      </div>
    );
  };
  return () => (
    <>
      <LinearLayout label="名称" required placeholder="请输入属性名称" {...bind(props.attr, "name")} />
      <div class={css.options}>
        <h2 class={css.title}>属性选项（拖动可排序）</h2>
        <DragList
          class={css.grid}
          keys={state.tiles.map((_, i) => String(i))}
          item={tile}
          exchange
          hold={500}
          onSort={(keys: string[]) => state.sort(keys.map(getIntByValueStr))}
        />
      </div>
    </>
  );
});

/** What guests may choose without a difference in price. An attribute that was left empty is dropped. */
export const DishAttributePage = page<Params, GoodsAttr[]>("DishAttributePage", ({ data, goodsName }, self) =>
  listEditor({
    title: "属性设置",
    owner: ["当前菜品", goodsName],
    block: "属性",
    add: "添加属性",
    state: new ListEditorState(copiesOf(GoodsAttr, data), {
      blank: () => new GoodsAttr({ name: "" }),
      checks: ({ name, valueList }) => [!name && valueList.length > 0 && "请输入属性名称"],
    }),
    view: (attr) => <AttributeGridWidget attr={attr} />,
    onSave: (attributes) => self.close(attributes.filter(({ name }) => StringTool.isNotEmpty(name))),
  }),
);
