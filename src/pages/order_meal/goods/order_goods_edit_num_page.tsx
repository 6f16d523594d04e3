import { defineComponent, onMounted, ref } from "vue";
import { FlatButton } from "#/common/widgets/buttons";
import { NumberField } from "#/common/widgets/number_field";
import { open } from "#/overlay/stack";
import css from "./order_goods_edit_num_page.module.css";

/** A count to type, ready for the first digit. Untouched it stays as it was, emptied it is 0. */
export const OrderGoodsEditNumDialog = defineComponent(
  (props: { name: string; count: number; onClose: (count?: number) => void }) => {
    const typed = ref<number | null>(null);
    const count = ref(props.count);
    const form = ref<HTMLFormElement>();
    onMounted(() => form.value?.querySelector("input")?.focus({ preventScroll: true }));
    return () => (
      <form
        ref={form}
        onSubmit={(event) => {
          event.preventDefault();
          props.onClose(count.value);
        }}
      >
        <header class={css.bar}>
          <FlatButton onClick={() => props.onClose()}>取消</FlatButton>
          <h2 class={css.title}>修改数量-{props.name}</h2>
          <FlatButton submit class={css.done}>
            确认
          </FlatButton>
        </header>
        <div class={css.field}>
          <NumberField
            aria-label="数量"
            digits={4}
            value={typed.value}
            placeholder={String(props.count)}
            onChange={(value) => {
              typed.value = value;
              count.value = value ?? 0;
            }}
          />
        </div>
      </form>
    );
  },
);

/** Asks how many of a dish there should be: undefined when nothing is to change. */
export function editGoodsNum(name: string, count: number): Promise<number | undefined> {
  const sheet = open<number>({
    look: "sheet",
    tapOutside: false,
    draw: () => <OrderGoodsEditNumDialog name={name} count={count} onClose={(changed) => sheet.close(changed)} />,
  });
  return sheet.result;
}
