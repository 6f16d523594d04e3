import { Loaded } from "#/common/loaded";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button, type ButtonLook } from "#/common/widgets/button";
import { Card } from "#/common/widgets/card";
import { DetailCard, DetailRows } from "#/common/widgets/detail_rows";
import { LinearGroup, LinearLayout } from "#/common/widgets/form_rows";
import { LoadedView } from "#/common/widgets/loaded_view";
import { Money } from "#/common/widgets/money";
import { PageFrame } from "#/common/widgets/page_frame";
import { agrees } from "#/common/widgets/question";
import { StateBand } from "#/common/widgets/state_band";
import type { EntrustRevisePriceDetails, TransferReceiptRecords } from "#/model/entrust/entrust_revise_price";
import { page } from "#/router/page";
import type { EntrustDetailsParams } from "#/router/routes/entrust";
import { formatDateStr } from "#/utils/date_util";
import { guarded } from "#/utils/guarded";
import type { Sent } from "#/widgets/stock/buttons";
import { receiptButtons, receiptNo, receiptState, stateText, typeText } from "./helper/receipts";
import * as Presenter from "./presenter/entrust_presenter";
import { goodsLine, marked, showOperationRecords } from "./widget/detail_parts";

const operationOf = ({ customerName, customerTypeName, operateType, createTime }: TransferReceiptRecords) => ({
  lines: [`客服：${customerName ?? ""}`, `客服类型：${customerTypeName ?? ""}`, `操作类型：${stateText(operateType)}`],
  time: createTime,
});

const draw = (receipt: EntrustRevisePriceDetails) => (
  <>
    <StateBand text={receiptState(receipt).text} />
    <DetailCard
      rows={[
        { label: "单号：", value: receiptNo(receipt) },
        { label: "买家：", value: marked("老", receipt.oldMember !== 0, receipt.memberName) },
        { label: "制单人：", value: receipt.makerName },
        { label: "核查原因：", value: receipt.reason },
      ]}
    />
    <LinearGroup>
      <LinearLayout
        label="操作记录"
        arrow
        onClick={() => showOperationRecords(receipt.transferReceiptRecords?.map(operationOf))}
      />
    </LinearGroup>
    <Card rows title={`${typeText(receipt)}商品：`}>
      {receipt.goodsInfo?.map(({ goodsName, goodsPrice, barCode, goodsCount }) =>
        goodsLine({ name: goodsName, price: goodsPrice, barcode: barCode, quantity: goodsCount }),
      )}
      <DetailRows
        rows={[
          {
            label: `${typeText(receipt)}总价`,
            value: <Money value={receipt.amount} format="real" sign="¥ " absent="--" />,
          },
          { label: "制单时间：", value: formatDateStr(receipt.makerTime) },
          { label: "订单编号：", value: receiptNo(receipt) },
        ]}
      />
    </Card>
  </>
);

/** One price-adjustment receipt. */
export const EntrustRevisePriceDetailsPage = page<EntrustDetailsParams>(
  "EntrustRevisePriceDetailsPage",
  ({ id, data }) => {
    const receipt = new Loaded(() => Presenter.getRevisePriceDetails(id, data));
    void receipt.load();

    const press = guarded(async (ask: string, look: ButtonLook, run: () => Promise<Sent<boolean>>) => {
      if ((await agrees(ask, look)) && (await run()).state !== "refused") await receipt.reload();
    });
    const bottom = () => {
      const buttons = receipt.value ? receiptButtons(id, receipt.value, data) : [];
      return (
        buttons.length > 0 && (
          <BottomBar>
            {buttons.map(({ label, look, ask, run }) => (
              <Button key={label} look={look} onClick={() => press(ask, look, run)}>
                {label}
              </Button>
            ))}
          </BottomBar>
        )
      );
    };
    return () => (
      <PageFrame title="订单详情" v-slots={{ bottom }}>
        <LoadedView loaded={receipt} what="调款单" draw={draw} />
      </PageFrame>
    );
  },
);
