import { Loaded } from "#/common/loaded";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { askText, confirm } from "#/common/widgets/comm_dialog";
import { DragList } from "#/common/widgets/drag_list";
import { LoadedView } from "#/common/widgets/loaded_view";
import { Nothing } from "#/common/widgets/nothing";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import type { DeskAreaInfoDetails } from "#/model/desk_management/desk_area_info";
import type { Id } from "#/model/record";
import { toast } from "#/overlay/toast";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import * as OrderMealPresenter from "#/services/order_meal/order_meal_presenter";
import { storeOrOwn } from "#/services/store_scope";
import { guarded } from "#/utils/guarded";
import css from "./desk_management.module.css";
import * as DeskPresenter from "./desk_presenter";

/** A store's areas. The user adds and deletes them or, with `select`, picks the area for a table. */
export const AreaManagePage = page<StoreParams & { select?: boolean; areaId?: Id }, DeskAreaInfoDetails>(
  "AreaManagePage",
  ({ data, select, areaId = null }, self) => {
    const merchantCode = storeOrOwn(data);
    const areas = new Loaded(async () => (await OrderMealPresenter.requestTableAreaList(merchantCode))?.areas ?? null);
    const add = () =>
      askText({
        title: "添加区域",
        placeholder: "请输入区域名称",
        okButton: "添加",
        take: async (name) => {
          const outcome = await DeskPresenter.addTableArea(merchantCode, name);
          if (outcome === "refused") return false;
          if (outcome === "done") toast("添加成功!");
          void areas.reload();
          return true;
        },
      });
    const remove = guarded(async ({ regionId, regionName }: DeskAreaInfoDetails) => {
      const question = { title: "删除区域", okButton: "删除", danger: true };
      if (!(await confirm(`确认删除区域 ${regionName ?? ""}?`, question))) return;
      const outcome = await DeskPresenter.deleteTableArea(merchantCode, regionId);
      if (outcome === "done") toast("删除成功!");
      if (outcome !== "refused") await areas.reload();
    });
    void areas.load();

    const keyOf = ({ regionId }: DeskAreaInfoDetails) => String(regionId);
    const areaOf = (key: string) => areas.value!.find((area) => keyOf(area) === key)!;
    const sort = (keys: string[]) => areas.set(keys.map(areaOf));
    const row = (key: string) => {
      const area = areaOf(key);
      const name = <span class={css.name}>{area.regionName}</span>;
      if (!select) {
        return (
          <div class={css.row}>
            {name}
            <Button
              plain
              look="danger"
              icon="icon_delete"
              class={css.delete}
              aria-label={`删除${area.regionName ?? ""}`}
              onClick={() => remove(area)}
            />
          </div>
        );
      }
      const isChosen = areaId !== null && area.regionId === areaId;
      return (
        <button type="button" class={css.row} aria-pressed={isChosen} onClick={() => self.close(area)}>
          {name}
          {isChosen && <Picture name="icon_selected" size={22} class={css.mark} />}
        </button>
      );
    };
    const rows = (found: DeskAreaInfoDetails[]) =>
      found.length ? (
        <DragList class={css.rows} keys={found.map(keyOf)} item={row} onSort={sort} hold={300} />
      ) : (
        <Nothing text="暂无区域" />
      );
    const bottom = () =>
      !select && (
        <BottomBar>
          <Button onClick={add}>添加区域</Button>
        </BottomBar>
      );
    return () => (
      <PageFrame title="桌台管理" backText="区域管理" v-slots={{ bottom }}>
        <LoadedView loaded={areas} what="区域" draw={rows} />
      </PageFrame>
    );
  },
);
