import { defineComponent } from "vue";
import * as Requests from "#/api/network/requests/dish";
import { ONLY_200, toastEitherWay } from "#/common/base/base_presenter";
import { Button } from "#/common/widgets/button";
import { cateringInfo } from "#/global";
import { SaleStatus } from "#/pages/dish/dish_codes";
import { DishItem } from "#/pages/dish/dish_item";
import { namesOf, type SkuGoodsModel } from "#/pages/dish/sku_goods_model";
import { sendOrLookUp } from "#/services/lost_answer";
import { guarded } from "#/utils/guarded";
import css from "./stock_buttons.module.css";

/**
 * Marks a SKU sold out, or puts it back on sale. The caller reloads its list, which also shows the outcome after a lost
 * response.
 */
export async function setSkuStatus(
  merchantCode: string | null | undefined,
  { dish, sku }: SkuGoodsModel,
  status: number,
) {
  const body = {
    employee_id: cateringInfo().employeeId,
    goods_id: dish.goodsId,
    sku_status: status,
    sku_id: sku.skuId,
    merchant_code: merchantCode,
  };
  await sendOrLookUp({
    what: null,
    send: async () => toastEitherWay(await Requests.requestGoodsSkuSave(body), ONLY_200),
  });
}

/** A page's labels for the two actions and for the sold-out mark. */
export interface StockWords {
  restore: string;
  sellOut: string;
  mark: string;
}

/** A SKU with the one thing that can be done with it: it comes off sale or goes back. */
export const SkuStockItem = defineComponent(
  (props: {
    item: SkuGoodsModel;
    words: StockWords;
    onChange: (item: SkuGoodsModel, status: number) => Promise<unknown>;
  }) => {
    const change = guarded((status: number) => props.onChange(props.item, status));
    return () => {
      const { item, words } = props;
      const { skuName, skuPrice, skuStatus } = item.sku;
      const isOff = skuStatus === SaleStatus.offShelf || skuStatus === SaleStatus.soldOut;
      return (
        <DishItem
          image={item.dish.image}
          {...namesOf(skuName, item.dish.goodsName)}
          price={skuPrice?.skuPrice}
          format="plain"
          mark={skuStatus === SaleStatus.soldOut ? words.mark : undefined}
        >
          <span class={css.buttons}>
            {isOff && (
              <Button small look="second" onClick={() => change(SaleStatus.onSale)}>
                {words.restore}
              </Button>
            )}
            {skuStatus === SaleStatus.onSale && (
              <Button small onClick={() => change(SaleStatus.soldOut)}>
                {words.sellOut}
              </Button>
            )}
          </span>
        </DishItem>
      );
    };
  },
);
