import { Button } from "#/common/widgets/button";
import { showAgreeDialog } from "#/common/widgets/comm_dialog";
import { Money } from "#/common/widgets/money";
import { Picture } from "#/common/widgets/picture";
import { SheetFrame, showSheet } from "#/common/widgets/sheet";
import type { CouponList } from "#/model/coupons/coupon_prepare_resp";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import { tellUnknown } from "#/services/lost_answer";
import { guarded } from "#/utils/guarded";
import css from "./coupons.module.css";
import { selectCouponCount } from "./order_select_coupon_count_dialog";
import { type Bill, CHANNELS, OrderSelectCouponState, type Problems } from "./order_select_coupon_state";

const PICTURES = { 4: "ic_delivery_meituan", 5: "ic_douyin" } as const;

/** Takes a guest's vouchers for an order, redeems them, and tells what could not be redeemed. */
export async function selectCoupons(bill: Bill) {
  const { refused = [], unknown = [] } = (await showCouponSheet(new OrderSelectCouponState(bill))) ?? {};
  if (refused.length) {
    const content = () => refused.map((problem, i) => <p key={i}>{problem}</p>);
    await showAgreeDialog({ title: "部分优惠券未核销", content, okButton: "知道了", cancelButton: null });
  }
  if (unknown.length) {
    const advice = "请先到券平台核对；如已核销，请用“手动优惠”的减免抵扣，金额填全部券的合计。";
    await tellUnknown("核销", `${unknown.join("、")}可能已被核销。${advice}`);
  }
}

const showCouponSheet = (state: OrderSelectCouponState) =>
  showSheet<Problems>(
    (sheet) => {
      const edit = async (coupon: CouponList) => {
        const count = await selectCouponCount(coupon);
        if (count === null) state.selected.splice(state.selected.indexOf(coupon), 1);
        else if (count !== undefined) coupon.useCnt = count;
      };
      const scan = async () => {
        const scanned = await Application.pushForResult(Routes.orderCouponScanPage);
        if (!scanned) return;
        state.selected.push(scanned);
        if (scanned.availableCnt > 1) await edit(state.selected[state.selected.length - 1]!);
      };
      const redeem = guarded(async () => {
        const problems = await state.redeem();
        if (problems) sheet.close(problems);
      });

      const channel = ({ title, type }: (typeof CHANNELS)[number]) => {
        const isChosen = state.channelType === type;
        const choose = () => {
          state.channelType = type;
        };
        return (
          <button key={type} type="button" aria-pressed={isChosen} onClick={choose}>
            <Picture name={PICTURES[type]} size={28} />
            {title}
            <Picture name={isChosen ? "ic_bottom_selected" : "ic_bottom_noselected"} size={20} class={css.mark} />
          </button>
        );
      };
      const voucher = (coupon: CouponList, i: number) => (
        <section key={i}>
          <p class={css.caption}>
            <span>优惠券{i + 1}</span>
            <span>可用数量：{coupon.availableCnt}</span>
          </p>
          <button type="button" class={css.coupon} onClick={() => edit(coupon)}>
            <strong>{coupon.title}</strong>
            <span>使用：{coupon.useCnt}张</span>
            <Picture name="ic_mini_arrow_right" size={16} />
          </button>
        </section>
      );
      const bottom = () => {
        const hasVoucher = state.selected.some(({ useCnt }) => useCnt > 0);
        return (
          <>
            <Button look={hasVoucher ? "second" : "main"} icon="ic_scan" onClick={scan}>
              扫码核销
            </Button>
            <Button look={hasVoucher ? "main" : "second"} disabled={!hasVoucher} onClick={redeem}>
              确认核销
            </Button>
          </>
        );
      };
      return () => (
        <SheetFrame title="核券" tall padded v-slots={{ bottom }}>
          <p class={css.amounts}>
            <span>
              可用优惠
              <Money value={state.usableAmt} />
            </span>
            <span>
              已用优惠
              <Money value={state.usedAmt} />
            </span>
          </p>
          <div class={css.channels}>{CHANNELS.map(channel)}</div>
          {state.selected.map(voucher)}
          {state.selected.length === 0 && <p class={css.none}>请扫描顾客的券码</p>}
        </SheetFrame>
      );
    },
    { tapOutside: false },
  );
