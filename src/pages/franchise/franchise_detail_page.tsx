import { Loaded } from "#/common/loaded";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { confirm } from "#/common/widgets/comm_dialog";
import { DetailCard, DetailHead } from "#/common/widgets/detail_rows";
import { LoadedView } from "#/common/widgets/loaded_view";
import { Money } from "#/common/widgets/money";
import { PageFrame } from "#/common/widgets/page_frame";
import { Tag } from "#/common/widgets/tag";
import { FeeStatus, type FranchiseFee } from "#/model/franchise/franchise_fee";
import { toast } from "#/overlay/toast";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import { isStoreManager } from "#/services/store_scope";
import { moneyText } from "#/utils/money";
import { AS_IT_CAME, channelOf, stateOf } from "./fee_texts";
import * as Presenter from "./presenter/franchise_presenter";

const agreesToPayAgain = ({ totalAmount }: FranchiseFee) =>
  confirm(`该订单刚才已收款成功，订单状态可能还未更新。确定重新收款 ${moneyText(totalAmount, AS_IT_CAME)} 吗？`, {
    title: "重新收款",
    okButton: "重新收款",
    danger: true,
  });

const draw = (fee: FranchiseFee) => (
  <>
    <DetailHead caption={stateOf(fee)?.text ?? ""}>
      <Money value={fee.totalAmount} {...AS_IT_CAME} />
    </DetailHead>
    <DetailCard
      rows={[
        { label: "机构名称：", value: fee.merchantName },
        { label: "业务员：", value: fee.operatorName },
        { label: "介绍人：", value: fee.partnerName },
      ]}
    />
    <DetailCard
      rows={[
        { label: "介绍人返佣", value: <Money value={fee.partnerCommission} {...AS_IT_CAME} /> },
        { label: "总部管理费", value: <Money value={fee.superManageAmount} {...AS_IT_CAME} /> },
        { label: "采购货款", value: <Money value={fee.purchaseAmount} {...AS_IT_CAME} /> },
        {
          label: "实收金额",
          value: (
            <>
              <Tag text={channelOf(fee)} />{" "}
              <b>
                <Money value={fee.totalAmount} {...AS_IT_CAME} />
              </b>
            </>
          ),
        },
      ]}
    />
    <DetailCard
      rows={[
        { label: "创建时间：", value: fee.createTime },
        { label: "付款时间：", value: fee.payTime },
        { label: "完成时间：", value: fee.finishTime },
        { label: "订单编号：", value: fee.orderNo },
        { label: "支付流水号：", value: fee.payOrderNo },
      ]}
    />
  </>
);

/** Closes with true once the order has been re-checked, so that the list reloads: its status may have changed. */
export const FranchiseDetailPage = page<{ orderNo: string | null }, true>(
  "FranchiseDetailPage",
  ({ orderNo }, self) => {
    const order = new Loaded(() => Presenter.queryOrderDetail(orderNo));
    let changed: true | undefined;
    void order.load();
    self.onLeave(() => self.close(changed));

    // The order may have been paid since it was loaded: late, or on another device.
    const pay = async () => {
      const fee = await order.reload();
      if (!fee || !self.isOpen) return;
      changed = true;
      if (fee.payStatus !== FeeStatus.unpaid) return void toast("订单状态已更新，请勿重复收款");
      if ((await Presenter.wasPaidHere(orderNo)) && !(await agreesToPayAgain(fee))) return;
      const { merchantCode, totalAmount } = fee;
      await Application.pushForResult(Routes.franchiseQRCodePayPage, { orderNo, merchantCode, totalAmount });
      if (self.isOpen) await order.reload();
    };
    const check = async () => {
      changed = true;
      if (await Presenter.onceManageFeePayQuery(orderNo)) await order.reload();
    };

    const bottom = () => {
      const status = order.value?.payStatus;
      if (isStoreManager() || (status !== FeeStatus.unpaid && status !== FeeStatus.paying)) return null;
      return (
        <BottomBar>
          {status === FeeStatus.unpaid ? (
            <Button onClick={pay}>去支付</Button>
          ) : (
            <Button onClick={check}>支付检测</Button>
          )}
        </BottomBar>
      );
    };
    return () => (
      <PageFrame title="订单详情" v-slots={{ bottom }}>
        <LoadedView loaded={order} what="订单" draw={draw} />
      </PageFrame>
    );
  },
);
