import { defineComponent } from "vue";
import type { Loaded } from "#/common/loaded";
import { Button } from "#/common/widgets/button";
import { type Tile, TileGrid } from "#/common/widgets/tile_grid";
import type { MerchantList } from "#/model/merchant_list_resp";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import { type Apply, appliesOf, openApply } from "./helper/apply_show_helper";
import css from "./home_page.module.css";

const ALL: Tile = { label: "全部应用", picture: "ic_menu_all" };

/** The functions that the user has put on the retail home, and the way to all others. */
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
          <Button plain icon="ic_refresh" class={css.retry} onClick={props.onReload}>
            加载失败，点此重试
          </Button>
        )}
        <TileGrid tiles={[...appliesOf(props.codes.value ?? []), ALL]} onOpen={open} />
      </>
    );
  },
);
