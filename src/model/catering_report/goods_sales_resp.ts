import { cateringReply } from "#/model/base_resp";
import { int, list, or, part, real, record, text } from "#/model/record";

const none = or(real, 0);
const never = or(int, 0);

/** What was sold of one article: by itself, and as a part of set meals. */
export class GoodsSalesList extends record({
  goods_name: text,
  single_goods_cnt: never,
  package_goods_cnt: never,
  single_goods_amt: none,
  pack_goods_amt: none,
  goods_item_subtotal: never,
}) {}

export class GoodsStatisticsSales extends record({
  list: or(list(part(() => GoodsSalesList)), () => []),
  total_page: never,
}) {}

export class Data extends record({
  goods_statistics_sales: part(() => GoodsStatisticsSales),
  single_goods_cnt: never,
  package_goods_cnt: never,
  single_goods_amt: none,
  pack_goods_amt: none,
  goods_subtotal: never,
}) {}

/** What a store sold in a period, and the sums of all pages. */
export class GoodsSalesResp extends cateringReply({ data: part(() => Data) }) {}
