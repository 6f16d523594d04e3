import { DialogFrame, showDialog } from "#/common/widgets/dialog";
import type { DeskInfoDetails } from "#/model/desk_management/desk_info";
import { DeskCard } from "./desk_card";
import css from "./table_dialog.module.css";

/** Asks which of the parties at a shared table is meant: its index, or undefined. */
export const chooseSharingTable = (desks: readonly DeskInfoDetails[]) =>
  showDialog<number>((dialog) => () => (
    <DialogFrame title="拼桌">
      <div class={css.sharing}>
        {desks.map((desk, i) => (
          <DeskCard key={String(desk.tableId)} desk={desk} onOpen={() => dialog.close(i)} />
        ))}
      </div>
    </DialogFrame>
  ));
