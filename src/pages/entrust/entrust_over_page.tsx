import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { confirm } from "#/common/widgets/comm_dialog";
import { Nothing } from "#/common/widgets/nothing";
import { PageFrame } from "#/common/widgets/page_frame";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import type { EntrustOverParams } from "#/router/routes/entrust";
import { guarded } from "#/utils/guarded";
import css from "./entrust.module.css";
import { PeriodEnding } from "./helper/mode_switch";
import { EntrustRecordDetailsWidget } from "./widget/entrust_record_details_widget";

const CHECKLIST = [
  "入店检查店内状况，含设施设备，经营是否异常",
  "如异常立即联系青禾客服进行备案处理",
  "无异常时解除掌事通托管状态",
  "依各店运营状态恢复门禁使用",
];

const checklist = () => (
  <ul class={css.checklist}>
    {CHECKLIST.map((item, i) => (
      <li key={item}>
        <span>{i + 1}、</span>
        {item}
      </li>
    ))}
  </ul>
);

/** The running period, and the button that ends it. */
export const EntrustOverPage = page<EntrustOverParams>("EntrustOverPage", ({ data, record, timed }, self) => {
  const ending = new PeriodEnding(timed ?? false, data);

  const end = guarded(async () => {
    if ((await confirm("", { title: "关闭托管", content: checklist })) && (await ending.end())) self.close();
  });
  const actions = () => (
    <Button plain onClick={() => Application.push(Routes.entrustRecordPage, { data })}>
      托管记录
    </Button>
  );
  const bottom = () => (
    <BottomBar>
      <Button onClick={end}>结束托管</Button>
    </BottomBar>
  );
  return () => (
    <PageFrame title="结束托管" v-slots={{ actions, bottom }}>
      {record ? <EntrustRecordDetailsWidget record={record} store={data} /> : <Nothing text="暂无本次托管的记录" />}
    </PageFrame>
  );
});
