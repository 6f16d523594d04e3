import { defineComponent } from "vue";
import { LinearLayout, SwitchLayout } from "#/common/widgets/form_rows";
import { NumberField } from "#/common/widgets/number_field";
import { GoodsMeal } from "#/model/dish/dish_goods_resp";
import type { MerchantList } from "#/model/merchant_list_resp";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import * as ListTool from "#/utils/list_tool";
import * as StringTool from "#/utils/string_tool";
import { listEditor } from "./list_editor";
import { copiesOf, ListEditorState } from "./list_editor_state";

interface Params {
  data: GoodsMeal[] | null;
  goodsName: string | null;
  merchant: MerchantList | null;
}

/** What keeps a group from being ordered. */
function missingInMeal({ mealName, mealSelectCnt, goodsList }: GoodsMeal) {
  if (!StringTool.isNotEmpty(mealName)) return "请输入组合名称";
  if (!mealSelectCnt) return "请输入可选数量";
  return ListTool.isEmpty(goodsList) ? "请选择商品" : null;
}

/** A group of dishes from which guests choose. */
const DishComboWidget = defineComponent((props: { meal: GoodsMeal; merchant: MerchantList | null }) => {
  const chooseDishes = async () => {
    const { meal, merchant } = props;
    const chosen = await Application.pushForResult(Routes.dishSelectPage, { data: meal.goodsList, merchant });
    if (chosen) meal.goodsList = chosen;
  };
  return () => {
    const { meal } = props;
    const count = ListTool.length(meal.goodsList);
    return (
      <>
        <LinearLayout
          label="组合名称"
          tips="*"
          alignEnd
          value={meal.mealName ?? ""}
          placeholder="请输入组合名称"
          onInput={(name) => {
            meal.mealName = name;
          }}
        />
        <LinearLayout label="可选数量" tips="*" alignEnd>
          <NumberField
            value={meal.mealSelectCnt === 0 ? null : meal.mealSelectCnt}
            placeholder="请输入可选数量"
            onChange={(value: number | null) => {
              meal.mealSelectCnt = value ?? 0;
            }}
          />
        </LinearLayout>
        <SwitchLayout
          content="重复选择*"
          value={meal.mealSelectRepeat !== 0}
          onChange={(on) => {
            meal.mealSelectRepeat = on ? 1 : 0;
          }}
        />
        <LinearLayout
          label="套餐菜品"
          tips="*"
          alignEnd
          value={count > 0 ? `已选${count}件` : ""}
          placeholder="请选择"
          arrow
          onClick={chooseDishes}
        />
      </>
    );
  };
});

/** The groups of a set meal. */
export const DishAddComboPage = page<Params, GoodsMeal[]>("DishAddComboPage", ({ data, goodsName, merchant }, self) =>
  listEditor({
    title: "组合商品",
    owner: ["当前套餐", goodsName],
    block: "组合",
    add: "添加组合",
    state: new ListEditorState(copiesOf(GoodsMeal, data), {
      blank: () => new GoodsMeal({ mealSelectRepeat: 0 }),
      missing: missingInMeal,
    }),
    view: (meal) => <DishComboWidget meal={meal} merchant={merchant} />,
    onSave: (meals) => self.close(meals),
  }),
);
