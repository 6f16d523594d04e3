import { shallowRef } from "vue";
import { Tick } from "#/common/widgets/tick";
import type { MerchantList } from "#/model/merchant_list_resp";
import { toast } from "#/overlay/toast";
import type { CardHead, ListQuery, RecordList } from "#/widgets/record_list/declaration";
import { RecordCard } from "#/widgets/record_list/record_card";
import { recordList } from "#/widgets/record_list/record_list";
import css from "./stock.module.css";

/** A list in which the user picks one record `R`, which is then loaded in full as `D`. */
export interface RecordPicker<R, D, F = object>
  extends Pick<RecordList<R, F>, "title" | "filter" | "initial" | "load" | "keyOf"> {
  card(record: R): CardHead;
  /** The toast shown when 确认 is tapped with nothing selected. */
  unchosen: string;
  /** Loads the chosen document; null after a refusal that has been shown. */
  take(record: R, query: ListQuery<F>): Promise<D | null>;
}

/** Makes a page of the declaration: `page("X", ({ data }, self) => recordPicker(ORDERS, self, data))`. It closes with the document. */
export function recordPicker<R, D, F = object>(
  { card, unchosen, take, ...list }: RecordPicker<R, D, F>,
  self: { close(document: D): unknown },
  store?: MerchantList | null,
) {
  const chosen = shallowRef<R | null>(null);
  const keyOf = (record: R) => list.keyOf?.(record) ?? record;
  const row = (record: R) => {
    const choose = () => {
      chosen.value = record;
    };
    const head = card(record);
    const isChosen = chosen.value !== null && keyOf(chosen.value) === keyOf(record);
    const mark = () => <Tick radio class={css.mark} aria-label={head.no} value={isChosen} onChange={choose} />;
    return <RecordCard head={head} onClick={choose} v-slots={{ mark }} />;
  };
  const confirm = async (query: ListQuery<F>) => {
    if (chosen.value === null) return void toast(unchosen);
    const document = await take(chosen.value, query);
    if (document) self.close(document);
  };
  return recordList<R, F>(
    {
      ...list,
      search: { hint: "请输入单据编号", scans: true, numeric: true, maxlength: 22 },
      load(query, page) {
        if (page === 1) chosen.value = null;
        return list.load(query, page);
      },
      row,
      create: ["确认", confirm],
      empty: "暂无单据！",
    },
    { data: store },
  );
}
