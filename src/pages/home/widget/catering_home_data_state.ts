import * as ReportRequests from "#/api/network/requests/catering_report";
import * as MemberRequests from "#/api/network/requests/member";
import { ONLY_200, ONLY_SUCCESS, okOrToast } from "#/common/base/base_presenter";
import { cateringInfo } from "#/global";
import type { RechargeData } from "#/model/catering_report/business_recharge_resp";
import type { TotalResp } from "#/model/catering_report/business_total_resp";
import type { MerchantList } from "#/model/merchant_list_resp";
import { merchantCodeFor } from "#/services/catering_store";
import { daysBefore, formatDate } from "#/utils/date_util";
import { randomInt } from "#/utils/num_util";
import { Observed, Turns } from "#/utils/observed";

/** The periods, by how many days before today they begin and end. */
export const PERIODS = [
  { label: "今日", from: 0, to: 0 },
  { label: "昨日", from: 1, to: 1 },
  { label: "近七日", from: 7, to: 0 },
] as const;
export type Period = (typeof PERIODS)[number];

/** The figures of one period for the store acted for. */
export class CateringHomeDataState extends Observed {
  period: Period = PERIODS[0];
  totals: TotalResp | null = null;
  recharge: RechargeData | null = null;
  newMembers = 0;
  private store: MerchantList | null = null;
  private readonly turns = new Turns();

  selectPeriod(period: Period) {
    this.period = period;
    return this.refresh(this.store);
  }

  /** Asks for all figures. Only the answers to the latest call are shown. */
  async refresh(store: MerchantList | null) {
    this.store = store ?? this.store;
    const isLatest = this.turns.next();
    const merchantCode = merchantCodeFor(store);
    const start = daysBefore(this.period.from);
    const end = daysBefore(this.period.to);
    const period = {
      start_time: `${formatDate(start, "yyyy-MM-dd")} 00:00:00`,
      end_time: `${formatDate(end, "yyyy-MM-dd")} 24:00:00`,
    };

    const askRecharge = async () => {
      const reply = await ReportRequests.requestBusinessRecharge({ ...period, merchant_code: merchantCode });
      if (isLatest() && okOrToast(reply, ONLY_200)) this.recharge = reply.data;
    };
    const askTotals = async () => {
      const reply = await ReportRequests.requestBusinessTotal({ merchant_code: merchantCode, ...period });
      if (isLatest() && okOrToast(reply, ONLY_200)) this.totals = reply.data;
    };
    const askNewMembers = async () => {
      const { clientId, clientKey } = cateringInfo();
      const reply = await MemberRequests.queryMemberNew({
        appId: clientId,
        random: randomInt(8),
        beginDate: formatDate(start, "yyyyMMdd"),
        beginTime: "000000",
        endDate: formatDate(end, "yyyyMMdd"),
        endTime: "235959",
        key: clientKey,
        merchantCode,
      });
      if (isLatest() && okOrToast(reply, ONLY_SUCCESS)) this.newMembers = reply.count ?? 0;
    };
    await Promise.all([askRecharge(), askTotals(), askNewMembers()]);
  }

  /** Received and number of receipts: "1280.50/36"; "/" before the first answer. */
  get received() {
    const order = this.totals?.order;
    return `${money(order?.receiptAmt)}/${order?.receiptCnt ?? ""}`;
  }

  /** The cards' values. An answer that lacks one leaves it empty. */
  get cards(): { label: string; value: string }[] {
    const order = this.totals?.order;
    const stored = this.recharge?.order;
    const first = this.totals ? "" : "0.00";
    const firstStored = this.recharge ? "" : "0.00";
    return [
      { label: "营收收入", value: this.totals ? money(order?.orderAmt ?? 0) : first },
      { label: "退款金额", value: money(order?.refundAmt) || first },
      { label: "优惠金额", value: money(order?.discountAmt) || first },
      { label: "新增会员", value: String(this.newMembers) },
      { label: "新增储值", value: String(stored?.rechargeAmt ?? firstStored) },
      { label: "储值赠送", value: String(stored?.giveAmt ?? firstStored) },
    ];
  }
}

const money = (amount: number | null | undefined) => amount?.toFixed(2) ?? "";
