import * as ReportRequests from "#/api/network/requests/catering_report";
import * as MemberRequests from "#/api/network/requests/member";
import { ONLY_200, ONLY_SUCCESS, okOrToast } from "#/common/base/base_presenter";
import { LoadedFigures, type LoadStatus } from "#/common/loaded";
import { cateringInfo } from "#/global";
import type { MerchantList } from "#/model/merchant_list_resp";
import { cateringStoreOrAll } from "#/services/store_scope";
import { getDateByPastDay } from "#/utils/date_util";
import { writeJson } from "#/utils/json";
import { amountText } from "#/utils/money";
import { randomInt } from "#/utils/num_util";
import { Observed } from "#/utils/observed";

/** The periods, by how many days before today they begin and end. */
export const PERIODS = [
  { label: "今日", from: 0, to: 0 },
  { label: "昨日", from: 1, to: 1 },
  { label: "近七日", from: 7, to: 0 },
] as const;
export type Period = (typeof PERIODS)[number];

/** Shown for a figure that could not be loaded, since "0.00" would say that nothing was sold. */
const UNKNOWN = "--";

/** The figures of one period for the selected store. */
export class CateringHomeDataState extends Observed {
  period: Period = PERIODS[0];
  private store: MerchantList | null = null;
  /** The requests show the loading mask. */
  private masked = true;
  /** What the figures are for. Days are "yyyy-MM-dd". */
  private asked = { merchantCode: undefined as string | undefined, start: "", end: "" };

  private readonly recharge = new LoadedFigures(async () => {
    const body = { ...this.times, merchant_code: this.asked.merchantCode };
    const reply = await ReportRequests.requestBusinessRecharge(body, this.masked);
    return okOrToast(reply, ONLY_200) ? { order: reply.data?.order } : null;
  });

  private readonly totals = new LoadedFigures(async () => {
    const body = { merchant_code: this.asked.merchantCode, ...this.times };
    const reply = await ReportRequests.requestBusinessTotal(body, this.masked);
    return okOrToast(reply, ONLY_200) ? { order: reply.data?.order } : null;
  });

  private readonly newMembers = new LoadedFigures(async () => {
    const { clientId, clientKey } = cateringInfo();
    const { merchantCode, start, end } = this.asked;
    const reply = await MemberRequests.queryMemberNew({
      appId: clientId,
      random: randomInt(8),
      beginDate: start.replaceAll("-", ""),
      beginTime: "000000",
      endDate: end.replaceAll("-", ""),
      endTime: "235959",
      key: clientKey,
      merchantCode,
    });
    return okOrToast(reply, ONLY_SUCCESS) ? (reply.count ?? 0) : null;
  });

  private get times() {
    return { start_time: `${this.asked.start} 00:00:00`, end_time: `${this.asked.end} 24:00:00` };
  }

  private get parts() {
    return [this.recharge, this.totals, this.newMembers];
  }

  selectPeriod(period: Period) {
    this.period = period;
    return this.refresh();
  }

  /** Requests all figures. Those on screen stay meanwhile only if they are for the same store and days. */
  async refresh(store = this.store, { masked = true } = {}) {
    const before = writeJson(this.asked);
    this.store = store;
    this.masked = masked;
    this.asked = {
      merchantCode: cateringStoreOrAll(store),
      start: getDateByPastDay(this.period.from, "yyyy-MM-dd"),
      end: getDateByPastDay(this.period.to, "yyyy-MM-dd"),
    };
    const isSame = writeJson(this.asked) === before;
    await Promise.all(this.parts.map((part) => (isSame ? part.reload() : part.load())));
  }

  /** After a change. The user may go on with the tiles below meanwhile. */
  reload() {
    return this.refresh(this.store, { masked: false });
  }

  get hasFailed() {
    return this.parts.some(({ status }) => status === "failed");
  }

  /** Received and number of receipts: "1280.50/36"; "/" until the response is there. */
  get received() {
    if (this.totals.status === "failed") return UNKNOWN;
    const order = this.totals.value?.order;
    return `${amountText(order?.receiptAmt, { absent: "" })}/${order?.receiptCnt ?? ""}`;
  }

  /** The cards' values. One that the response lacks is empty. */
  get cards(): { label: string; value: string }[] {
    const order = this.totals.value?.order;
    const stored = this.recharge.value?.order;
    const total = { absent: absentText(this.totals) };
    const recharge = { absent: absentText(this.recharge), format: "plain" } as const;
    return [
      { label: "营收收入", value: amountText(order?.orderAmt, this.totals.value ? {} : total) },
      { label: "退款金额", value: amountText(order?.refundAmt, total) },
      { label: "优惠金额", value: amountText(order?.discountAmt, total) },
      { label: "新增会员", value: String(this.newMembers.value ?? absentText(this.newMembers, "0")) },
      { label: "新增储值", value: amountText(stored?.rechargeAmt, recharge) },
      { label: "储值赠送", value: amountText(stored?.giveAmt, recharge) },
    ];
  }
}

const absentText = ({ status }: { status: LoadStatus }, loading = "0.00") =>
  ({ loading, failed: UNKNOWN, there: "" })[status];
