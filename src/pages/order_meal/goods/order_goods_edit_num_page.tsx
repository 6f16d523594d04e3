import { onMounted, ref } from "vue";
import { undoesScan } from "#/common/hardware_scanner";
import { Button } from "#/common/widgets/button";
import { NumberField } from "#/common/widgets/number_field";
import { SheetFrame, showSheet } from "#/common/widgets/sheet";
import css from "./order_goods_edit_num_page.module.css";

/** Asks for a dish's quantity; undefined means no change. An untouched field keeps the count, an emptied one gives 0. */
export const editGoodsNum = (name: string, before: number) =>
  showSheet<number>(
    (sheet) => {
      const typed = ref<number | null>(null);
      let count = before;
      const change = (value: number | null) => {
        typed.value = value;
        count = value ?? 0;
      };
      const scans = undoesScan(() => {
        const earlier = count;
        return () => {
          count = earlier;
        };
      });
      const field = ref<HTMLElement>();
      onMounted(() => field.value?.querySelector("input")?.focus({ preventScroll: true }));
      const bottom = () => <Button submit>确认</Button>;
      return () => (
        <SheetFrame title={`修改数量-${name}`} padded onSubmit={() => sheet.close(count)} v-slots={{ bottom }}>
          <div ref={field} class={css.field} {...scans}>
            <NumberField
              aria-label="数量"
              digits={4}
              value={typed.value}
              placeholder={String(before)}
              onChange={change}
            />
          </div>
        </SheetFrame>
      );
    },
    { tapOutside: false },
  );
