import { showListPicker } from "#/common/widgets/list_picker";
import { Global, loginInfo } from "#/global";
import type { InventoryCheckItem } from "#/model/inventory/inventory_record";
import { toast } from "#/overlay/toast";
import { InventoryGoodsManager as cart } from "#/services/inventory/inventory_goods_manager";
import { unlessFailed } from "#/services/lost_answer";
import { isHeadOfficeOperator } from "#/services/store_scope";
import { selectInventoryCheckList } from "./presenter/inventory_record_presenter";

const head = cart.inventoryStockRecord;

/** The choice of the check task that a new physical stocktaking is counted against. */
export class CheckTaskChoice {
  /** The store's tasks; null until they have come. */
  private tasks: InventoryCheckItem[] | null = null;

  /** For a store account, loads the tasks at once and preselects the task if there is only one. */
  async start() {
    if (!Global.isHeadOffice) await this.load();
  }

  async choose() {
    if (isHeadOfficeOperator()) {
      if (head.merchantCode === loginInfo().appId) return void toast("请先选择盘点机构");
      await this.load();
      if (this.tasks?.length === 0) toast("请先创建盘点任务");
      else if (this.tasks && this.open.length === 0) toast("请先选择盘点机构");
    } else if (!this.tasks || Global.isHeadOffice) await this.load(); // a head office may have changed the store
    if (this.open.length < 2) return;
    const items = this.open.map(({ checkName, checkNo }) => ({
      title: checkName ?? "",
      subTitle: checkNo ?? "",
      obj: checkNo,
    }));
    const chosen = await showListPicker(items, 0, "关联任务单号");
    if (chosen) head.checkNo = chosen.obj;
  }

  private get open() {
    return this.tasks?.filter(({ isOpen }) => isOpen) ?? [];
  }

  private async load() {
    this.tasks = await unlessFailed(selectInventoryCheckList(head.merchantCode));
    const [only, ...others] = this.open;
    if (only && others.length === 0) head.checkNo = only.checkNo;
  }
}
