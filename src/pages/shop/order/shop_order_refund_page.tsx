/*
 * Shows one mall order's refund and leaves all reckoning to a `ShopOrderRefundHelper` made once
 * per page. Counts entered in the list go into the helper, and the amounts on screen are read back
 * from it at each render. The refund button asks for confirmation, sends what the helper holds,
 * prints the voucher if wanted and closes the page once the order is known to have changed. The
 * page's result tells its opener whether a refund was tried.
 */
import { Fragment, reactive } from "vue";
import { bind } from "#/common/form";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { Card } from "#/common/widgets/card";
import { confirm } from "#/common/widgets/comm_dialog";
import { DetailCard } from "#/common/widgets/detail_rows";
import { LinearGroup, RemarkColumn, SwitchLayout } from "#/common/widgets/form_rows";
import { Nothing } from "#/common/widgets/nothing";
import { CountField } from "#/common/widgets/number_field";
import { PageFrame } from "#/common/widgets/page_frame";
import textCss from "#/common/widgets/text.module.css";
import type { ShopOrderGoods, ShopOrderTakeout } from "#/model/shop/shop_order_takeout";
import { page } from "#/router/page";
import { orderPrint } from "#/services/print/shop_order_print_helper";
import { guarded } from "#/utils/guarded";
import { moneyText } from "#/utils/money";
import css from "./shop_order.module.css";
import { goodsName, price } from "./shop_order_card";
import { ShopOrderRefundHelper, surplusOf } from "./shop_order_refund_helper";

const REFUND_VOUCHER = 2;

/** Refunds a mall order, whole or by pieces, or approves the customer's application. */
export const ShopOrderRefundPage = page<{ data?: ShopOrderTakeout }, true>(
  "ShopOrderRefundPage",
  ({ data: order }, self) => {
    // This has to come before the helper is made, whose constructor reads the order at once.
    if (!order)
      return () => <PageFrame title="退款" v-slots={{ default: () => <Nothing text="没有要退款的订单" /> }} />;
    // Where everything must go back, the helper has already selected all lines here. Otherwise it
    // starts with no count chosen.
    const helper = new ShopOrderRefundHelper(order);
    const form = reactive({ printTicket: true, remark: "" });
    /** The list reads the order anew, also after a refusal. */
    let isTried: true | undefined;
    // Leaving before an attempt closes the page with `undefined`; after one, whatever its outcome,
    // with `true`.
    self.onLeave(() => self.close(isTried));

    // An outcome other than the three named below, such as "unknown", keeps the page open.
    // "earlier" and "changed" close it without printing, because this refund did not go out.
    // Printing is not awaited, so it does not hold up the closing.
    const refund = guarded(async () => {
      if (!(await confirm("确认退款？"))) return;
      const { voucher } = helper; // copied now: the counts can be changed while the request runs
      const { state } = await helper.send(form.remark);
      isTried = true;
      if (state === "done" && form.printTicket) void orderPrint(voucher, { printType: REFUND_VOUCHER });
      if (state === "done" || state === "earlier" || state === "changed") self.close(true);
    });

    // A fragment, so that the four cells sit directly in the same container as the four titles.
    // The index is the helper's key for the count, so the lines must be drawn in the order of
    // `orderGoods`. With two sold and one refunded before, the line shows ×2 but accepts 1 at
    // most.
    const line = (goods: ShopOrderGoods, i: number) => (
      <Fragment key={i}>
        {goodsName(goods)}
        <span>×{goods.goodsQuantity}</span>
        {price(goods.goodsPrice)}
        {helper.mustRefundAll ? (
          <strong>{helper.countOf(i)}</strong>
        ) : (
          <CountField
            label={goods.goodsName ?? ""}
            max={surplusOf(goods)}
            value={helper.countOf(i)}
            onChange={(count: number) => helper.setCount(i, count)}
          />
        )}
      </Fragment>
    );
    const fee = (amount: number | null) => price(helper.isApproval && helper.isWholeOrder ? amount : 0);
    const bottom = () => {
      // A line selected with a count of 0 does not count as chosen, as happens for lines refunded
      // before.
      const hasChosen = helper.orderGoods.some((_, i) => helper.countOf(i) > 0);
      return (
        <BottomBar>
          <Button
            look={hasChosen ? "second" : "main"}
            disabled={helper.mustRefundAll}
            onClick={() => helper.refundAll()}
          >
            整单退款
          </Button>
          <Button look={hasChosen ? "main" : "second"} onClick={refund}>
            退款 {moneyText(helper.refundAmount, { sign: helper.isTouched ? "￥ " : "￥" })}
          </Button>
        </BottomBar>
      );
    };
    // Only this function runs again on a change, so it reads the helper afresh instead of keeping
    // amounts from the setup. With one piece chosen that sells for 30 and was paid with 20, the
    // discount shown is 10.
    return () => (
      <PageFrame title="退款" v-slots={{ bottom }}>
        <div class={css.refund}>
          <Card>
            <div class={css.choice}>
              {["商品信息", "数量", "单价", "退货数量"].map((title) => (
                <span key={title} class={textCss.quiet}>
                  {title}
                </span>
              ))}
              {helper.orderGoods.map(line)}
            </div>
          </Card>
          <DetailCard
            rows={[
              { label: "优惠金额", value: price(helper.shownDiscount, "-¥ ") },
              { label: "包装费", value: fee(order.packageFee) },
              { label: "配送费", value: fee(order.deliveryFeeAmount) },
              { label: "实收金额", value: price(order.receiptAmount) },
              !!order.refundAmount && { label: "已退金额", value: price(order.refundAmount) },
            ]}
          />
          <LinearGroup>
            <SwitchLayout content="打印小票" {...bind(form, "printTicket")} />
            <RemarkColumn placeholder="请输入备注内容" maxlength={Number.POSITIVE_INFINITY} {...bind(form, "remark")} />
          </LinearGroup>
        </div>
      </PageFrame>
    );
  },
);
