import { defineComponent } from "vue";
import { Picture } from "#/common/widgets/picture";
import type { DeskInfoDetails } from "#/model/desk_management/desk_info";
import css from "./desk_card.module.css";

/** Too wide for the large font; a Chinese character is as wide as two letters. */
const isLong = (name: string) => name.replace(/[^ -~]/g, "..").length > 5;

/** A table as the board shows it: free or not, and since when, to be read from across the room. */
export const DeskCard = defineComponent(
  (props: { desk: DeskInfoDetails; onOpen: (desk: DeskInfoDetails) => unknown; showShared?: boolean }) => () => {
    const { desk, onOpen, showShared } = props;
    const { businessStatus, isIdle, openTableTime, tableName } = desk;
    return (
      <button type="button" data-testid="desk" class={[css.card, !isIdle && css.taken]} onClick={() => onOpen(desk)}>
        {showShared && desk.isShared && <span class={css.shared}>拼桌</span>}
        <span class={[css.name, isLong(tableName ?? "") && css.long]}>{tableName}</span>
        <span class={css.state}>{isIdle ? "空闲" : "就餐中"}</span>
        {(businessStatus === 1 || businessStatus === 2) && (
          <span class={css.time}>
            <Picture name="ic_table_time" size={14} />
            {openTableTime ?? 0}分钟
          </span>
        )}
      </button>
    );
  },
);
