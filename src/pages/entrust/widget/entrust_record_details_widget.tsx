import { defineComponent } from "vue";
import { Loaded } from "#/common/loaded";
import { DetailCard } from "#/common/widgets/detail_rows";
import { StateBand } from "#/common/widgets/state_band";
import type { HotGoodsOrder } from "#/model/entrust/entrust_hot_goods";
import type { EntrustRecord } from "#/model/entrust/entrust_record";
import { ManagedMarketingInfo } from "#/model/entrust/managed_marketing_info";
import { periodLength } from "#/pages/entrust/helper/period_length";
import * as Presenter from "#/pages/entrust/presenter/entrust_presenter";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import { EntrustHotGoodsWidget, HotGoods } from "./entrust_hot_goods_widget";
import { amountFigure, countFigure, FigureCard, type FigureText } from "./figures";

const FIGURES: FigureText<ManagedMarketingInfo>[] = [
  ["支付金额(元)", (info) => amountFigure(info.payAmount)],
  ["支付订单数", (info) => countFigure(info.payOrderNum)],
  ["客单价(元)", (info) => amountFigure(info.customerPrice)],
  ["支付人数", (info) => countFigure(info.payPeopleNum)],
  ["支付件数", (info) => countFigure(info.paymentNum)],
  ["下单笔数", (info) => countFigure(info.orderNum)],
  ["退款订单数", (info) => countFigure(info.refundOrderNum)],
  ["成功退款金额(元)", (info) => amountFigure(info.refundAmount)],
  ["补缴订单数", (info) => countFigure(info.makeUpOrderNum)],
  ["补缴金额(元)", (info) => amountFigure(info.makeUpAmount)],
  ["营业额(元)", (info) => amountFigure(info.turnover)],
  ["手续费(元)", (info) => amountFigure(info.handlingFee)],
  ["结算金额(元)", (info) => amountFigure(info.settlementAmount)],
];

/** One unattended period: its length, its figures and its best-selling goods. */
export const EntrustRecordDetailsWidget = defineComponent(
  (props: { record: EntrustRecord; store: Presenter.Store }) => {
    const { record } = props;
    const { end, length } = periodLength(record);
    const info = new Loaded(() => Presenter.recordMarketingInfo(record));
    const goods = new HotGoods((orderBy) => Presenter.recordEntrustHotGoods(1, record, orderBy));
    void info.load();
    void goods.rows.load();

    const more = (orderBy: HotGoodsOrder) => Application.push(Routes.entrustRecordHotGoodsPage, { record, orderBy });
    return () => (
      <>
        <StateBand text="系统托管" note={`托管时长：${length}`} />
        <DetailCard
          rows={[
            { label: "开始时间", value: record.startTime },
            { label: "结束时间", value: end },
          ]}
        />
        <FigureCard loaded={info} zeros={new ManagedMarketingInfo()} figures={FIGURES} store={props.store} />
        <EntrustHotGoodsWidget goods={goods} onMore={more} />
      </>
    );
  },
);
