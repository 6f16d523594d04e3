import { defineComponent } from "vue";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { CategoryListView } from "#/common/widgets/category_list_view";
import { confirm } from "#/common/widgets/comm_dialog";
import { PageFrame } from "#/common/widgets/page_frame";
import type { GoodsModel } from "#/model/dish/dish_goods_resp";
import { SaleStatus } from "#/pages/dish/dish_codes";
import { DishItem } from "#/pages/dish/dish_item";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { guarded } from "#/utils/guarded";
import { DishesInventoryPageState, type Option, StockOption, soldOutMark } from "./dishes_inventory_page_state";
import css from "./stock_buttons.module.css";

const Row = defineComponent((props: { dish: GoodsModel; state: DishesInventoryPageState }) => {
  const restore = guarded(() => props.state.setStock([props.dish], StockOption.full));
  const sellOut = guarded(() => props.state.setStock([props.dish], StockOption.soldOut));
  return () => {
    const { dish } = props;
    return (
      <DishItem
        image={dish.image}
        name={dish.goodsName}
        price={dish.goodsPrice?.goodsPrice}
        format="plain"
        mark={soldOutMark(dish)}
      >
        <span class={[css.buttons, css.both]}>
          <Button small look="second" onClick={restore}>
            置满
          </Button>
          {dish.goodsStatus !== SaleStatus.soldOut && (
            <Button small onClick={sellOut}>
              沽清
            </Button>
          )}
        </span>
      </DishItem>
    );
  };
});

/** Marks dishes as sold out, and puts them back on sale. */
export const DishesInventoryPage = page<StoreParams>("DishesInventoryPage", ({ data = null }) => {
  const state = new DishesInventoryPageState(data);
  // What was sold out before cannot be told afterwards, so both are asked about where they concern the whole menu.
  const setAll = guarded(async (option: Option, verb: string) => {
    const count = state.dishes.list?.rows.length;
    const question = `确定${verb}全部${count}个菜品吗？`;
    if (!state.isWholeMenu || !count || (await confirm(question, { danger: true }))) await state.setAll(option);
  });

  const row = (dish: GoodsModel) => <Row key={String(dish.goodsId)} dish={dish} state={state} />;
  const bottom = () => (
    <BottomBar>
      <Button look="second" disabled={state.isUnread} onClick={() => setAll(StockOption.full, "置满")}>
        本类置满
      </Button>
      <Button look="danger" disabled={state.isUnread} onClick={() => setAll(StockOption.soldOut, "沽清")}>
        本类沽清
      </Button>
    </BottomBar>
  );
  return () => (
    <PageFrame
      title="菜品沽清"
      background="var(--card)"
      v-slots={{
        default: () => <CategoryListView state={state.dishes} row={row} v-slots={{ head: () => null }} />,
        bottom,
      }}
    />
  );
});
