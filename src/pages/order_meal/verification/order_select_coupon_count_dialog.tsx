import { onMounted, ref } from "vue";
import { undoesScan } from "#/common/hardware_scanner";
import { Button } from "#/common/widgets/button";
import { NumberField } from "#/common/widgets/number_field";
import { SheetFrame, showSheet } from "#/common/widgets/sheet";
import type { CouponList } from "#/model/coupons/coupon_prepare_resp";
import { toast } from "#/overlay/toast";
import css from "./coupons.module.css";

/** Asks how many vouchers of a code are used: null removes it, undefined leaves it as it is. */
export const selectCouponCount = ({ availableCnt, useCnt }: CouponList) =>
  showSheet<number | null>(
    (sheet) => {
      const typed = ref<number | null>(null);
      const field = ref<HTMLElement>();
      onMounted(() => field.value?.querySelector("input")?.focus({ preventScroll: true }));
      let isTouched = false;
      const change = (value: number | null) => {
        isTouched = true;
        typed.value = value;
      };
      const scans = undoesScan(() => {
        const wasTouched = isTouched;
        return () => {
          isTouched = wasTouched;
        };
      });
      const done = () => {
        const count = isTouched ? (typed.value ?? 0) : useCnt;
        if (count > availableCnt) toast(`最多可用${availableCnt}张`, { centered: true });
        else sheet.close(count);
      };
      const action = () => (
        <Button plain look="danger" onClick={() => sheet.close(null)}>
          删除券
        </Button>
      );
      const bottom = () => <Button submit>确认</Button>;
      return () => (
        <SheetFrame title={`使用数量(最多${availableCnt}张)`} padded onSubmit={done} v-slots={{ action, bottom }}>
          <div ref={field} class={css.field} {...scans}>
            <NumberField
              aria-label="使用数量"
              digits={4}
              placeholder={String(useCnt)}
              value={typed.value}
              onChange={change}
            />
          </div>
        </SheetFrame>
      );
    },
    { tapOutside: false },
  );
