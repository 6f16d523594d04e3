import { keepsFresh } from "#/common/keeps_fresh";
import { type Loaded, LoadedFigures } from "#/common/loaded";
import { LinearGroup } from "#/common/widgets/form_rows";
import { Hint } from "#/common/widgets/hint";
import { LoadFailed } from "#/common/widgets/load_failed";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { Path, StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import * as OrderMealPresenter from "#/services/order_meal/order_meal_presenter";
import { storeOrOwn } from "#/services/store_scope";
import css from "./desk_management.module.css";
import * as DeskPresenter from "./desk_presenter";

const countOf = ({ value, status }: Loaded<number>) => (status === "failed" ? "--" : (value ?? 0));

/** The numbers of a store's areas and tables, with links to manage them. */
export const DeskManagementPage = page<StoreParams>("DeskManagementPage", ({ data }) => {
  const merchantCode = storeOrOwn(data);
  const areas = new LoadedFigures(
    async () => (await OrderMealPresenter.requestTableAreaList(merchantCode))?.total ?? null,
  );
  const tables = new LoadedFigures(async () => (await DeskPresenter.requestTables(merchantCode))?.totalCount ?? null);
  const getData = () => Promise.all([tables.reload(), areas.reload()]);
  void getData();
  keepsFresh(tables, areas);

  const entry = (title: string, count: string, path: Path<StoreParams, unknown>) => (
    <button type="button" class={css.entry} onClick={() => Application.push(path, { data })}>
      <Picture name="icon_management" size={24} class={css.mark} />
      <span class={css.text}>
        <span class={css.name}>{title}</span>
        <span class={css.secondary}>{count}</span>
      </span>
      <Picture name="icon_table_arrow_right" size={18} class={css.secondary} />
    </button>
  );
  return () => (
    <PageFrame title="桌台管理" backText="工作台">
      <LinearGroup>
        {entry("区域管理", `共${countOf(areas)}个区域`, Routes.areaManagePage)}
        {entry("桌台管理", `共${countOf(tables)}桌`, Routes.tableManagePage)}
      </LinearGroup>
      {[areas, tables].some(({ status }) => status === "failed") && (
        <LoadFailed compact text="数量未能加载，点此重试" onRetry={getData} />
      )}
      {tables.value === 0 && <Hint below text="添加桌台前必须添加桌台区域" />}
    </PageFrame>
  );
});
