import { ref } from "vue";
import * as Api from "#/api/api";
import { Button } from "#/common/widgets/button";
import { PageFrame } from "#/common/widgets/page_frame";
import { TabBar } from "#/common/widgets/tab_bar";
import { TileGrid } from "#/common/widgets/tile_grid";
import { loginInfo } from "#/global";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { ApplyShowProvider } from "#/services/db/shown_provider";
import { guarded } from "#/utils/guarded";
import { ChosenGrid } from "./chosen_grid";
import { type Apply, appliesOf, openApply } from "./helper/apply_show_helper";
import css from "./home_apply_set_page.module.css";
import { ShownState } from "./shown_state";

const GROUPS = [
  { title: "店铺管理", codes: ["ZC", "JB", "ZXSC", "HY"] },
  { title: "商品管理", codes: ["SPGL", "PPGL", "DWGL"] },
  { title: "库存管理", codes: ["KCCX", "KCTZ", "KCDB", "KSPD", "PD"] },
  { title: "采购管理", codes: ["ZCRK", "CGTH"] },
  { title: "收银管理", codes: ["EWMSK", "SMSK", "SMTK", "YZHX"] },
];
/** A build setting hides the cashier group from one head office. */
const groupsOfOwn = () =>
  Api.cashierGroupHiddenAppId && loginInfo().appId === Api.cashierGroupHiddenAppId ? GROUPS.slice(0, -1) : GROUPS;

const nameOf = (code: string) => appliesOf([code])[0]?.label ?? "";

/** Lists all functions, and lets the user choose and order those that the retail home shows. */
export const HomeApplySetPage = page<StoreParams, boolean>("HomeApplySetPage", ({ data }, self) => {
  const state = new ShownState(ApplyShowProvider, 11);
  void state.start();
  const groups = groupsOfOwn();
  const editing = ref(false);

  const scroller = ref<HTMLElement>();
  const tabs = ref<HTMLElement>();
  const current = ref(0);
  const tops = () =>
    [...scroller.value!.querySelectorAll("section")].map((group) => group.offsetTop - tabs.value!.offsetHeight);
  let chosen = false;
  const showGroup = (at: number) => {
    current.value = at;
    chosen = true; // keeps the tapped tab: the last groups cannot scroll to the top
    scroller.value!.scrollTo({ top: tops()[at] });
  };
  const follow = () => {
    if (!scroller.value) return; // it scrolls on while the page goes
    if (!chosen) current.value = Math.max(0, tops().filter((top) => top <= scroller.value!.scrollTop + 1).length - 1);
    chosen = false;
  };

  const save = guarded(async () => {
    if (await state.save()) self.close(true);
  });
  const edit = () => {
    editing.value = true;
  };

  const tilesOf = (codes: string[]) =>
    appliesOf(codes).map((apply) => ({ ...apply, chosen: editing.value ? state.has(apply.code) : undefined }));
  const tap = (apply: Apply) => (editing.value ? !apply.chosen && state.add(apply.code) : openApply(apply, data));

  const actions = () => (
    <Button plain disabled={!state.ready} onClick={editing.value ? save : edit}>
      {editing.value ? "完成" : "编辑"}
    </Button>
  );
  return () => (
    <PageFrame title="全部应用" v-slots={{ actions }}>
      <div ref={scroller} class={css.scroller} onScroll={follow}>
        <ChosenGrid
          title="常用应用"
          hint="(长按图标可拖拽调整顺序)"
          state={state}
          nameOf={nameOf}
          hold={500}
          removable={editing.value}
        />
        <div ref={tabs} class={css.tabs}>
          <TabBar titles={groups.map(({ title }) => title)} current={current.value} onChange={showGroup} />
        </div>
        {groups.map(({ title, codes }) => (
          <section key={title}>
            <h2 class={css.group}>{title}</h2>
            <TileGrid class={css.tiles} tiles={tilesOf(codes)} onOpen={tap} />
          </section>
        ))}
      </div>
    </PageFrame>
  );
});
