/*
 * Renders one goods row from its props. The root is a button when `onOpen` is given and a plain
 * div otherwise, so a row without a handler is not focusable or announced as something to press.
 * Both roots wrap the same content, and a missing price or stock appears as "--".
 */
import { defineComponent } from "vue";
import type { Context } from "#/common/widgets/context";
import { Money } from "#/common/widgets/money";
import { NetImage } from "#/common/widgets/net_image";
import { Tag } from "#/common/widgets/tag";
import type { Goods } from "#/model/goods/goods_list_resp";
import { realText } from "#/utils/num_util";
import css from "./goods_item.module.css";

/**
 * Price and stock are optional, so a caller whose goods lack them can still use the row.
 */
type Shown = Pick<Goods, "goodsName" | "goodsBarcode"> & Partial<Pick<Goods, "goodsPrice" | "stock">>;

/**
 * `== null` matches null and undefined but not 0, so an empty stock goes through `realText` and
 * does not turn into "--".
 */
const figure = (value: number | null | undefined) => (value == null ? "--" : realText(value));

/** A goods row: name and barcode, then price and stock. The default slot replaces price and stock. */
export const GoodsItem = defineComponent(
  <G extends Shown>(
    props: { goods: G; barcodeLabel?: string; tag?: string; onOpen?: (goods: G) => unknown },
    { slots }: Context,
  ) => {
    // Reads `props` at the time of the tap, so a reused row hands over the goods it shows now.
    const open = () => props.onOpen?.(props.goods);
    return () => {
      const { goods, onOpen } = props;
      const content = (
        <>
          <NetImage class={css.picture} src={null} size={44} />
          <div class={css.text}>
            <p class={css.name}>
              {props.tag && <Tag class={css.tag} text={props.tag} tone="done" />}
              {goods.goodsName}
            </p>
            <p class={css.code}>
              {props.barcodeLabel ?? "商品条码："}
              {goods.goodsBarcode}
            </p>
            {slots.default?.() ?? (
              <p class={css.figures}>
                <span>
                  零售价：
                  <Money class={css.price} value={goods.goodsPrice} format="real" absent="--" />
                </span>
                <span>库存：{figure(goods.stock)}</span>
              </p>
            )}
          </div>
        </>
      );
      return onOpen ? (
        <button type="button" class={css.item} onClick={open}>
          {content}
        </button>
      ) : (
        <div class={css.item}>{content}</div>
      );
    };
  },
);
