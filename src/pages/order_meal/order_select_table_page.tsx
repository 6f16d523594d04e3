/*
 * Shows a store's tables with filters for status, area and name, and leads from a tapped table to
 * its order. The page state holds the filters and the table list; this code wires them to the
 * widgets and runs the dialogs and routes. A tap passes through open, which settles which of
 * several sharing tables is meant, and then goto, which branches on whether that table is idle.
 * The list is reloaded after returning from an order or from table management, as either may have
 * changed it.
 */
import { bind } from "#/common/form";
import { Button } from "#/common/widgets/button";
import { FloatingBar } from "#/common/widgets/floating_bar";
import { showLinePop } from "#/common/widgets/line_pop";
import { ListView } from "#/common/widgets/list_view";
import { Nothing } from "#/common/widgets/nothing";
import { PageFrame } from "#/common/widgets/page_frame";
import { SearchField } from "#/common/widgets/search_field";
import type { DeskInfoDetails } from "#/model/desk_management/desk_info";
import { toast } from "#/overlay/toast";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { guarded } from "#/utils/guarded";
import { isEmpty } from "#/utils/string_tool";
import { DeskCard } from "./desk_card";
import { askDiners } from "./order_select_num_dialog";
import css from "./order_select_table_page.module.css";
import { OrderSelectTablePageState, Status } from "./order_select_table_page_state";
import { chooseSharingTable } from "./order_share_table_dialog";

const STATUSES = [
  { label: "全部", status: Status.all, picture: "ic_table_all" },
  { label: "空闲", status: Status.idle, picture: "ic_table_empty" },
  { label: "就餐中", status: Status.dining, picture: "ic_table_eating" },
] as const;

/** The board of a store's tables, free or occupied. A tap starts or opens the table's order. */
export const OrderSelectTablePage = page<StoreParams>("OrderSelectTablePage", (params, self) => {
  const state = new OrderSelectTablePageState(params);
  const { tables, store } = state;

  const goto = async (desk: DeskInfoDetails, enableShare: boolean) => {
    if (desk.isIdle) {
      const diners = await askDiners();
      // Undefined when the sheet was closed: nothing has been opened yet, so the table stays as it
      // was.
      if (!diners) return;
      // Comes before the push, because the route below is given no parameters that name the table
      // or the guests.
      state.openTable(desk, diners, enableShare);
      await Application.pushForResult(Routes.orderMealManagerPage);
    } else {
      const { orderNo } = desk;
      if (isEmpty(orderNo)) return toast("该桌没有绑定的订单");
      const { merchantCode } = store;
      await Application.pushForResult(Routes.orderMealDetailPage, { merchantCode, orderNo, enableShare });
    }
    // The page may have been left while the order was open, and then there is no board to refresh.
    if (self.isOpen) void tables.reload(); // not awaited, so that the board is not blocked meanwhile
  };
  const open = guarded(async (desk: DeskInfoDetails) => {
    if (!desk.isShared) return goto(desk, true);
    const desks = [desk, ...(desk.childTables ?? [])];
    const chosen = await chooseSharingTable(desks);
    // The choice is an index into desks, where 0 is the tapped table itself, so it is compared
    // with undefined and not tested for truth. With two child tables, choosing 2 opens the second
    // child with enableShare false; only index 0 passes true.
    if (chosen !== undefined) await goto(desks[chosen]!, chosen === 0);
  });

  const chooseArea = async ({ currentTarget }: MouseEvent) => {
    // Taken before the first await, because the browser resets currentTarget to null once the
    // event has been dispatched.
    const button = currentTarget as Element;
    const areas = await state.requestRegionList();
    if (!areas) return;
    const chosen = await showLinePop(
      areas.map(({ regionName }) => regionName ?? ""),
      button,
    );
    // Index 0, the first area, is a valid choice; only undefined means that none was picked.
    if (chosen !== undefined) await state.selectArea(areas[chosen]!);
  };
  const search = () => tables.load();
  const manage = async () => {
    await Application.pushForResult(Routes.deskManagementPage, { data: store });
    await tables.reload();
  };
  self.onLeave(() => Application.push(Routes.homeMain, { index: 2 }, { clearStack: true }));

  const actions = () => (
    <Button plain small look="main" onClick={chooseArea}>
      <span class={css.area}>{state.area.regionName}</span>
    </Button>
  );
  // A function called on each render, so that pressed follows the current status.
  const statuses = () =>
    STATUSES.map(({ label, status, picture }) => ({
      label,
      picture,
      pressed: state.status === status,
      onClick: () => state.selectTabStatus(status),
    }));
  const card = (desk: DeskInfoDetails) => <DeskCard key={String(desk.tableId)} desk={desk} onOpen={open} showShared />;
  // Shown in place of the plain text when state.needsTables holds, to offer the way to table
  // management.
  const noTables = () => (
    <Nothing picture="ic_table_empty" text="请添加桌台">
      <Button onClick={manage}>立即添加</Button>
    </Nothing>
  );
  return () => (
    <PageFrame title="桌台点餐" backText="工作台" v-slots={{ actions }}>
      <FloatingBar items={statuses()}>
        <SearchField class={css.search} {...bind(state, "tableName")} placeholder="请输入桌台名称" onSearch={search} />
        <ListView
          class={css.tables}
          list={tables}
          row={card}
          columns={3}
          empty={state.needsTables ? noTables : "没有符合条件的桌台"}
        />
      </FloatingBar>
    </PageFrame>
  );
});
