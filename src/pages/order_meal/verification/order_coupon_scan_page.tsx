import * as Requests from "#/api/network/requests/coupons";
import { ONLY_200, okOrToast } from "#/common/base/base_presenter";
import { CameraView } from "#/common/widgets/camera_view";
import { PageFrame } from "#/common/widgets/page_frame";
import { loginInfo } from "#/global";
import type { CouponList } from "#/model/coupons/coupon_prepare_resp";
import { toast } from "#/overlay/toast";
import { page } from "#/router/page";
import { unlessFailed } from "#/services/lost_answer";
import { speak } from "#/services/tts/tts_manager";
import { guarded } from "#/utils/guarded";
import { isEmpty } from "#/utils/string_tool";

/** The type of a voucher that takes an amount off. Other vouchers are for a set meal. */
const CASH_VOUCHER = 1;
const FAILED = "扫描失败,请重新扫描";

/** Scans the code of a guest's vouchers. */
export const OrderCouponScanPage = page<object, CouponList>("OrderCouponScanPage", (_, self) => {
  const take = guarded(async (code: string) => {
    if (isEmpty(code)) {
      speak(FAILED);
      return toast(FAILED, { centered: true });
    }
    const body = { merchant_code: loginInfo().merchantCode, coupon_code: code };
    const reply = await unlessFailed(Requests.requestMarketCouponPrepare(body));
    if (!reply || !okOrToast(reply, ONLY_200, { centered: true })) return;
    const [coupon, ...more] = reply.data?.couponList ?? [];
    if (!coupon) return toast("该券码没有可用的优惠券", { centered: true });
    if (coupon.type !== CASH_VOUCHER) {
      toast("仅支持核销代金券", { centered: true });
      return self.close();
    }
    self.close(Object.assign(coupon, { availableCnt: more.length + 1, couponCode: code }));
  });
  return () => (
    <PageFrame title="第三方核销" background="var(--dark)" onColor>
      <CameraView onCode={take} placeholder="也可以手动输入券码" />
    </PageFrame>
  );
});
