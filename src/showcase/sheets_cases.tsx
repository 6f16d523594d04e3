import { ref } from "vue";
import { bind } from "#/common/form";
import { Button } from "#/common/widgets/button";
import { confirm } from "#/common/widgets/comm_dialog";
import { DialogFrame, showDialog } from "#/common/widgets/dialog";
import { LinearLayout } from "#/common/widgets/form_rows";
import { NumberPad, PadDisplay } from "#/common/widgets/number_pad";
import { SheetFrame, showSheet } from "#/common/widgets/sheet";
import { toast } from "#/overlay/toast";
import type { Exhibit } from "./showcase";

const editRemark = () =>
  showSheet<string>((sheet) => {
    const remark = ref("");
    sheet.onLeave(async () => {
      if (!remark.value || (await confirm("放弃修改？", { danger: true }))) sheet.close();
    });
    const action = () => (
      <Button plain look="danger" onClick={() => sheet.close("")}>
        删除
      </Button>
    );
    const bottom = () => <Button submit>保存</Button>;
    return () => (
      <SheetFrame
        title="编辑备注"
        subTitle="有修改时，关闭前先询问"
        onSubmit={() => sheet.close(remark.value)}
        v-slots={{ action, bottom }}
      >
        <LinearLayout label="备注" placeholder="请输入备注" {...bind(remark, "value")} />
      </SheetFrame>
    );
  });

const askAmount = () =>
  showSheet<string>((sheet) => {
    const amount = ref("");
    const pad = () => (
      <NumberPad {...bind(amount, "value")} point doneText="完成" onDone={() => sheet.close(amount.value)} />
    );
    return () => (
      <SheetFrame title="请输入金额" padded v-slots={{ pad }}>
        <PadDisplay value={amount.value} sign="￥" />
      </SheetFrame>
    );
  });

const explain = () => showDialog(() => () => <DialogFrame title="说明">没有按钮的对话框用右上角关闭。</DialogFrame>);

const CASES = { showSheet: editRemark, NumberPad: askAmount, showDialog: explain };

export default [
  {
    name: "SheetFrame, NumberPad, DialogFrame",
    show: () => () =>
      Object.entries(CASES).map(([name, show]) => (
        <Button key={name} plain onClick={async () => toast(String(await show()))}>
          {name}
        </Button>
      )),
  },
] satisfies Exhibit[];
