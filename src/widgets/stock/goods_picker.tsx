import { computed, defineComponent, shallowReactive } from "vue";
import { undoesScan } from "#/common/hardware_scanner";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { CategoryListState } from "#/common/widgets/category_list_state";
import { CategoryListView } from "#/common/widgets/category_list_view";
import { PageFrame } from "#/common/widgets/page_frame";
import { SheetFrame, showSheet } from "#/common/widgets/sheet";
import type { Category } from "#/model/goods/category_list_resp";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import * as CategoryManager from "#/services/goods/category_manager";
import { GoodsSearchBar } from "#/widgets/goods/goods_search_bar";
import { GoodsEntry } from "./goods_entry";
import { CartTotals, GoodsLines } from "./goods_lines";
import type { Counting, GoodsSource } from "./goods_source";
import { draftOf, mayGiveUp, withEntries } from "./line_actions";
import css from "./stock.module.css";

/** A row of the picker: the goods and their count in the cart. Every change goes into the cart at once. */
const OfferedGoods = defineComponent(
  <L extends object>(props: {
    source: GoodsSource<L>;
    goods: L;
    /** By barcode, the lines with a count of 0: they are not in the cart, but keep the price that was typed. */
    drafts: Map<string | null, L>;
  }) => {
    const { source, drafts } = props;
    const { cart } = source;
    // Computed, so that a change of another line does not redraw this one.
    const held = computed(() => cart.lineOf(props.goods));
    const change = (line: L) => {
      if (cart.countOf(line) <= 0) drafts.set(cart.rules.barcode(line), line);
      cart.addOrUpdateGoods(line);
    };
    const line = () => {
      const entered = held.value ?? drafts.get(cart.rules.barcode(props.goods));
      if (!entered) return cart.withCount(props.goods, 0);
      return source.refreshed?.(entered, props.goods) ?? withEntries(source, props.goods, entered);
    };
    const tick = (ticked: boolean) => (ticked ? cart.addOrUpdateGoods(line()) : cart.deleteGoods(props.goods));
    // After a scan, restore the whole cart. Only resetting the field to 0 would leave untouched goods counted as 0, which writes
    // off their stock.
    const scans = undoesScan(() => {
      const before = cart.goodsList;
      return () => cart.setNewGoodsList(before);
    });
    return () => (
      <GoodsEntry
        {...scans}
        counting={source}
        line={line()}
        onChange={change}
        ticked={held.value !== undefined}
        onTick={cart.rules.keepsZero && tick}
      />
    );
  },
);

/** The sheet of the goods chosen so far, where each can be changed or removed. */
const showSelectedGoodsPage = <L extends object>(counting: Counting<L>) =>
  showSheet(() => () => (
    <SheetFrame title="已选择商品" tall>
      <GoodsLines counting={counting} editable inSheet />
    </SheetFrame>
  ));

/** The goods picker of a stock document: categories, their goods with count fields, and the totals of the selection. */
export const goodsPickerPage = <L extends object>(name: string, source: GoodsSource<L>) =>
  page<object, true>(name, (_, self) => {
    const { cart, price } = source;
    const entriesOf = (line: L) => [cart.rules.barcode(line), cart.countOf(line), price && line[price.key]];
    const changes = draftOf(() => cart.linesToSend.map(entriesOf).sort());
    const mayLeave = () => mayGiveUp(changes, "退出后，本页的选择和修改将被清除");
    if (!source.keepsOnBack) self.onLeave(async () => (await mayLeave()) && self.close());
    const goods = new CategoryListState(
      CategoryManager.refresh,
      ({ categoryId }: Category, page) => source.browse(categoryId, page),
      cart.rules.barcode,
    );
    const drafts = shallowReactive(new Map<string | null, L>());
    const search = (barcode: string, isScan: boolean) =>
      Application.pushForResult(source.search, { barcode, isScan, drafts });

    const top = () => <GoodsSearchBar onSearch={search} />;
    const row = (one: L) => (
      <OfferedGoods key={cart.rules.barcode(one) ?? ""} source={source} goods={one} drafts={drafts} />
    );
    const chosen = () => (
      <span class={css.chosen}>
        <Button
          plain
          look="main"
          icon="ic_chosen_goods"
          aria-label="已选择商品"
          onClick={() => showSelectedGoodsPage(source)}
        />
        {cart.length > 0 && <span class={css.badge}>{cart.length}</span>}
      </span>
    );
    const bottom = () => (
      <BottomBar>
        {!source.noSheet && chosen()}
        <CartTotals counting={source} where="picker" />
        <Button disabled={!cart.rules.keepsZero && cart.totalCount <= 0} onClick={() => self.close(true)}>
          确认
        </Button>
      </BottomBar>
    );
    const body = () => <CategoryListView state={goods} row={row} empty={source.empty?.picker} v-slots={{ top }} />;
    return () => (
      <PageFrame title={source.title ?? "商品管理"} background="var(--card)" v-slots={{ default: body, bottom }} />
    );
  });
