import { defineComponent, ref } from "vue";
import { SwitchLayout } from "#/common/widgets/form_rows";
import { Picture } from "#/common/widgets/picture";
import { SheetFrame, showSheet } from "#/common/widgets/sheet";
import css from "./order_multiple_dialog.module.css";

/** The kinds of order that a printer can be limited to. */
const KINDS = [
  { name: "堂食订单", code: 0 },
  { name: "外卖订单", code: 1 },
  { name: "储值订单", code: 3 },
  { name: "营销订单", code: 4 },
];

const OrderMultipleDialog = defineComponent((props: { kinds: number[]; onChange: (kinds: number[]) => void }) => {
  const chosen = ref(props.kinds);
  const isOn = ref(props.kinds.length > 0);
  const choose = (kinds: number[]) => {
    chosen.value = kinds;
    props.onChange(kinds);
  };
  const turn = (on: boolean) => {
    isOn.value = on;
    if (!on) choose([]);
  };
  const toggle = (code: number) =>
    choose(
      KINDS.map((kind) => kind.code).filter((one) =>
        one === code ? !chosen.value.includes(one) : chosen.value.includes(one),
      ),
    );

  return () => (
    <SheetFrame
      title="订单限制"
      subTitle="添加打印机"
      v-slots={{
        picture: () => <Picture name="ic_launcher" size={40} class={css.logo} />,
      }}
    >
      <SwitchLayout title="只打印所选订单" value={isOn.value} onChange={turn} />
      {KINDS.map(({ name, code }) => (
        <label key={code} class={css.kind}>
          {name}
          <input
            type="checkbox"
            class={css.box}
            disabled={!isOn.value}
            checked={chosen.value.includes(code)}
            onChange={() => toggle(code)}
          />
        </label>
      ))}
    </SheetFrame>
  );
});

/** Asks which kinds of order a printer prints, and calls back at every change. Switched off, it prints all. */
export const showOrderMultipleDialog = (kinds: number[], onChange: (kinds: number[]) => void) =>
  showSheet(() => () => <OrderMultipleDialog kinds={kinds} onChange={onChange} />);
