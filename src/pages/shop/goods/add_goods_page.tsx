import { bind } from "#/common/form";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { confirm } from "#/common/widgets/comm_dialog";
import { LinearGroup, LinearLayout } from "#/common/widgets/form_rows";
import { LoadedView } from "#/common/widgets/loaded_view";
import { CountField, PriceField } from "#/common/widgets/number_field";
import { PageFrame } from "#/common/widgets/page_frame";
import type { GoodsBean, GoodsSpec } from "#/model/shop/goods/goods_resp";
import * as GoodsPresenter from "#/pages/shop/presenter/goods_presenter";
import css from "#/pages/shop/shop.module.css";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import type { AddGoodsParams } from "#/router/routes/shop";
import { guarded } from "#/utils/guarded";
import { moneyText } from "#/utils/money";
import { Photos } from "#/widgets/photos/photos";
import { AddGoodsState } from "./add_goods_state";
import { showCategoryPicker } from "./category_pages";
import { showGoodsMore } from "./shop_update_goods_more";

const barcodeOf = (typed: string) => typed.normalize("NFKC").replace(/[^\d.]/g, "");

/** Creates a goods of the mall, or edits one. */
export const AddGoodsPage = page<AddGoodsParams>("AddGoodsPage", (params, self) => {
  const { merchantCode, dataGroup } = params;
  const state = new AddGoodsState(params);
  if (!state.isNew) void state.goods.load();

  // Save, delete and shelving share one guard, since a save also sends the shelf state.
  const act = guarded((change: () => Promise<unknown>) => change());
  const save = async () => (await state.complete()) && self.close();
  const remove = async () =>
    (await confirm("", { title: "确定删除此商品？", danger: true })) &&
    (await state.change("删除", (goods) => GoodsPresenter.deleteGoods(goods, merchantCode))) &&
    self.close();
  const toggleShelf = () => state.change(GoodsPresenter.shelfAction(state.goods.value!), GoodsPresenter.toggleShelf);
  const scan = async (goods: GoodsBean) => {
    const code = await Application.pushForResult(Routes.scanPage);
    if (code) await state.lookUp(goods, code);
  };
  const chooseCategory = async (goods: GoodsBean) => {
    const category = await showCategoryPicker({ data: state.category, merchantCode, dataGroup });
    if (category) state.setCategory(goods, category);
  };

  const specRow = (goods: GoodsBean, spec: GoodsSpec, i: number) => {
    const { goodsName } = goods;
    const edit = async () => {
      const result = await Application.pushForResult(Routes.updateGoodsSpecsPage, { goodsSpecs: spec, goodsName });
      if (result) state.setSpec(goods, i, result);
    };
    return (
      <LinearLayout
        key={i}
        label={`${goodsName ?? ""}/${spec.unit ?? ""}`}
        explanation={`${moneyText(spec.price, { format: "real" })}　库存${spec.stock ?? 0}`}
        value={spec.heading}
        arrow
        onClick={edit}
      />
    );
  };
  const stockAndPostage = (goods: GoodsBean) => (
    <>
      <h2 class={css.section}>库存</h2>
      <LinearGroup>
        <LinearLayout label="数量">
          <CountField value={goods.goodsStock ?? 0} onChange={(stock: number) => state.setStock(goods, stock)} />
        </LinearLayout>
      </LinearGroup>
      <h2 class={css.section}>发货</h2>
      <LinearGroup>
        <LinearLayout label="邮费" suffix="元">
          <PriceField placeholder="0" {...bind(goods, "goodsPackFee")} />
        </LinearLayout>
      </LinearGroup>
    </>
  );
  const draw = (goods: GoodsBean) => {
    const isSingle = !goods.hasManySpecs;
    const scanButton = () => <Button plain icon="ic_scan" aria-label="扫码" onClick={() => scan(goods)} />;
    return (
      <div class={css.form}>
        <LinearGroup>
          <LinearLayout
            label="分类"
            required
            placeholder="请选择"
            value={state.category?.categoryName}
            arrow
            onClick={() => chooseCategory(goods)}
          />
          {isSingle && (
            <LinearLayout
              data-barcode
              label="条码"
              required
              placeholder="商品条码"
              inputmode="numeric"
              filter={barcodeOf}
              {...bind(goods, "goodsBarcode")}
              v-slots={{ suffix: scanButton }}
            />
          )}
          <LinearLayout label="名称" required placeholder="商品名称" {...bind(goods, "goodsName")} />
          {isSingle && (
            <LinearLayout label="价格" required suffix="元">
              <PriceField placeholder="￥0.0" {...bind(goods, "goodsPrice")} />
            </LinearLayout>
          )}
        </LinearGroup>
        <LinearGroup class={css.form}>
          <Photos galleryTitle="上传照片" {...bind(goods, "goodsImgs")} />
        </LinearGroup>
        {isSingle ? (
          stockAndPostage(goods)
        ) : (
          <>
            <h2 class={css.section}>多规格</h2>
            <LinearGroup>{goods.goodsSpec?.map((spec, i) => specRow(goods, spec, i))}</LinearGroup>
          </>
        )}
        <LinearGroup>
          <LinearLayout label="更多详细信息" arrow onClick={() => showGoodsMore(goods)} />
        </LinearGroup>
      </div>
    );
  };
  const bottom = () => {
    const goods = state.goods.value;
    return (
      <BottomBar>
        {goods && !state.isNew && (
          <>
            <Button look="danger" onClick={() => act(remove)}>
              删除
            </Button>
            <Button look="second" onClick={() => act(toggleShelf)}>
              {GoodsPresenter.shelfAction(goods)}
            </Button>
          </>
        )}
        <Button disabled={!goods} onClick={() => act(save)}>
          保存
        </Button>
      </BottomBar>
    );
  };
  return () => (
    <PageFrame title={state.isNew ? "添加商品" : "编辑商品"} backText="在线商城" v-slots={{ bottom }}>
      <LoadedView loaded={state.goods} what="商品" draw={draw} />
    </PageFrame>
  );
});
