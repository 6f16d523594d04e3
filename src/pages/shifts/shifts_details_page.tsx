import { reactive } from "vue";
import { Card } from "#/common/widgets/card";
import { DetailCard } from "#/common/widgets/detail_rows";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import textCss from "#/common/widgets/text.module.css";
import type { FigureKind, PayChannel, TradeLog } from "#/model/setting/trade_log";
import { page } from "#/router/page";
import { amountText } from "#/utils/money";
import css from "./shifts.module.css";
import { lengthOf } from "./shifts_presenter";

const CHANNELS: [string, PayChannel][] = [
  ["微信", "wechat"],
  ["支付宝", "alipay"],
  ["会员", "member"],
  ["现金", "cash"],
  ["云闪付", "qp"],
  ["POS", "pos"],
];

/** One shift: who, how long, and its takings by pay channel. */
export const ShiftsDetailsPage = page<{ data: TradeLog }>("ShiftsDetailsPage", ({ data: shift }) => {
  const { end, days, hours } = lengthOf(shift);
  const isOpen = reactive({ Order: false, Trade: false, Refund: false });

  const cells = (title: string, channel: PayChannel, kind: FigureKind) => (
    <>
      <span>{title}</span>
      <span class={css.count}>{shift[`${channel}${kind}Cnt`]}笔</span>
      <span class={css.amount}>{amountText(shift[`${channel}${kind}Amt`])}元</span>
    </>
  );
  const line = (title: string, channel: PayChannel, kind: FigureKind) => (
    <div class={css.line}>{cells(title, channel, kind)}</div>
  );
  const total = (title: string, kind: FigureKind) => {
    const toggle = () => {
      isOpen[kind] = !isOpen[kind];
    };
    return (
      <>
        <button type="button" class={css.line} aria-expanded={isOpen[kind]} onClick={toggle}>
          {cells(title, "total", kind)}
          <Picture name={isOpen[kind] ? "ic_arrow_top" : "ic_arrow_bottom"} size={16} />
        </button>
        {isOpen[kind] && (
          <div class={css.breakdown}>{CHANNELS.map(([name, channel]) => line(name, channel, kind))}</div>
        )}
      </>
    );
  };

  return () => (
    <PageFrame title="交班详情">
      <header class={css.cashier}>
        <Picture name="ic_user_icon" size={48} />
        <div>
          <h2>{shift.cashierName}</h2>
          <p class={textCss.quiet}>
            上班时长：{days} 天 {hours}小时
          </p>
        </div>
      </header>
      <DetailCard
        rows={[
          { label: "上班时间", value: shift.signInTime },
          { label: "下班时间", value: end },
        ]}
      />
      <Card rows title="营收金额">
        {total("收款金额", "Order")}
        {total("实收金额", "Trade")}
        {total("退款金额", "Refund")}
      </Card>
      <Card rows title="现金金额">
        {line("总金额", "cash", "Order")}
        {line("实收金额", "cash", "Trade")}
        {line("退款金额", "cash", "Refund")}
      </Card>
    </PageFrame>
  );
});
