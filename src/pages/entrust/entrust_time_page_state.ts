import { submitter } from "#/common/form";
import { Loaded } from "#/common/loaded";
import { confirm } from "#/common/widgets/comm_dialog";
import { AutoDistribute } from "#/model/entrust/auto_distribute";
import { toast } from "#/overlay/toast";
import type { EntrustTimeParams } from "#/router/routes/entrust";
import { checkNewParamsList } from "#/services/entrust/entrust_manager";
import { sendOrLookUp, unlessFailed } from "#/services/lost_answer";
import { guarded } from "#/utils/guarded";
import { writeJson } from "#/utils/json";
import { Observed } from "#/utils/observed";
import { switchTimed } from "./helper/mode_switch";
import * as Presenter from "./presenter/entrust_presenter";

/** The most slots that are shown and can be added. Extra ones from the backend are still validated and saved. */
export const MOST_SLOTS = 3;

export class EntrustTimePageState extends Observed {
  timed: boolean;
  /** Edits stay on the device until they are saved. */
  readonly slots = new Loaded(async () => {
    const slots = await Presenter.autoDistributeList(this.given.data);
    this.opened = writeJson(slots);
    return slots;
  });
  /** The slots as they were read. */
  private opened = "";

  constructor(private readonly given: EntrustTimeParams) {
    super();
    this.timed = given.timed ?? false;
  }

  readonly toggle = guarded(async () => {
    if (this.given.unattended && !this.timed) return toast("请先关闭手动托管服务");
    const on = !this.timed;
    if (!(await confirm(on ? "开启定时托管服务" : "关闭定时托管服务"))) return;
    if ((await switchTimed(on, this.given.data)).state === "done") this.timed = on;
  });

  add() {
    this.slots.value?.push(new AutoDistribute());
  }

  remove(index: number) {
    this.slots.value?.splice(index, 1);
  }

  readonly save = submitter(
    () => [checkNewParamsList(this.slots.value ?? [])],
    async () => {
      if (!(await this.mayReplaceStored())) return false;
      const send = () => Presenter.autoDistributeSetList(this.slots.value!, this.given.data);
      const { state } = await sendOrLookUp({ what: "保存", advice: "请再保存一次。", send });
      if (state === "done") toast("保存成功");
      return state === "done";
    },
  );

  /** All slots are replaced, also those that somebody else has saved since the page was opened. */
  private async mayReplaceStored() {
    const stored = await unlessFailed(Presenter.autoDistributeList(this.given.data));
    if (!stored) return false;
    return (
      [this.opened, writeJson(this.slots.value)].includes(writeJson(stored)) ||
      confirm("其他人已修改时间段。继续将以本页内容覆盖对方的修改。", { okButton: "覆盖", danger: true })
    );
  }
}
