import * as Requests from "#/api/network/requests/coupons";
import { createRestaurantRequestParams } from "#/api/request_data_factory";
import { isSuccess, ONLY_200 } from "#/common/base/base_presenter";
import { confirm } from "#/common/widgets/comm_dialog";
import { cateringInfo } from "#/global";
import { toast } from "#/overlay/toast";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import { sendOrLookUp } from "#/services/lost_answer";
import { speak } from "#/services/tts/tts_manager";
import { announce, WriteOffScanner } from "./write_off_scanner";

const USABLE = 1;
const USED = 2;
/** Why a coupon can't be used, by its state. */
const REASONS = [
  "未生效 ",
  "",
  "已使用",
  "已失效",
  "已过期",
  "已删除 ",
  "锁定",
  "转赠中",
  "此用户今日使用本优惠次数已达上限",
];

/** Writes off exchange coupons. */
export const CouponConsumeScanPage = page("CouponConsumeScanPage", (_, self) => {
  const ofCoupon = (code: string) => createRestaurantRequestParams().add("coupon_no", code);
  const ask = (code: string) => Requests.requestCouponExchangeQuery(ofCoupon(code).params);
  const consume = (code: string) =>
    sendOrLookUp({
      what: "核销",
      send: async () => {
        const { params } = ofCoupon(code).add("employee_id", String(cateringInfo().employeeId));
        const used = await Requests.requestCouponExchangeConsume(params);
        if (!isSuccess(used, ONLY_200)) announce(used.msg);
        return isSuccess(used, ONLY_200) && used;
      },
      lookUp: async () => {
        const now = await ask(code);
        return isSuccess(now, ONLY_200) && now.data?.couponStatus === USED && now;
      },
    });
  /** The coupon of a code; null, and the reason is shown, if it can't be used. */
  const findUsable = async (code: string) => {
    const found = await ask(code);
    const coupon = isSuccess(found, ONLY_200) ? found.data : null;
    if (coupon?.couponStatus === USABLE) return coupon;
    toast(coupon ? (REASONS[coupon.couponStatus ?? -1] ?? "该券不可用") : found.msg, { centered: true });
    return null;
  };
  const take = async (code: string) => {
    const coupon = await findUsable(code);
    if (!coupon) return;
    if (!(await confirm(`确认核销${coupon.couponName ?? ""}么？`, { title: "核销确认", okButton: "确认" }))) return;

    // Another till may have used it while the question was open. After a lost response that would look like our own write-off.
    if (!(await findUsable(code))) return;
    const used = await consume(code);
    if (used.state !== "done") return;
    speak("核销成功");
    await Application.push(Routes.couponConsumeResultPage, { data: used.value.data ?? coupon });
  };
  self.onLeave(() => Application.push(Routes.homeMain, {}, { clearStack: true }));
  const other = () => Application.push(Routes.tripartiteConsumeScanPage);
  return () => (
    <WriteOffScanner
      title="兑换券核销"
      backText="首页"
      onCode={take}
      other={{ picture: "ic_douyin", title: "切换至三方券", tips: "支持核销抖音/美团券", onClick: other }}
    />
  );
});
