/*
 * Lists a store's goods by first-level category and lets them be added, edited, shelved and
 * deleted. One `CategoryListState` holds both the categories and the goods of the chosen one, and
 * `CategoryListView` draws it. Rows only report what was tapped; the page opens the editor or
 * sends the change, and then brings the list up to date. After a visit to the category manager the
 * whole state is replaced, since any category may have changed.
 */
import { defineComponent, ref, shallowRef } from "vue";
import { untilEmpty } from "#/common/base/page_readers";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { CategoryListState } from "#/common/widgets/category_list_state";
import { CategoryListView } from "#/common/widgets/category_list_view";
import { confirm } from "#/common/widgets/comm_dialog";
import { Money } from "#/common/widgets/money";
import { PageFrame } from "#/common/widgets/page_frame";
import { SwipeRow } from "#/common/widgets/swipe_row";
import { Tag } from "#/common/widgets/tag";
import type { Id } from "#/model/record";
import type { GoodsCategoryGroup } from "#/model/shop/goods/goods_category_resp";
import type { GoodsBean } from "#/model/shop/goods/goods_resp";
import { withMask } from "#/overlay/loading_mask";
import * as GoodsPresenter from "#/pages/shop/presenter/goods_presenter";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { sendOrLookUp } from "#/services/lost_answer";
import { storeOrOwn } from "#/services/store_scope";
import { guarded } from "#/utils/guarded";
import { showCategoryManager } from "./category_pages";
import css from "./goods.module.css";

/**
 * The result is ignored, so async handlers fit as well.
 */
type Act = (goods: GoodsBean) => unknown;

/**
 * The props are read inside the render function, so the row and its shelf label follow when the
 * goods changes.
 */
const GoodsRow = defineComponent((props: { goods: GoodsBean; onOpen: Act; onShelf: Act; onDelete: Act }) => () => {
  const { goods } = props;
  const actions = [
    { label: GoodsPresenter.shelfAction(goods), onClick: () => props.onShelf(goods) },
    { label: "删除", danger: true, onClick: () => props.onDelete(goods) },
  ];
  return (
    <SwipeRow actions={actions}>
      <button type="button" class={css.goods} onClick={() => props.onOpen(goods)}>
        <strong>{goods.goodsName}</strong>
        <Money class={css.price} value={goods.goodsPrice} sign="¥ " format="real" />
        <span class={css.stock}>
          库存:{goods.goodsStock ?? 0}
          {goods.isOffShelf && <Tag text="已下架" />}
        </span>
      </button>
    </SwipeRow>
  );
});

/** The first level of the categories, and the goods of one of them. */
const goodsByCategory = (merchantCode: GoodsPresenter.MerchantCode) =>
  new CategoryListState<GoodsCategoryGroup, GoodsBean>(
    async () =>
      (await GoodsPresenter.getGoodsCategory(merchantCode))?.map((data, i) => ({
        key: String(i), // ids can repeat
        label: data.categoryName ?? "",
        data,
      })) ?? null,
    async ({ categoryId }, page) => {
      // A missing answer is passed on as it is, so that a failed read is not taken for an empty
      // page.
      const goods = await GoodsPresenter.getGoodsList(page, categoryId, merchantCode);
      return goods && untilEmpty(goods);
    },
    ({ goodsId }) => goodsId,
  );

/** The goods of a store's mall. */
export const GoodsPage = page<StoreParams>("GoodsPage", ({ data }) => {
  const merchantCode = storeOrOwn(data);
  // Shallow, because the state is replaced as a whole: this ref tracks the replacement and does
  // not wrap the instance in a deep proxy.
  const state = shallowRef(goodsByCategory(merchantCode));
  // Serves as the key of the list view. Raising it mounts a new view for the new state, instead of
  // leaving the old view with a changed prop.
  const visit = ref(0);

  const manage = async () => {
    // Waits until the sheet is closed, so the new state reads the categories after the changes
    // made there.
    await showCategoryManager(merchantCode);
    state.value = goodsByCategory(merchantCode);
    visit.value++;
  };
  // Hands the editor the chosen category and the categories already loaded, so its picker can show
  // them at once. If none are loaded, `dataGroup` is undefined. The promise ends when the editor
  // closes.
  const openEditor = (goodsId: Id) =>
    Application.pushForResult(Routes.addGoodsPage, {
      goodsId,
      selectGroup: state.value.category,
      merchantCode,
      dataGroup: state.value.nodes.value?.map((node) => node.data),
    });
  const add = async () => {
    await openEditor(null);
    // Goes back to the top after an addition, while `edit` reloads without `fromTop`. Both reload
    // even if the editor was left without saving, as its result is not looked at.
    void state.value.list?.reload({ fromTop: true });
  };
  const edit = async ({ goodsId }: GoodsBean) => {
    await openEditor(goodsId);
    await state.value.list?.reload();
  };
  /** Under the mask, so that no editor opens on the old goods meanwhile. After a lost response the list is read again. */
  const change = guarded(async (send: () => Promise<boolean>) => {
    // The mask covers the request itself; the reload below runs after it is lifted.
    const outcome = await sendOrLookUp({ what: null, send: () => withMask(send) });
    if (outcome.state === "unknown") await state.value.list?.reload();
  });
  const toggleShelf = (goods: GoodsBean) => change(() => GoodsPresenter.toggleShelf(goods));
  const remove = async (goods: GoodsBean) => {
    if (!(await confirm(goods.goodsName ?? "", { title: "确定删除此商品？", danger: true }))) return;
    // The row is taken out within the send, so it disappears before the mask does, and only after
    // a successful answer. If the response is lost, this step is not reached and `change` reads
    // the list again.
    await change(async () => {
      const isDone = await GoodsPresenter.deleteGoods(goods, merchantCode);
      if (isDone) state.value.list?.remove(goods);
      return isDone;
    });
  };

  const row = (goods: GoodsBean) => (
    <GoodsRow key={String(goods.goodsId)} goods={goods} onOpen={edit} onShelf={toggleShelf} onDelete={remove} />
  );
  const bottom = () => (
    <BottomBar>
      <Button look="second" onClick={manage}>
        分类管理
      </Button>
      <Button onClick={add}>添加商品</Button>
    </BottomBar>
  );
  const noCount = () => null; // the mall does not tell how many goods a category holds
  return () => (
    <PageFrame title="商品管理" backText="在线商城" background="var(--card)" v-slots={{ bottom }}>
      <CategoryListView key={visit.value} state={state.value} row={row} empty="暂无数据" v-slots={{ head: noCount }} />
    </PageFrame>
  );
});
