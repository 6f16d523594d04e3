import type { DeliveryReview } from "#/model/delivery/delivery_review_resp";
import { Routes } from "#/router/routes";
import { DeliveryGoodsManager as cart } from "#/services/delivery/delivery_goods_manager";
import { storeOrAll } from "#/services/store_scope";
import { formatDateStr } from "#/utils/date_util";
import { linesOf } from "#/widgets/stock/latest";
import { selectPage } from "#/widgets/stock/select_page";
import type { SavedReader, Step } from "#/widgets/stock/submit_flow";
import { formTitle, isOpen } from "./delivery_texts";
import { deliveryGoods } from "./goods/delivery_goods";
import { deliveryRecordDetail, deliveryReview, findRecord } from "./presenter/delivery_record_presenter";

const head = cart.deliveryRecord;

const steps = (saved: () => DeliveryReview | null): Step<DeliveryReview>[] => [
  {
    label: "保存",
    ask: ["保存确认", "是否保存该配送单"],
    send: () => deliveryReview("save", head, cart.linesToSend),
    // If the save returned no number, 提交 would create a second delivery. So the form closes, and it is submitted from the list.
    get closes() {
      return !saved()?.deliveryOrderNo;
    },
  },
  {
    label: "提交",
    ask: ["提交确认", "是否提交该配送单"],
    closes: true,
    send: (delivery) => deliveryReview("submit", head, cart.linesToSend, delivery?.deliveryOrderNo),
  },
];

const reader: SavedReader<DeliveryReview> = {
  key: "deliveryOrderNo",
  head: () => ({ recordNo: head.relationRecordNo }),
  async read(delivery) {
    const store = storeOrAll(null);
    // Only the list has the status. It is asked for the day of the delivery, if the save has told it.
    const day = formatDateStr(delivery.createDate, "yyyy-MM-dd");
    const [record, lines] = await Promise.all([
      day ? findRecord(delivery, store, [day, day]) : { status: null, recordNo: null },
      deliveryRecordDetail(delivery, store),
    ]);
    if (!record || !lines) return null;
    const goods = lines.map((line) => line.toDeliveryGoods());
    return { status: record.status, head: { recordNo: record.recordNo }, lines: linesOf(cart, goods) };
  },
  isOpen,
};

/** The goods of a delivery. A new one is saved or submitted here; a saved one's lines go back to its page. */
export const DeliveryRecordSelectPage = selectPage("DeliveryRecordSelectPage", {
  title: formTitle,
  head,
  goods: deliveryGoods,
  list: Routes.deliveryRecordListPage,
  steps,
  reader,
});
