/*
 * Builds the page that looks goods up by barcode and takes their counts for the document. A
 * `GoodsSearchState` made on opening holds the text, the look-up and the entries: the search
 * field, hardware scans and the rows' inputs all go to it, and the drawing reads from it. Nothing
 * on the page itself writes to the cart. That is left to `state.confirm()`, and the page closes
 * with true only if this succeeds.
 */
import { bind } from "#/common/form";
import { useHardwareScanner } from "#/common/hardware_scanner";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { GoodsCount } from "#/common/widgets/goods_count";
import { ListView } from "#/common/widgets/list_view";
import { Nothing } from "#/common/widgets/nothing";
import { PageFrame } from "#/common/widgets/page_frame";
import { SearchField } from "#/common/widgets/search_field";
import { page } from "#/router/page";
import type { SearchParams } from "#/router/stock_paths";
import { GoodsEntry } from "./goods_entry";
import { GoodsSearchState } from "./goods_search_state";
import type { GoodsSource } from "./goods_source";
import css from "./stock.module.css";

/** Finds goods by their code and, after 确认, adds them to the document. */
export const goodsSearchPage = <L extends object>(name: string, source: GoodsSource<L>) =>
  page<SearchParams, true>(name, ({ barcode = "", isScan, drafts }, self) => {
    // The picker's lines with a count of 0, by barcode, so that a price typed there is not lost
    // here.
    const state = new GoodsSearchState(source, barcode, drafts as ReadonlyMap<string | null, L>);
    const empty = source.empty?.search ?? "暂无商品";
    // Not awaited, so the page appears while the look-up runs. `isScan` matters for the count:
    // scanned goods start at 1, typed ones at 0.
    if (barcode) void state.search(barcode, isScan);
    useHardwareScanner(self, (code) => state.scanned(code), { inSearch: true });
    const confirm = () => {
      // `isOpen` is tested first, because confirming adds to the cart: a second tap after closing
      // must not add the counts again.
      if (self.isOpen && state.confirm()) self.close(true);
    };

    // The count takes the focus only when a finished search found exactly one row. With several,
    // the rows would compete for it.
    const row = (goods: L) => (
      <GoodsEntry
        key={source.cart.rules.barcode(goods) ?? ""}
        alone
        focused={state.found?.status === "end" && state.found.rows.length === 1}
        counting={source}
        line={state.lineOf(goods)}
        onChange={(line: L) => state.enter(goods, line)}
      />
    );
    // The rows are not virtualised: a virtual row is hidden until it has been measured, and could not take the focus.
    const rows = (found: L[]) => found.map(row);
    // `!!` matters: Vue would draw a length of 0 as the text "0", but draws nothing for false.
    const header = () => !!state.found?.rows.length && <GoodsCount class={css.count} count={state.found.total} />;
    // Blocked during a look-up, since scans made meanwhile are only counted on its answer.
    const bottom = () => (
      <BottomBar>
        <Button disabled={state.chosen.length === 0 || state.found?.status === "loading"} onClick={confirm}>
          确认
        </Button>
      </BottomBar>
    );
    // `source.searchField` comes after the placeholder and the focus, so it can replace both,
    // while the binding of the text comes after it and wins.
    return () => (
      <PageFrame title={source.searchTitle ?? "查询商品"} v-slots={{ bottom }}>
        <div class={css.column}>
          <div class={css.search}>
            <SearchField
              placeholder="请输入商品条码"
              focused={!barcode}
              {...source.searchField}
              {...bind(state, "text")}
              onSearch={() => state.search()}
            />
          </div>
          <div class={css.found}>
            {state.found ? (
              <ListView list={state.found} row={row} rows={rows} empty={empty} v-slots={{ header }} />
            ) : (
              <Nothing text={empty} />
            )}
          </div>
        </div>
      </PageFrame>
    );
  });
