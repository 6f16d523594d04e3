/*
 * Collects the choices for one dish: count, specification, attribute values and add-ons.
 * `selectMultiSpec` creates a state for each sheet, and the controls write their choices into it.
 * Price and description are getters of that state, so nothing has to be recalculated here after a
 * change. Confirming closes the sheet with the cart line built from the state.
 */
import { defineComponent } from "vue";
import { bind } from "#/common/form";
import { CountField } from "#/common/widgets/number_field";
import { showSheet } from "#/common/widgets/sheet";
import type { GoodsModel } from "#/model/dish/dish_goods_resp";
import type { OrderMenuGoods } from "#/model/order_meal/order_menu_bean";
import type { Id } from "#/model/record";
import * as ListTool from "#/utils/list_tool";
import { Chips, ChoiceSection, ChoiceSheet, CountRow } from "./choice_sheet";
import { SelectMultiSpecPageState } from "./select_multi_spec_page_state";

/** The specification, attributes and add-ons of a dish. */
export const SelectMultiSpecPage = defineComponent(
  (props: { state: SelectMultiSpecPageState; onConfirm: () => void }) => {
    const { state } = props;
    const { goods } = state;
    return () => (
      <ChoiceSheet choice={state} onConfirm={props.onConfirm}>
        <CountRow title="数量">
          <CountField label="数量" {...bind(state, "count")} digits={4} />
        </CountRow>
        {state.skus.length > 0 && (
          <Chips
            title="规格"
            labels={state.skus}
            selected={state.skuIndex}
            onSelect={(index) => {
              // This index is also used on `goods.goodsSku` to find the price. It fits both
              // because `state.skus` maps that list one to one, without filtering or sorting.
              state.skuIndex = index;
            }}
          />
        )}
        {goods.goodsAttr?.map((attr, i) => (
          <Chips
            key={i}
            title={attr.name ?? ""}
            labels={attr.valueList}
            selected={state.attrIndexes[i]!}
            onSelect={(index) => {
              // Each attribute has exactly one value, the first to begin with. For the values 热
              // and 冰, choosing 冰 stores 1 at position `i`.
              state.attrIndexes[i] = index;
            }}
          />
        ))}
        {ListTool.isNotEmpty(state.plusList) && (
          <ChoiceSection title="加料">
            {state.plusList.map((plus, i) => (
              <CountRow key={i} title={plus.plusName ?? ""} price={plus.plusPrice}>
                <CountField label={plus.plusName ?? ""} digits={3} {...bind(plus, "plusCnt")} />
              </CountRow>
            ))}
          </ChoiceSection>
        )}
      </ChoiceSheet>
    );
  },
);

/** Asks for the choices of a dish: the line for the cart, or undefined when the sheet was closed. */
export function selectMultiSpec(goods: GoodsModel, memberLevelId: Id): Promise<OrderMenuGoods | undefined> {
  const state = new SelectMultiSpecPageState(goods, memberLevelId);
  // The line is built when the user confirms, not when the sheet opens; otherwise it would hold
  // the initial choices.
  return showSheet<OrderMenuGoods>((sheet) => () => (
    <SelectMultiSpecPage state={state} onConfirm={() => sheet.close(state.line)} />
  ));
}
