import { defineComponent, onMounted, ref } from "vue";
import { FlatButton } from "#/common/widgets/buttons";
import { NumberField } from "#/common/widgets/number_field";
import type { CouponList } from "#/model/coupons/coupon_prepare_resp";
import { open } from "#/overlay/stack";
import { toast } from "#/overlay/toast";
import css from "./coupons.module.css";

const OrderSelectCouponCountDialog = defineComponent(
  (props: { coupon: CouponList; onClose: (count: number | null) => void }) => {
    const { availableCnt, useCnt } = props.coupon;
    const typed = ref<number | null>(null);
    const touched = ref(false);
    const form = ref<HTMLFormElement>();
    onMounted(() => form.value?.querySelector("input")?.focus({ preventScroll: true }));
    const done = (event: Event) => {
      event.preventDefault();
      const count = touched.value ? (typed.value ?? 0) : useCnt;
      if (count > availableCnt) toast(`最多可用${availableCnt}张`, { centered: true });
      else props.onClose(count);
    };
    return () => (
      <form ref={form} onSubmit={done}>
        <header class={css.bar}>
          <FlatButton class={css.red} onClick={() => props.onClose(null)}>
            删除券
          </FlatButton>
          <h2 class={css.title}>使用数量(最多{availableCnt}张)</h2>
          <FlatButton submit class={css.green}>
            确认
          </FlatButton>
        </header>
        <div class={css.field}>
          <NumberField
            aria-label="使用数量"
            digits={4}
            value={typed.value}
            placeholder={String(useCnt)}
            onChange={(value: number | null) => {
              touched.value = true;
              typed.value = value;
            }}
          />
        </div>
      </form>
    );
  },
);

/** Asks how many vouchers of a code are used: null removes it, undefined leaves it as it is. */
export function selectCouponCount(coupon: CouponList): Promise<number | null | undefined> {
  const sheet = open<number | null>({
    look: "sheet",
    tapOutside: false,
    draw: () => <OrderSelectCouponCountDialog coupon={coupon} onClose={(count: number | null) => sheet.close(count)} />,
  });
  return sheet.result;
}
