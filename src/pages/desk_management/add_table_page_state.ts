import { createTableUrl, getCode } from "#/api/qrcode_util";
import type { DeskAreaInfoDetails } from "#/model/desk_management/desk_area_info";
import { DeskInfoDetails, StoreCodes } from "#/model/desk_management/desk_info";
import { toast } from "#/overlay/toast";
import { unlessFailed } from "#/services/lost_answer";
import { Observed } from "#/utils/observed";
import { withOwnChanges } from "#/utils/own_changes";
import * as DeskPresenter from "./desk_presenter";

/** One table while it is made or changed. */
export class AddTablePageState extends Observed {
  /** A copy: what is not saved is not seen elsewhere. */
  readonly table: DeskInfoDetails;
  readonly isEdit: boolean;

  constructor(
    readonly merchantCode: string | null,
    /** As the list showed it; none for a new table. */
    private readonly opened?: DeskInfoDetails,
  ) {
    super();
    this.table = DeskInfoDetails.fromJson(opened?.toJson() ?? {});
    this.isEdit = opened !== undefined;
  }

  get codes() {
    return this.table.storeCodes ?? [];
  }
  /** Where guests who scan the table's own code order. */
  get url() {
    return createTableUrl(this.merchantCode, this.table.tableId);
  }

  selectArea({ regionId, regionName }: DeskAreaInfoDetails) {
    Object.assign(this.table, { regionId, regionName });
  }

  async save() {
    const { tableName, tableNum, regionId } = this.table;
    if (!tableName?.trim() || !tableNum || regionId === null) return toast("添加桌台信息不可为空!");
    const table = await this.withLatest();
    if (!table || (await DeskPresenter.addUpdateTable(this.merchantCode, table)) !== "done") return;
    toast(this.isEdit ? "保存成功!" : "添加成功!");
    return true;
  }

  /** The table as it is by now, with the user's changes; null if it cannot be read. */
  private async withLatest() {
    const { opened, table } = this;
    if (!opened) return table;
    const tables = await unlessFailed(DeskPresenter.requestTables(this.merchantCode, null));
    const latest = tables?.list?.find(({ tableId }) => tableId === table.tableId);
    return tables && withOwnChanges(opened, table, latest ?? opened);
  }

  async remove() {
    const outcome = await DeskPresenter.deleteTable(this.merchantCode, this.table.tableId);
    if (outcome === "done") toast("删除成功!");
    return outcome;
  }

  /** Binds the scanned code. A text that is not a table code is ignored. */
  async bind(text: string) {
    const code = getCode(text);
    const outcome = code ? await DeskPresenter.bindTableCode(this.merchantCode, this.table.tableId, code) : "refused";
    if (outcome === "done") {
      toast("绑定成功!");
      this.table.storeCodes = [new StoreCodes({ codeUrl: text, storeCodeVal: code }), ...this.codes];
    }
    return outcome;
  }
  async unbind(code: StoreCodes) {
    const outcome = await DeskPresenter.unBindTableCode(this.merchantCode, code.storeCodeVal);
    if (outcome === "done") {
      toast("解绑成功!");
      this.table.storeCodes = this.codes.filter(({ storeCodeVal }) => storeCodeVal !== code.storeCodeVal);
    }
    return outcome;
  }
}
