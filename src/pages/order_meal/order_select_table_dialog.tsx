import { defineComponent, ref } from "vue";
import { PagedList } from "#/common/paged_list";
import { RaisedButton } from "#/common/widgets/buttons";
import { ListView } from "#/common/widgets/list_view";
import { Picture } from "#/common/widgets/picture";
import type { DeskInfoDetails } from "#/model/desk_management/desk_info";
import type { Id } from "#/model/record";
import { open } from "#/overlay/stack";
import * as OrderMealPresenter from "#/services/order_meal/order_meal_presenter";
import { guarded } from "#/utils/guarded";
import css from "./table_dialog.module.css";

interface Turn {
  title: string;
  merchantCode: string | null;
  /** Where the guests sit now. */
  from: Id;
  /** Moves them; false keeps the dialog open. */
  turn: (to: DeskInfoDetails) => Promise<boolean>;
}

const OrderSelectTableDialog = defineComponent((props: Turn & { onClose: (to?: DeskInfoDetails) => void }) => {
  const { title, merchantCode, from, turn, onClose } = props;
  const desks = new PagedList<DeskInfoDetails>(
    (page) => OrderMealPresenter.requestMultiTableList(merchantCode, page),
    ({ tableId }) => tableId,
  );
  const chosenId = ref<Id>(null);
  /** A table that was taken in the meantime is no longer listed, and so no longer chosen. */
  const chosen = () => desks.rows.find(({ tableId }) => tableId === chosenId.value);
  const next = guarded(async () => {
    const to = chosen();
    if (to && (await turn(to))) onClose(to);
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
  return () => (
    <div class={[css.dialog, css.tall]}>
      <header class={css.header}>
        <h2 class={css.title}>{title}</h2>
        <button type="button" class={css.close} aria-label="关闭" onClick={() => onClose()}>
          <Picture name="ic_close" size={22} />
        </button>
      </header>
      <div class={[css.body, css.idle]}>
        <ListView list={desks} row={row} columns={3} empty="没有空闲的桌台" />
      </div>
      <RaisedButton class={css.next} disabled={!chosen()} onClick={next}>
        下一步
      </RaisedButton>
    </div>
  );
});

/** Offers the store's idle tables to guests who want to change: the one that they have moved to, or undefined. */
export function turnTable(turn: Turn): Promise<DeskInfoDetails | undefined> {
  const dialog = open<DeskInfoDetails>({
    look: "dialog",
    tapOutside: false,
    draw: () => <OrderSelectTableDialog {...turn} onClose={(to?: DeskInfoDetails) => dialog.close(to)} />,
  });
  return dialog.result;
}
