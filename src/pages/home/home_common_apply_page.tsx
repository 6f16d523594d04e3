import { defineComponent, shallowRef } from "vue";
import { type Tile, TileGrid } from "#/common/widgets/tile_grid";
import type { MerchantList } from "#/model/merchant_list_resp";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import { ApplyShowProvider } from "#/services/db/shown_provider";
import { type Apply, appliesOf, openApply } from "./helper/apply_show_helper";

const ALL: Tile = { label: "全部应用", picture: "ic_menu_all" };

/** The functions that the user has put on the retail home, and the way to all others. */
export const HomeCommonApplyPage = defineComponent((props: { store: MerchantList | null }) => {
  const applies = shallowRef<Apply[]>([]);
  const load = async () => {
    applies.value = appliesOf(await ApplyShowProvider.query());
  };
  void load();
  const open = async (tile: Apply | Tile) => {
    if ("path" in tile) return openApply(tile, props.store);
    if (await Application.pushForResult(Routes.homeApplySetPage, { data: props.store })) await load();
  };
  return () => <TileGrid tiles={[...applies.value, ALL]} onOpen={open} />;
});
