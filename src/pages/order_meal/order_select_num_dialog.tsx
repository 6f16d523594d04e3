import { ref } from "vue";
import { NumberPad, PadDisplay } from "#/common/widgets/number_pad";
import { SheetFrame, showSheet } from "#/common/widgets/sheet";
import { toast } from "#/overlay/toast";
import { getIntByValueStr } from "#/utils/num_util";

const TITLE = "请输入就餐人数";
/** Up to four digits, without a leading zero. */
const DINERS = /^([1-9]\d{0,3})?$/;

/** Asks how many guests sit down, at least 1; undefined when the sheet was closed. */
export const askDiners = () =>
  showSheet<number>((sheet) => {
    const typed = ref("");
    const change = (text: string) => {
      if (DINERS.test(text)) typed.value = text;
    };
    const done = () => (typed.value ? sheet.close(getIntByValueStr(typed.value)) : toast(TITLE));
    const pad = () => <NumberPad value={typed.value} onChange={change} doneText="开台" onDone={done} />;
    return () => (
      <SheetFrame title={TITLE} padded v-slots={{ pad }}>
        <PadDisplay value={typed.value} />
      </SheetFrame>
    );
  });
