import * as Requests from "#/api/network/requests/coupons";
import { createRestaurantRequestParams } from "#/api/request_data_factory";
import { isSuccess, ONLY_200 } from "#/common/base/base_presenter";
import { Button } from "#/common/widgets/button";
import { confirm } from "#/common/widgets/comm_dialog";
import { loginInfo } from "#/global";
import { toast } from "#/overlay/toast";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import { sendOrLookUp } from "#/services/lost_answer";
import { speak } from "#/services/tts/tts_manager";
import { showConsumeSuccess } from "./coupon_consume_success_page";
import { announce, WriteOffScanner } from "./write_off_scanner";

/** Writes off the coupons that guests bought on outside platforms. */
export const TripartiteConsumeScanPage = page("TripartiteConsumeScanPage", (_, self) => {
  const take = async (code: string) => {
    const params = createRestaurantRequestParams().add("coupon_code", code);
    const found = await Requests.requestMarketCouponPrepare(params.params);
    if (!isSuccess(found, ONLY_200) || !found.data) return toast(found.msg, { centered: true });
    const { channelType, couponList } = found.data;
    const titles = (couponList ?? []).map(({ title }) => `${title ?? ""} `).join("");
    if (!(await confirm(`确认核销${titles}么？`, { title: "核销确认", okButton: "确认" }))) return;

    params.add("channel_type", channelType).add("employee_id", loginInfo().operatorId);
    // No look-up: the backend gives the same answer for a coupon that we have just used and for one that does not exist.
    const { state } = await sendOrLookUp({
      what: "核销",
      advice: "该券可能已经核销。请重新扫码；若提示已使用，请到平台核对核销记录，不要直接向顾客收款。",
      send: async () => {
        const used = await Requests.requestMarketCouponConsume(params.params);
        if (!isSuccess(used, ONLY_200)) announce(used.msg);
        return isSuccess(used, ONLY_200);
      },
    });
    if (state !== "done") return;
    self.close();
    speak("核销成功");
    void showConsumeSuccess();
  };
  const bind = () => (
    <Button plain look="main" onClick={() => Application.push(Routes.couponTripartiteBindPage)}>
      绑定门店
    </Button>
  );
  const back = () => self.leave();
  return () => (
    <WriteOffScanner
      title="第三方核销"
      backText="核销卡券"
      onCode={take}
      other={{ picture: "ic_scan", title: "切换至优惠券", tips: "支持核销优惠券/兑换券等", onClick: back }}
      v-slots={{ actions: bind }}
    />
  );
});
