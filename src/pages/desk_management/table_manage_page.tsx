import { defineComponent, ref } from "vue";
import { keepsFresh } from "#/common/keeps_fresh";
import { Loaded } from "#/common/loaded";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { LoadedView } from "#/common/widgets/loaded_view";
import { Nothing } from "#/common/widgets/nothing";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import { RefreshView } from "#/common/widgets/refresh_view";
import type { DeskInfoDetails } from "#/model/desk_management/desk_info";
import type { Id } from "#/model/record";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import * as OrderMealPresenter from "#/services/order_meal/order_meal_presenter";
import { storeOrOwn } from "#/services/store_scope";
import css from "./desk_management.module.css";
import * as DeskPresenter from "./desk_presenter";

interface Area {
  id: Id;
  name: string | null;
  tables: DeskInfoDetails[];
}

const Row = defineComponent((props: { desk: DeskInfoDetails; onOpen: (desk: DeskInfoDetails) => unknown }) => () => {
  const { desk, onOpen } = props;
  return (
    <button type="button" class={css.row} onClick={() => onOpen(desk)}>
      <span class={css.name}>{desk.tableName}</span>
      <span class={css.secondary}>{desk.tableNum}人桌</span>
      <Picture name="icon_table_arrow_right" size={18} class={css.secondary} />
    </button>
  );
});

/** A store's tables by area, with buttons to create and edit them. */
export const TableManagePage = page<StoreParams>("TableManagePage", ({ data }) => {
  const merchantCode = storeOrOwn(data);
  const scrolled = ref(false);
  // If one area fails to load, the whole load fails, so that the list is never incomplete.
  const areas = new Loaded<Area[]>(async () => {
    const found = (await OrderMealPresenter.requestTableAreaList(merchantCode, 100))?.areas;
    if (!found) return null;
    const pages = await Promise.all(found.map(({ regionId }) => DeskPresenter.requestTables(merchantCode, regionId)));
    if (pages.includes(null)) return null;
    return found
      .map(({ regionId, regionName }, i) => ({ id: regionId, name: regionName, tables: pages[i]?.list ?? [] }))
      .filter(({ tables }) => tables.length > 0);
  });
  const add = () => Application.push(Routes.addTablePage, { data });
  const addBatch = () => Application.push(Routes.batchAddTablePage, { data });
  const edit = (table: DeskInfoDetails) => Application.push(Routes.addTablePage, { data, table });
  void areas.load();
  keepsFresh(areas);

  const section = ({ id, name, tables }: Area) => (
    <section key={String(id)} aria-label={name ?? ""}>
      <h2 class={css.area}>{name}</h2>
      <div class={css.rows}>
        {tables.map((desk) => (
          <Row key={String(desk.tableId)} desk={desk} onOpen={edit} />
        ))}
      </div>
    </section>
  );
  const sections = (found: Area[]) => (found.length ? found.map(section) : <Nothing text="暂无桌台" />);
  const bottom = () => (
    <BottomBar>
      <Button look="second" onClick={addBatch}>
        批量添加
      </Button>
      <Button onClick={add}>添加桌台</Button>
    </BottomBar>
  );
  const scroll = ({ currentTarget }: Event) => {
    scrolled.value = (currentTarget as Element).scrollTop >= 5;
  };
  return () => (
    <PageFrame title="桌台管理" backText="工作台" v-slots={{ bottom }}>
      <div class={[css.scroller, scrolled.value && css.scrolled]} onScroll={scroll}>
        <RefreshView onRefresh={() => areas.reload()}>
          <LoadedView loaded={areas} what="桌台" draw={sections} />
        </RefreshView>
      </div>
    </PageFrame>
  );
});
