import type { DeliveryReview } from "#/model/delivery/delivery_review_resp";
import { Routes } from "#/router/routes";
import { DeliveryGoodsManager as cart } from "#/services/delivery/delivery_goods_manager";
import { selectPage } from "#/widgets/stock/select_page";
import type { Step } from "#/widgets/stock/submit_flow";
import { formTitle } from "./delivery_texts";
import { deliveryGoods } from "./goods/delivery_goods";
import { deliveryReview } from "./presenter/delivery_record_presenter";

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

/** The goods of a delivery. A new one is saved or submitted here; a saved one's lines go back to its page. */
export const DeliveryRecordSelectPage = selectPage("DeliveryRecordSelectPage", {
  title: formTitle,
  head,
  goods: deliveryGoods,
  list: Routes.deliveryRecordListPage,
  steps,
});
