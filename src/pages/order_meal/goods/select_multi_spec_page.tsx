import { defineComponent } from "vue";
import { CountField } from "#/common/widgets/number_field";
import type { GoodsModel } from "#/model/dish/dish_goods_resp";
import type { OrderMenuGoods } from "#/model/order_meal/order_menu_bean";
import type { Id } from "#/model/record";
import { open } from "#/overlay/stack";
import * as ListTool from "#/utils/list_tool";
import { Chips, ChoiceRow, ChoiceSection, ChoiceSheet } from "./choice_sheet";
import { SelectMultiSpecPageState } from "./select_multi_spec_page_state";

/** The specification, attributes and add-ons of a dish. */
export const SelectMultiSpecPage = defineComponent(
  (props: { state: SelectMultiSpecPageState; onClose: () => void; onConfirm: () => void }) => {
    const { state } = props;
    const { goods } = state;
    return () => (
      <ChoiceSheet choice={state} onClose={props.onClose} onConfirm={props.onConfirm}>
        <ChoiceRow title="数量">
          <CountField
            label="数量"
            value={state.count}
            digits={4}
            onChange={(count) => {
              state.count = count;
            }}
          />
        </ChoiceRow>
        {state.skus.length > 0 && (
          <Chips
            title="规格"
            labels={state.skus}
            selected={state.skuIndex}
            onSelect={(index) => {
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
              state.attrIndexes[i] = index;
            }}
          />
        ))}
        {ListTool.isNotEmpty(state.plusList) && (
          <ChoiceSection title="加料">
            {state.plusList.map((plus, i) => (
              <ChoiceRow key={i} title={plus.plusName ?? ""} price={plus.plusPrice}>
                <CountField
                  label={plus.plusName ?? ""}
                  value={plus.plusCnt}
                  digits={3}
                  onChange={(count) => {
                    plus.plusCnt = count;
                  }}
                />
              </ChoiceRow>
            ))}
          </ChoiceSection>
        )}
      </ChoiceSheet>
    );
  },
);

/** Has a dish made up: the line for the cart, or undefined when the sheet was closed. */
export function selectMultiSpec(goods: GoodsModel, memberLevelId: Id): Promise<OrderMenuGoods | undefined> {
  const state = new SelectMultiSpecPageState(goods, memberLevelId);
  const sheet = open<OrderMenuGoods>({
    look: "sheet",
    draw: () => (
      <SelectMultiSpecPage state={state} onClose={() => sheet.close()} onConfirm={() => sheet.close(state.line)} />
    ),
  });
  return sheet.result;
}
