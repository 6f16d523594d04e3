import * as Api from "#/api/api";
import { Button } from "#/common/widgets/button";
import { DetailCard, DetailHead } from "#/common/widgets/detail_rows";
import { PageFrame } from "#/common/widgets/page_frame";
import { PAYOUT, type SettlementInfos } from "#/model/property/settlement_resp";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import { isEmpty } from "#/utils/string_tool";
import css from "./account.module.css";

const masked = (card: string) => `${card.slice(0, 4)}************${card.slice(-4)}`;

const help = () => Application.push(Routes.storeAuthWebPage, { url: Api.HELP_CENTRE_URL, title: "帮助文档" });

/** One payout. */
export const AccountRecordDetailPage = page<{ settlement: SettlementInfos }>(
  "AccountRecordDetailPage",
  ({ settlement }) => {
    const { amount, settlementName, settlementBankNo, status, statusText, settlementTime, orderNo, failedReason } =
      settlement;
    const payout = [
      status !== "" && { label: "当前状态", value: statusText },
      !isEmpty(settlementTime) && { label: "操作时间", value: settlementTime },
      !isEmpty(orderNo) && { label: "打款单号", value: orderNo },
      !isEmpty(failedReason) && status !== PAYOUT.paid && { label: "备注", value: failedReason },
    ];
    return () => (
      <PageFrame title="到账查询">
        <DetailHead caption="提现金额">¥ {amount ?? "--"}</DetailHead>
        <p class={css.hint}>账户余额一般将会在次日自动提现到银行账户</p>
        {!isEmpty(settlementBankNo) && (
          <DetailCard
            rows={[
              { label: "打款账户", value: settlementName },
              { label: "结算银行卡", value: masked(settlementBankNo) },
            ]}
          />
        )}
        <DetailCard rows={payout} />
        <div class={css.help}>
          <Button plain look="main" onClick={help}>
            帮助文档
          </Button>
        </div>
      </PageFrame>
    );
  },
);
