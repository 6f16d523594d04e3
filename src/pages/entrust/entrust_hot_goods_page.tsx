import { untilEmpty } from "#/common/base/page_readers";
import type { EntrustHotGoods, HotGoodsOrder } from "#/model/entrust/entrust_hot_goods";
import { page } from "#/router/page";
import type { EntrustHotGoodsParams, EntrustRecordHotGoodsParams } from "#/router/routes/entrust";
import type { RecordList } from "#/widgets/record_list/declaration";
import { recordList } from "#/widgets/record_list/record_list";
import css from "./entrust.module.css";
import * as Presenter from "./presenter/entrust_presenter";
import { HotGoodsItem, NO_HOT_GOODS, ORDER_TITLES, ORDERS } from "./widget/entrust_hot_goods_widget";

const ranking = (
  orderBy: HotGoodsOrder,
  ask: (page: number, orderBy: HotGoodsOrder) => Promise<EntrustHotGoods[] | null>,
): RecordList<EntrustHotGoods> => ({
  title: "热销商品",
  initial: { tab: ORDERS.indexOf(orderBy) },
  load: ({ tab }, page) => ask(page, ORDERS[tab!]!).then((rows) => rows && untilEmpty(rows)),
  keyOf: ({ goodsId }) => goodsId,
  row: (goods, { records, query }) => (
    <div class={css.ranked}>
      <HotGoodsItem index={records.rows.indexOf(goods)} goods={goods} orderBy={ORDERS[query.tab!]!} />
    </div>
  ),
  empty: NO_HOT_GOODS,
});

/** The whole ranking of a store and some days. */
export const EntrustHotGoodsPage = page<EntrustHotGoodsParams>("EntrustHotGoodsPage", (params) => {
  const period = { store: params.data, startDate: params.startDate, endDate: params.endDate };
  return recordList({
    ...ranking(params.orderBy, (page, orderBy) => Presenter.getEntrustHotGoods(page, period, orderBy)),
    tabs: ORDER_TITLES.map((title, i) => [title, i] as const),
  });
});

/** The whole ranking of one unattended period, in the order that its detail showed. */
export const EntrustRecordHotGoodsPage = page<EntrustRecordHotGoodsParams>(
  "EntrustRecordHotGoodsPage",
  ({ record, orderBy }) =>
    recordList(ranking(orderBy, (page) => Presenter.recordEntrustHotGoods(page, record, orderBy))),
);
