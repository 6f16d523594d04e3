import { defineComponent } from "vue";
import { confirm } from "#/common/widgets/comm_dialog";
import type { DeskInfoDetails } from "#/model/desk_management/desk_info";
import type { Id } from "#/model/record";
import { open } from "#/overlay/stack";
import { toast } from "#/overlay/toast";
import { OrderMealManager } from "#/services/order_meal/order_meal_manager";
import * as OrderMealPresenter from "#/services/order_meal/order_meal_presenter";
import { findOwnOrder } from "#/services/order_meal/sent_order";
import { guarded } from "#/utils/guarded";
import { OperateMenu } from "./operate_menu";
import { askDiners } from "./order_select_num_dialog";
import { turnTable } from "./order_select_table_dialog";

/** The table of the cart's order or of an open order. */
interface OperatedTable {
  merchantCode: string | null;
  employeeId: Id;
  tableId: Id;
  tableName: string | null;
  /** Other guests can sit down there with an order of their own. */
  enableShare: boolean | null;
  /** Resolves to the order of these guests, null if they have none. That of others at the table is neither moved nor cleared. */
  findOrder: () => Promise<string | null>;
  /** What the user must know before the table is cleared. */
  warning: string;
}

/**
 * The result of a table operation: the guests moved to `table` (or may have), another party got `table`, or the table was
 * cleared.
 */
export type TableOperation =
  { done: "turned" | "maybeTurned" | "shared"; table: DeskInfoDetails } | { done: "cleared" };

const OperatePopup = defineComponent((props: { of: OperatedTable; onDone: (operation: TableOperation) => void }) => {
  const { merchantCode, employeeId, tableId, tableName, enableShare, findOrder, warning } = props.of;
  const turn = guarded(async () => {
    const turned = await turnTable({
      title: `将${tableName ?? ""}换到哪里？`,
      merchantCode,
      from: tableId,
      turn: async (to) =>
        OrderMealPresenter.tableTurn(merchantCode, tableId, to.tableId, employeeId, await findOrder()),
    });
    if (!turned) return;
    props.onDone({ done: turned.isUnknown ? "maybeTurned" : "turned", table: turned.table });
    if (!turned.isUnknown) toast("换桌成功");
  });
  const share = guarded(async () => {
    const { goodsList } = OrderMealManager.instance; // from now on, the cart is the new guests'
    const question = "拼桌后，已选择的商品将被清空";
    if (goodsList.length > 0 && !(await confirm(question, { okButton: "确认", danger: true }))) return;
    const diners = await askDiners();
    const table = diners && (await OrderMealPresenter.tableShare(tableId, employeeId, diners));
    if (table) props.onDone({ done: "shared", table });
  });
  const clear = guarded(async () => {
    if (!(await confirm(warning, { title: "是否确认清台", okButton: "确认", danger: true }))) return;
    const cleared = await OrderMealPresenter.updateTableBusinessStatus(merchantCode, tableId, await findOrder());
    if (cleared) props.onDone(cleared === true ? { done: "cleared" } : { done: "maybeTurned", table: cleared });
  });
  const operations = [
    { name: "换桌", picture: "ic_table_change", operate: turn },
    ...(enableShare ? [{ name: "拼桌", picture: "ic_table_share", operate: share } as const] : []),
    { name: "清台", picture: "ic_table_clear", operate: clear },
  ] as const;
  return () => <OperateMenu operations={operations} />;
});

/** Opens the menu of table operations below the title bar. Resolves to what was done, or to undefined. */
export function operateTable(table: OperatedTable): Promise<TableOperation | undefined> {
  const popup = open<TableOperation>({
    look: "popup",
    name: "操作",
    draw: () => <OperatePopup of={table} onDone={(operation: TableOperation) => popup.close(operation)} />,
  });
  return popup.result;
}

/** The same for the table of the cart's order. The cart is updated with the result. */
export async function operateCartTable() {
  const cart = OrderMealManager.instance;
  const { merchantCode, employeeId, table } = cart.orderMenuBean;
  const { tableId = null, tableName = null, enableShare = null } = table ?? {};
  const operation = await operateTable({
    merchantCode,
    employeeId,
    tableId,
    tableName,
    enableShare,
    findOrder: () => findOwnOrder(cart),
    warning: cart.warning,
  });
  if (operation?.done === "turned") cart.tableTurned(operation.table);
  if (operation?.done === "shared") cart.tableShared(operation.table);
  if (operation?.done === "cleared") cart.clearAll();
  return operation;
}
