import { ref } from "vue";
import { refuse } from "#/common/refused_digits";
import { NumberPad, PadDisplay } from "#/common/widgets/number_pad";
import { SheetFrame, showSheet } from "#/common/widgets/sheet";
import { toast } from "#/overlay/toast";
import { getDoubleByValueStr } from "#/utils/num_util";

const TITLE = "请输入就餐人数";
const digits = 4;
/** Without a leading zero. A keyboard has a point, and what follows it does not count. */
const DINERS = new RegExp(`^([1-9]\\d{0,${digits - 1}}\\.?)?$`);

/** Asks how many guests sit down, at least 1; undefined when the sheet was closed. */
export const askDiners = () =>
  showSheet<number>((sheet) => {
    const typed = ref("");
    const change = (text: string) => {
      if (DINERS.test(text)) typed.value = text;
      else if (typed.value) refuse(text, { digits });
    };
    const done = () => (typed.value ? sheet.close(getDoubleByValueStr(typed.value)) : toast(TITLE));
    const pad = () => <NumberPad value={typed.value} onChange={change} doneText="开台" onDone={done} />;
    return () => (
      <SheetFrame title={TITLE} padded v-slots={{ pad }}>
        <PadDisplay value={typed.value} />
      </SheetFrame>
    );
  });
