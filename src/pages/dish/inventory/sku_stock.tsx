import { defineComponent } from "vue";
import * as Requests from "#/api/network/requests/dish";
import { ONLY_200, toastEitherWay } from "#/common/base/base_presenter";
import { cateringInfo } from "#/global";
import type { MerchantList } from "#/model/merchant_list_resp";
import { DishItem } from "#/pages/dish/dish_item";
import { namesOf, type SkuGoodsModel } from "#/pages/dish/sku_goods_model";
import { merchantCodeFor } from "#/services/catering_store";
import { guarded } from "#/utils/guarded";
import css from "./stock_buttons.module.css";

const ON_SALE = 0;
const SOLD_OUT = 2;

/** Marks a SKU sold out, or puts it back on sale. The lists show what the backend then says of it. */
export async function setSkuStatus(store: MerchantList | null, { dish, sku }: SkuGoodsModel, status: number) {
  const reply = await Requests.requestGoodsSkuSave({
    employee_id: cateringInfo().employeeId,
    goods_id: dish.goodsId,
    sku_status: status,
    sku_id: sku.skuId,
    merchant_code: merchantCodeFor(store),
  });
  toastEitherWay(reply, ONLY_200);
}

/** What a page calls the two actions, and what is sold out. */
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
      const isOff = skuStatus === 1 || skuStatus === SOLD_OUT;
      return (
        <DishItem
          image={item.dish.image}
          {...namesOf(skuName, item.dish.goodsName)}
          price={String(skuPrice?.skuPrice ?? "")}
          mark={skuStatus === SOLD_OUT ? words.mark : undefined}
        >
          <span class={css.buttons}>
            {isOff && (
              <button type="button" onClick={() => change(ON_SALE)}>
                {words.restore}
              </button>
            )}
            {skuStatus === ON_SALE && (
              <button type="button" class={css.sellOut} onClick={() => change(SOLD_OUT)}>
                {words.sellOut}
              </button>
            )}
          </span>
        </DishItem>
      );
    };
  },
);
