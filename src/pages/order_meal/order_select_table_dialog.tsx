import { ref } from "vue";
import { PagedList } from "#/common/paged_list";
import { Button } from "#/common/widgets/button";
import { DialogFrame, showDialog } from "#/common/widgets/dialog";
import { ListView } from "#/common/widgets/list_view";
import type { DeskInfoDetails } from "#/model/desk_management/desk_info";
import type { Id } from "#/model/record";
import type { Entry } from "#/overlay/stack";
import type { Outcome } from "#/services/lost_answer";
import * as OrderMealPresenter from "#/services/order_meal/order_meal_presenter";
import { guarded } from "#/utils/guarded";
import css from "./table_dialog.module.css";

interface Turn {
  title: string;
  merchantCode: string | null;
  /** Where the guests sit now. */
  from: Id;
  /** Moves them; a refusal keeps the dialog open. */
  turn: (to: DeskInfoDetails) => Promise<Outcome<unknown>["state"]>;
}

/** The table that the guests have moved to or, after a lost response, may have moved to. */
interface Turned {
  table: DeskInfoDetails;
  isUnknown: boolean;
}

function orderSelectTableDialog({ title, merchantCode, from, turn }: Turn, dialog: Entry<Turned>) {
  const desks = new PagedList<DeskInfoDetails>(
    (page) => OrderMealPresenter.requestMultiTableList(merchantCode, page),
    ({ tableId }) => tableId,
  );
  const chosenId = ref<Id>(null);
  /** A table that was taken in the meantime is no longer listed, and so no longer chosen. */
  const chosen = () => desks.rows.find(({ tableId }) => tableId === chosenId.value);
  const next = guarded(async () => {
    const to = chosen();
    if (!to) return;
    const state = await turn(to);
    // A table change names only the two tables, so a retry after a lost response could move the old table's next guests.
    if (state !== "refused") dialog.close({ table: to, isUnknown: state === "unknown" });
    else await desks.reload(); // another till may have seated guests there
  });
  const row = ({ tableId, tableName }: DeskInfoDetails) => (
    <button
      key={String(tableId)}
      type="button"
      class={css.desk}
      disabled={tableId === from}
      aria-pressed={tableId === chosenId.value}
      onClick={() => {
        chosenId.value = tableId;
      }}
    >
      {tableName}
    </button>
  );
  const buttons = () => (
    <Button disabled={!chosen()} onClick={next}>
      下一步
    </Button>
  );
  return () => (
    <DialogFrame title={title} wide closable v-slots={{ buttons }}>
      <div class={css.idle}>
        <ListView list={desks} row={row} columns={3} empty="没有空闲的桌台" />
      </div>
    </DialogFrame>
  );
}

/** Offers the store's idle tables to guests who want to change; undefined when they stay. */
export const turnTable = (turn: Turn) =>
  showDialog<Turned>((dialog) => orderSelectTableDialog(turn, dialog), { tapOutside: false });
