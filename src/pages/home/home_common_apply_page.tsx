import { defineComponent } from "vue";
import type { Loaded } from "#/common/loaded";
import { LoadFailed } from "#/common/widgets/load_failed";
import { type Tile, TileGrid } from "#/common/widgets/tile_grid";
import type { MerchantList } from "#/model/merchant_list_resp";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import { type Apply, appliesOf, openApply } from "./helper/apply_show_helper";

const ALL: Tile = { label: "全部应用", picture: "ic_menu_all" };

/** The functions that the user has put on the retail home, and a link to all others. */
export const HomeCommonApplyPage = defineComponent(
  (props: { store: MerchantList | null; codes: Loaded<string[]>; onReload: () => unknown }) => {
    const open = async (tile: Apply | Tile) => {
      if ("path" in tile) return openApply(tile, props.store);
      const isSaved = await Application.pushForResult(Routes.homeApplySetPage, { data: props.store });
      if (isSaved) await props.onReload();
    };
    return () => (
      <>
        {props.codes.status === "failed" && (
          <LoadFailed compact text="常用功能未能加载，点此重试" onRetry={props.onReload} />
        )}
        <TileGrid tiles={[...appliesOf(props.codes.value ?? []), ALL]} onOpen={open} />
      </>
    );
  },
);
