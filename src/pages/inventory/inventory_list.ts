/*
 * Builds the list page of one kind of stocktaking from a small declaration, so the kinds share
 * search, store filter, cards and the create button, and differ in tabs, states, loading, row
 * buttons and target pages. `inventoryListPage` turns the declaration into a full `RecordList`,
 * which `recordList` draws with the page's parameters. Opening a record and creating one both go
 * through `pushForResult`, so the list gets a promise for the result of the pushed page.
 */
import { loginInfo } from "#/global";
import type { InventoryRecord } from "#/model/inventory/inventory_record";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { ListParams, Path } from "#/router/path";
import type { InventoryDetailParams, InventoryStoreParams } from "#/router/routes/inventory";
import { realText } from "#/utils/num_util";
import { storeRow } from "#/widgets/filter/condition_popup";
import type { RecordButtons, RecordList, RecordState } from "#/widgets/record_list/declaration";
import { recordList } from "#/widgets/record_list/record_list";
import { isRowCurrent } from "#/widgets/stock/latest";

interface InventoryList extends Pick<RecordList<InventoryRecord>, "title" | "tabs" | "load"> {
  /** By their code. */
  states: readonly RecordState[];
  showsTask?: true;
  detail: Path<InventoryDetailParams, true>;
  create: Path<InventoryStoreParams, true>;
  buttons(
    record: InventoryRecord,
    open: () => Promise<unknown>,
    isCurrent: () => Promise<boolean | null>,
  ): RecordButtons;
}

/** The list of one kind of stocktaking. */
export const inventoryListPage = (name: string, kind: InventoryList) =>
  page<ListParams>(name, (params) => recordList(declare(kind), params));

function declare(kind: InventoryList): RecordList<InventoryRecord> {
  const open = ({ recordNo }: InventoryRecord) => Application.pushForResult(kind.detail, { recordNo });
  const list: RecordList<InventoryRecord> = {
    title: kind.title,
    search: { hint: "请输入商品名称/条码", scans: true },
    tabs: kind.tabs,
    filter: { rows: [storeRow()] },
    load: kind.load,
    keyOf: (record) => record.recordNo,
    // The status code is the index into `states`. A missing status looks up index -1, which gives
    // undefined and so no state. The task and area rows become `false` when they don't apply.
    card: (record) => ({
      no: record.recordNo,
      state: kind.states[record.status ?? -1],
      rows: [
        !!kind.showsTask && ["盘点任务单号", record.checkNo],
        ["制单人", record.operatorName],
        !!record.checkArea && ["盘点区域", record.checkArea],
        ["盘点订单时间", record.checkTime],
      ],
      amount: `总数 ${realText(record.checkNum ?? 0)}`,
    }),
    open,
    // Refers to `list` inside its own declaration, which works because this runs only after the
    // constant is assigned. Status and counted number are the fields by which a row is compared.
    buttons: (record, query) =>
      kind.buttons(record, () => open(record), isRowCurrent(list, query, record, ["status", "checkNum"])),
    create: [
      "新建盘点单",
      ({ store }) => {
        // A store handed in wins; without one the document is created for the store of the login.
        const { merchantCode, merchantName } = store ?? loginInfo();
        return Application.pushForResult(kind.create, { merchantCode, merchantName });
      },
    ],
  };
  return list;
}
