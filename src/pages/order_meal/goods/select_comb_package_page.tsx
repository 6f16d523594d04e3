/*
 * Lets the user choose one dish from each group of a combo, and how many combos to order.
 * `selectCombPackage` creates the state and shows the sheet, whose controls write straight to that
 * state. On confirmation, the state is turned into a cart line, which closes the sheet as its
 * result.
 */
import { defineComponent } from "vue";
import { bind } from "#/common/form";
import { CountField } from "#/common/widgets/number_field";
import { showSheet } from "#/common/widgets/sheet";
import type { GoodsModel } from "#/model/dish/dish_goods_resp";
import type { OrderMenuGoods } from "#/model/order_meal/order_menu_bean";
import type { Id } from "#/model/record";
import { toast } from "#/overlay/toast";
import { Chips, ChoiceSheet, CountRow } from "./choice_sheet";
import { SelectCombPackagePageState } from "./select_comb_package_page_state";

/** The dishes of a combo. */
export const SelectCombPackagePage = defineComponent(
  (props: { state: SelectCombPackagePageState; onConfirm: () => void }) => {
    const { state } = props;
    return () => (
      <ChoiceSheet choice={state} onConfirm={props.onConfirm}>
        <CountRow title="数量">
          <CountField
            label="数量"
            {...bind(state, "count")}
            max={state.maxSelectNum}
            onLimit={() => toast("已达最大可选数量")}
          />
        </CountRow>
        {state.goods.goodsMeal?.map((group, i) => (
          <Chips
            key={i}
            title={group.mealName ?? ""}
            labels={(group.goodsList ?? []).map((one) => one.goodsName ?? one.skuName ?? "")}
            selected={state.mealIndexes[i]!}
            onSelect={(index) => {
              // `i` is the group and `index` the dish in its `goodsList`. With two groups,
              // choosing the second dish of the first turns [0, 0] into [1, 0]. The labels must
              // keep the order of `goodsList`, since `specText` looks the name up by this index.
              state.mealIndexes[i] = index;
            }}
          />
        ))}
      </ChoiceSheet>
    );
  },
);

/** Asks for the dishes of a combo: the line for the cart, or undefined when the sheet was closed. */
export function selectCombPackage(goods: GoodsModel, memberLevelId: Id): Promise<OrderMenuGoods | undefined> {
  const state = new SelectCombPackagePageState(goods, memberLevelId);
  // `state.line` is read only on confirmation, so it holds the last choices and count.
  return showSheet<OrderMenuGoods>((sheet) => () => (
    <SelectCombPackagePage state={state} onConfirm={() => sheet.close(state.line)} />
  ));
}
