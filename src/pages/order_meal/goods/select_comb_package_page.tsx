import { defineComponent } from "vue";
import { CountField } from "#/common/widgets/number_field";
import type { GoodsModel } from "#/model/dish/dish_goods_resp";
import type { OrderMenuGoods } from "#/model/order_meal/order_menu_bean";
import type { Id } from "#/model/record";
import { open } from "#/overlay/stack";
import { toast } from "#/overlay/toast";
import { Chips, ChoiceRow, ChoiceSheet } from "./choice_sheet";
import { SelectCombPackagePageState } from "./select_comb_package_page_state";

/** The dishes of a combo. */
export const SelectCombPackagePage = defineComponent(
  (props: { state: SelectCombPackagePageState; onClose: () => void; onConfirm: () => void }) => {
    const { state } = props;
    return () => (
      <ChoiceSheet choice={state} onClose={props.onClose} onConfirm={props.onConfirm}>
        <ChoiceRow title="数量">
          <CountField
            label="数量"
            value={state.count}
            max={state.maxSelectNum}
            onLimit={() => toast("已达最大可选数量")}
            onChange={(count) => {
              state.count = count;
            }}
          />
        </ChoiceRow>
        {state.goods.goodsMeal?.map((group, i) => (
          <Chips
            key={i}
            title={group.mealName ?? ""}
            labels={(group.goodsList ?? []).map((one) => one.goodsName ?? one.skuName ?? "")}
            selected={state.mealIndexes[i]!}
            onSelect={(index) => {
              state.mealIndexes[i] = index;
            }}
          />
        ))}
      </ChoiceSheet>
    );
  },
);

/** Has a combo put together: the line for the cart, or undefined when the sheet was closed. */
export function selectCombPackage(goods: GoodsModel, memberLevelId: Id): Promise<OrderMenuGoods | undefined> {
  const state = new SelectCombPackagePageState(goods, memberLevelId);
  const sheet = open<OrderMenuGoods>({
    look: "sheet",
    draw: () => (
      <SelectCombPackagePage state={state} onClose={() => sheet.close()} onConfirm={() => sheet.close(state.line)} />
    ),
  });
  return sheet.result;
}
