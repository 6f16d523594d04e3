import { cateringReply } from "#/model/base_resp";
import { int, list, or, part, real, record, text } from "#/model/record";

const sold = { sales_cnt: or(int, 0), sales_amt: or(real, 0) };

export class SalesList extends record({ goods_name: text, ...sold }) {}

export class SalesTotal extends record(sold) {}

export class Data extends record({
  sales_list: or(list(part(() => SalesList)), () => []),
  sales_total: or(
    part(() => SalesTotal),
    () => new SalesTotal(),
  ),
}) {}

/** What a store sold of one kind of goods in a period. */
export class DataSalesResp extends cateringReply({ data: part(() => Data) }) {}
