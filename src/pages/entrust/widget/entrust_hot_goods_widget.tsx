import { defineComponent } from "vue";
import { type Loaded, LoadedFigures } from "#/common/loaded";
import { Card } from "#/common/widgets/card";
import { LoadedView } from "#/common/widgets/loaded_view";
import { NetImage } from "#/common/widgets/net_image";
import { Nothing } from "#/common/widgets/nothing";
import { Picture } from "#/common/widgets/picture";
import { TabBar } from "#/common/widgets/tab_bar";
import type { EntrustHotGoods, HotGoodsOrder } from "#/model/entrust/entrust_hot_goods";
import { Observed } from "#/utils/observed";
import css from "./entrust_hot_goods_widget.module.css";
import { amountFigure, countFigure } from "./figures";

/** By the index of their tabs. */
export const ORDERS: readonly HotGoodsOrder[] = ["quantity", "price"];
export const ORDER_TITLES = ["销量排行", "支付金额排行"];
export const NO_HOT_GOODS = "暂无热销商品！";

/** The first page of a ranking. The owner of this object has to load `rows`. */
export class HotGoods extends Observed {
  orderBy: HotGoodsOrder = "quantity";
  readonly rows: Loaded<EntrustHotGoods[]>;

  constructor(ask: (orderBy: HotGoodsOrder) => Promise<EntrustHotGoods[] | null>) {
    super();
    this.rows = new LoadedFigures(() => ask(this.orderBy));
  }

  /** The rows stay meanwhile, so the page keeps its scroll position. */
  rankBy(orderBy: HotGoodsOrder) {
    this.orderBy = orderBy;
    return this.rows.reload();
  }
}

export const HotGoodsItem = defineComponent(
  (props: { index: number; goods: EntrustHotGoods; orderBy: HotGoodsOrder }) => () => (
    <div class={css.item}>
      <span class={[css.rank, props.index < 3 && css.best]}>{props.index + 1}</span>
      <NetImage src={null} size={44} />
      <div class={css.texts}>
        <p class={css.name}>{props.goods.goodsName}</p>
        <p class={css.figure}>
          {props.orderBy === "quantity"
            ? `销量：${countFigure(props.goods.sumQuantity)}`
            : `支付金额：${amountFigure(props.goods.sumPrice)}`}
        </p>
      </div>
    </div>
  ),
);

/** The best-selling goods below a page's figures; 更多 leads to the whole ranking. */
export const EntrustHotGoodsWidget = defineComponent(
  (props: { goods: HotGoods; onMore: (orderBy: HotGoodsOrder) => unknown }) => {
    const action = () => (
      <button type="button" class={css.more} onClick={() => props.onMore(props.goods.orderBy)}>
        更多
        <Picture name="ic_arrow_right" size={16} />
      </button>
    );
    const draw = (rows: EntrustHotGoods[]) =>
      rows.length === 0 ? (
        <Nothing text={NO_HOT_GOODS} />
      ) : (
        rows.map((goods, i) => <HotGoodsItem key={i} index={i} goods={goods} orderBy={props.goods.orderBy} />)
      );
    return () => (
      <Card rows title="托管商品数据" class={css.card} v-slots={{ action }}>
        <TabBar
          titles={ORDER_TITLES}
          current={ORDERS.indexOf(props.goods.orderBy)}
          onChange={(index: number) => props.goods.rankBy(ORDERS[index]!)}
        />
        <LoadedView loaded={props.goods.rows} what="热销商品" draw={draw} />
      </Card>
    );
  },
);
