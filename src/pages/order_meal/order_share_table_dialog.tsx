import { Picture } from "#/common/widgets/picture";
import type { DeskInfoDetails } from "#/model/desk_management/desk_info";
import { open } from "#/overlay/stack";
import { DeskCard } from "./desk_card";
import css from "./table_dialog.module.css";

/** Asks which one of the tables that share a place is meant: its number among them, or undefined. */
export function chooseSharingTable(desks: readonly DeskInfoDetails[]): Promise<number | undefined> {
  const choose = (desk: DeskInfoDetails) => dialog.close(desks.indexOf(desk));
  const dialog = open<number>({
    look: "dialog",
    draw: () => (
      <div class={css.dialog}>
        <header class={css.header}>
          <h2 class={css.title}>拼桌</h2>
          <button type="button" class={css.close} aria-label="关闭" onClick={() => dialog.close()}>
            <Picture name="ic_close" size={22} />
          </button>
        </header>
        <div class={[css.body, css.sharing]}>
          {desks.map((desk) => (
            <DeskCard key={String(desk.tableId)} desk={desk} onOpen={choose} />
          ))}
        </div>
      </div>
    ),
  });
  return dialog.result;
}
