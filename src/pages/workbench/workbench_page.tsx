import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import { TileGrid } from "#/common/widgets/tile_grid";
import { Global } from "#/global";
import { page } from "#/router/page";
import { chooseStore, StoreTitle } from "#/widgets/store/account_grouping_widget";
import css from "./workbench_page.module.css";
import { type WorkbenchTile, workbenchSections } from "./workbench_tiles";

/** The tab 工作台: every service that the home has no room for. */
export const WorkbenchPage = page("WorkbenchPage", () => {
  const sections = workbenchSections();
  const open = (tile: WorkbenchTile) => tile.open();
  const title = () => <StoreTitle store={Global.selectedStore} onChoose={chooseStore} />;
  return () => (
    <PageFrame v-slots={{ title }}>
      {sections.map(({ title, tiles }) => (
        <section key={title} class={css.section}>
          <h2 class={css.heading}>
            <Picture name="ic_green_double_circle" size={20} />
            {title}
          </h2>
          <TileGrid tiles={tiles} onOpen={open} />
        </section>
      ))}
    </PageFrame>
  );
});
