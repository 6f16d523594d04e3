import { defineComponent, ref } from "vue";
import { FlatButton } from "#/common/widgets/buttons";
import { Picture } from "#/common/widgets/picture";
import { open } from "#/overlay/stack";
import { toast } from "#/overlay/toast";
import { getIntByValueStr } from "#/utils/num_util";
import css from "./order_select_num_dialog.module.css";

const TITLE = "请输入就餐人数";
const DIGITS = 4;

const OrderSelectNumDialog = defineComponent((props: { onClose: (diners?: number) => void }) => {
  const typed = ref("");
  const type = (digit: number) => {
    const longer = typed.value + digit;
    if (longer !== "0" && longer.length <= DIGITS) typed.value = longer;
  };
  const remove = () => {
    typed.value = typed.value.slice(0, -1);
  };
  const done = () => (typed.value ? props.onClose(getIntByValueStr(typed.value)) : toast(TITLE));

  const key = (digit: number) => (
    <button key={digit} type="button" class={css.digit} onClick={() => type(digit)}>
      {digit}
    </button>
  );
  return () => (
    <>
      <header class={css.bar}>
        <button type="button" class={css.back} onClick={() => props.onClose()}>
          <Picture name="icon_popwindow_back" size={22} />
          返回
        </button>
        <h2 class={css.title}>{TITLE}</h2>
        <FlatButton class={css.done} onClick={done}>
          开台
        </FlatButton>
      </header>
      <output class={css.typed}>{typed.value}</output>
      <div class={css.keys}>
        {[1, 2, 3, 4, 5, 6, 7, 8, 9].map(key)}
        <span />
        {key(0)}
        <button type="button" aria-label="删除" onClick={remove}>
          <Picture name="ic_num_del" size={26} />
        </button>
      </div>
    </>
  );
});

/** Asks how many guests sit down, at least 1; undefined when nobody does after all. */
export function askDiners(): Promise<number | undefined> {
  const sheet = open<number>({
    look: "sheet",
    draw: () => <OrderSelectNumDialog onClose={(diners?: number) => sheet.close(diners)} />,
  });
  return sheet.result;
}
