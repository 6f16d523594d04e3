import type { DeliveryGoodsBean, DeliveryRecordBean } from "#/model/delivery/delivery_record_bean";
import type { DeliveryReview } from "#/model/delivery/delivery_review_resp";
import { page } from "#/router/page";
import { DeliveryGoodsManager as cart } from "#/services/delivery/delivery_goods_manager";
import { RecordForm } from "#/widgets/stock/record_form";
import { type Step, SubmitFlow } from "#/widgets/stock/submit_flow";
import { formTitle } from "./delivery_texts";
import { deliveryGoods } from "./goods/delivery_goods";
import { deliveryReview } from "./presenter/delivery_record_presenter";

const head = cart.deliveryRecord;

const steps = (saved: () => DeliveryReview | null): Step<DeliveryReview>[] => [
  {
    label: "保存",
    ask: ["保存确认", "是否保存该配送单"],
    send: () => deliveryReview("save", head, cart.linesToSend),
    // Without the delivery's number, 提交 would make a second one. It is submitted from the list instead.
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
export const DeliveryRecordSelectPage = page<{ isEdit?: boolean }, true | DeliveryRecordBean>(
  "DeliveryRecordSelectPage",
  ({ isEdit = false }, self) => {
    const flow: SubmitFlow<DeliveryReview, DeliveryGoodsBean> = new SubmitFlow(
      cart,
      steps(() => flow.saved),
      () => self.close(true),
    );
    // Back waits for a request. Until something has been sent, it leads to the head, and the lines stay.
    self.onLeave(() => flow.sending || self.close(flow.wasSent || undefined));
    return () => (
      <RecordForm
        title={formTitle(isEdit)}
        goods={deliveryGoods}
        {...(isEdit ? { onConfirm: () => self.close(head) } : { flow })}
      />
    );
  },
);
