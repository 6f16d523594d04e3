import { defineComponent } from "vue";
import { bind } from "#/common/form";
import { LinearLayout, SwitchLayout } from "#/common/widgets/form_rows";
import { NumberField } from "#/common/widgets/number_field";
import { GoodsMeal } from "#/model/dish/dish_goods_resp";
import type { MerchantList } from "#/model/merchant_list_resp";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import * as ListTool from "#/utils/list_tool";
import { listEditor } from "./list_editor";
import { copiesOf, ListEditorState } from "./list_editor_state";

interface Params {
  data: GoodsMeal[] | null;
  goodsName: string | null;
  merchant: MerchantList | null;
}

const checksOf = ({ mealName, mealSelectCnt, goodsList }: GoodsMeal) => [
  !mealName && "请输入组合名称",
  !mealSelectCnt && "请输入可选数量",
  ListTool.isEmpty(goodsList) && "请选择商品",
];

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
        <LinearLayout label="组合名称" required placeholder="请输入组合名称" {...bind(meal, "mealName")} />
        <LinearLayout label="可选数量" required>
          <NumberField
            value={meal.mealSelectCnt === 0 ? null : meal.mealSelectCnt}
            placeholder="请输入可选数量"
            onChange={(value: number | null) => {
              meal.mealSelectCnt = value ?? 0;
            }}
          />
        </LinearLayout>
        <SwitchLayout
          content="重复选择"
          required
          value={meal.mealSelectRepeat !== 0}
          onChange={(on) => {
            meal.mealSelectRepeat = on ? 1 : 0;
          }}
        />
        <LinearLayout
          label="套餐菜品"
          required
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
      checks: checksOf,
    }),
    view: (meal) => <DishComboWidget meal={meal} merchant={merchant} />,
    onSave: (meals) => self.close(meals),
  }),
);
