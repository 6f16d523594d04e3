import { type ComponentPublicInstance, onMounted, type Ref, ref } from "vue";
import { bind } from "#/common/form";
import { Button } from "#/common/widgets/button";
import { LinearLayout } from "#/common/widgets/form_rows";
import { SheetFrame, showSheet } from "#/common/widgets/sheet";
import type { Entry } from "#/overlay/stack";
import { guarded } from "#/utils/guarded";
import css from "./storage.module.css";

interface AmountQuestion {
  title: string;
  placeholder: string;
  /** The amount as typed, which is also what is sent. The sheet clears it only when it is dismissed, not at 下一步. */
  amount: Ref<string>;
  /** 下一步; it checks the amount and closes the sheet when it sees fit. */
  onNext: (sheet: Entry<void>) => Promise<unknown>;
}

export const showInputAmountSheet = ({ title, placeholder, amount, onNext }: AmountQuestion) =>
  showSheet((sheet) => {
    const row = ref<ComponentPublicInstance>();
    onMounted(() => row.value?.$el.querySelector("input").focus({ preventScroll: true }));
    sheet.onLeave(() => {
      amount.value = "";
      sheet.close();
    });
    const next = guarded(() => onNext(sheet));
    const bottom = () => <Button submit>下一步</Button>;
    return () => (
      <SheetFrame title={title} onSubmit={next} v-slots={{ bottom }}>
        <LinearLayout
          ref={row}
          class={css.amount}
          label="￥"
          placeholder={placeholder}
          inputmode="decimal"
          autocomplete="off"
          noDivider
          {...bind(amount, "value")}
        />
      </SheetFrame>
    );
  });
