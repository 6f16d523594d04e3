import * as Requests from "#/api/network/requests/coupons";
import { createRestaurantRequestParams } from "#/api/request_data_factory";
import { isSuccess, ONLY_200 } from "#/common/base/base_presenter";
import { confirm } from "#/common/widgets/comm_dialog";
import { loginInfo } from "#/global";
import { toast } from "#/overlay/toast";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import { speak } from "#/services/tts/tts_manager";
import { showConsumeSuccess } from "./coupon_consume_success_page";
import { announce, WriteOffScanner } from "./write_off_scanner";
import css from "./write_off_scanner.module.css";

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
    const used = await Requests.requestMarketCouponConsume(params.params);
    if (!isSuccess(used, ONLY_200)) return announce(used.msg);
    self.close();
    speak("核销成功");
    await showConsumeSuccess();
  };
  const bind = () => (
    <button type="button" class={css.bind} onClick={() => Application.push(Routes.couponTripartiteBindPage)}>
      绑定门店
    </button>
  );
  const back = () => self.close();
  return () => (
    <WriteOffScanner
      title="第三方核销"
      backText="核销卡券"
      onBack={back}
      onCode={take}
      other={{ picture: "ic_scan", title: "切换至优惠券", tips: "支持核销优惠券/兑换券等", onClick: back }}
      v-slots={{ actions: bind }}
    />
  );
});
