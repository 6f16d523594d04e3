import { defineComponent } from "vue";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { ButtonTips } from "#/common/widgets/button_tips";
import { CategoryListView } from "#/common/widgets/category_list_view";
import { PageFrame } from "#/common/widgets/page_frame";
import type { GoodsModel } from "#/model/dish/dish_goods_resp";
import { DishItem } from "#/pages/dish/dish_item";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { guarded } from "#/utils/guarded";
import { DishesInventoryPageState, StockOption, soldOutMark } from "./dishes_inventory_page_state";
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
        price={String(dish.goodsPrice?.goodsPrice ?? "")}
        mark={soldOutMark(dish)}
      >
        <span class={[css.buttons, css.both]}>
          <button type="button" class={css.restore} onClick={restore}>
            置满
          </button>
          {dish.goodsStatus !== 2 && (
            <button type="button" onClick={sellOut}>
              沽清
            </button>
          )}
        </span>
      </DishItem>
    );
  };
});

/** Marks dishes as sold out, and puts them back on sale. */
export const DishesInventoryPage = page<StoreParams>("DishesInventoryPage", ({ data = null }) => {
  const state = new DishesInventoryPageState(data);
  const restoreAll = guarded(() => state.setAll(StockOption.full));
  const sellOutAll = guarded(() => state.setAll(StockOption.soldOut));

  const row = (dish: GoodsModel) => <Row key={String(dish.goodsId)} dish={dish} state={state} />;
  const bottom = () => (
    <BottomBar>
      <ButtonTips outlined title="本类置满" onClick={restoreAll} />
      <ButtonTips title="本类沽清" onClick={sellOutAll} />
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
