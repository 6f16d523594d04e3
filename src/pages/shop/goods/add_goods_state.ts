import { isSuccess, ONLY_SUCCESS } from "#/common/base/base_presenter";
import { submitter } from "#/common/form";
import { Loaded } from "#/common/loaded";
import type { GoodsCategoryBean } from "#/model/shop/goods/goods_category_resp";
import { DELIVERY_WAY, GoodsBean, GoodsSpec, GoodsStatus, PAY_WAY } from "#/model/shop/goods/goods_resp";
import { toast } from "#/overlay/toast";
import * as GoodsPresenter from "#/pages/shop/presenter/goods_presenter";
import type { AddGoodsParams, SpecResult } from "#/router/routes/shop";
import { fitsLatestSpecs } from "#/services/latest_specs";
import { sendOrLookUp, tellUnknown, unlessFailed } from "#/services/lost_answer";
import { getDoubleByValueStr } from "#/utils/num_util";
import { Observed } from "#/utils/observed";
import { deepCopy, withOwnChanges } from "#/utils/own_changes";
import { isEmpty, isNotEmpty } from "#/utils/string_tool";

const newGoods = (category: GoodsCategoryBean | null) =>
  new GoodsBean({
    categoryId: category?.categoryId ?? null,
    goodsStatus: GoodsStatus.onShelf,
    goodsRequired: 1,
    goodsStockType: 1,
    goodsSpecType: 0,
    categoryScene: GoodsPresenter.MALL_SCENE,
    expressStatus: DELIVERY_WAY.on,
    selfPickStatus: DELIVERY_WAY.on,
    cityDeliveryStatus: DELIVERY_WAY.on,
    supportWechatPay: PAY_WAY.on,
    supportMemberPay: PAY_WAY.on,
    recommendStatus: 0,
    pointsExchangeCommodity: 0,
  });

/** The default specification of goods created here, with `values` applied on top. */
export const newSpec = (values: Partial<GoodsSpec>) =>
  new GoodsSpec({
    code: "",
    barcode: "",
    unitType: 0,
    unit: "个",
    stockType: 0,
    maxStock: 0,
    skuWeight: 1,
    skuPackFee: 0,
    initStock: 0,
    exchangePoint: 0,
    exchangeCommodity: 0,
    img: "",
    ...values,
  });

const onlySpecOf = ({ goodsSpec }: GoodsBean) => (goodsSpec?.length === 1 ? goodsSpec[0] : undefined);

/** A goods without a stock or price of its own shows that of its only specification. */
function withSpecFigures(goods: GoodsBean) {
  goods.goodsStock ??= onlySpecOf(goods)?.stock ?? null;
  goods.goodsPrice ??= onlySpecOf(goods)?.price ?? null;
  return goods;
}

/** Two new goods that agree in these are one that is sent twice. */
const newnessOf = ({ goodsName, goodsBarcode, goodsPrice }: GoodsBean) => [goodsName, goodsBarcode, goodsPrice];

/** A new or a stored goods of the mall, while it is being edited. */
export class AddGoodsState extends Observed {
  /** Decided by what the page was opened for: a goods that fails to load must not be saved as a second one. */
  readonly isNew: boolean;
  readonly goods = new Loaded(async () => {
    const goods = await this.read();
    this.opened = deepCopy(goods);
    return goods;
  });
  /** The stored goods as it was loaded, before any change. */
  private opened: GoodsBean | null = null;
  private chosen: GoodsCategoryBean | null;

  constructor(private readonly params: AddGoodsParams) {
    super();
    this.isNew = params.goodsId == null;
    this.chosen = params.selectGroup ?? null;
    if (this.isNew) this.goods.set(newGoods(this.chosen));
  }

  private async read() {
    const goods = await GoodsPresenter.selectGoodsDetails(this.params.merchantCode, this.params.goodsId ?? null);
    return goods && withSpecFigures(goods);
  }

  /** The goods' own category, which may lie below the one whose list it was opened from. */
  get category() {
    const known = (this.params.dataGroup ?? []).flatMap((group) => [group, ...group.children]);
    return [this.chosen, ...known].find((one) => one?.categoryId === this.goods.value?.categoryId) ?? null;
  }

  setCategory(goods: GoodsBean, category: GoodsCategoryBean) {
    this.chosen = category;
    goods.categoryId = category.categoryId;
  }

  setStock(goods: GoodsBean, stock: number) {
    goods.goodsStock = stock;
    const spec = onlySpecOf(goods);
    if (spec) spec.stock = stock;
  }

  setSpec(goods: GoodsBean, index: number, result: SpecResult) {
    if (result !== "remove" && result.price !== goods.goodsSpec?.[index]?.price) {
      // The member price belongs to the old price, and no page shows it. Both come back together.
      const stored = this.opened?.goodsSpec?.find(({ name, code }) => name === result.name && code === result.code);
      result.memberPrice = stored?.price === result.price ? stored.memberPrice : null;
    }
    goods.goodsSpec?.splice(index, 1, ...(result === "remove" ? [] : [result]));
    const left = onlySpecOf(goods);
    if (!left) return;
    // Until now the goods' price and stock summarised all specifications (lowest price, total stock). With one left, they are
    // its own.
    goods.goodsPrice = left.price;
    goods.goodsStock = left.stock;
  }

  /**
   * Deletes or shelves the goods: true when that was done. After a lost response its shelf state is read again. What was typed stays
   * in any case.
   */
  async change(what: string, send: (goods: GoodsBean) => Promise<boolean>) {
    const goods = this.goods.value!;
    const { opened } = this;
    const { state } = await sendOrLookUp({ what: null, send: () => send(goods) });
    const stored = state === "unknown" && (await unlessFailed(this.read()));
    if (stored) goods.goodsStatus = stored.goodsStatus;
    else if (state === "unknown") await tellUnknown(what);
    // The shelf state has been sent: a later save keeps what another till makes of it.
    if (opened) opened.goodsStatus = goods.goodsStatus;
    return state === "done";
  }

  /** Takes a scanned barcode, with what the goods library knows about it. The rest stays as it is. */
  async lookUp(goods: GoodsBean, barcode: string) {
    if (/^\d+$/.test(barcode)) goods.goodsBarcode = barcode; // the library does not know every product
    const found = await unlessFailed(GoodsPresenter.queryCodeGoods(barcode, this.params.merchantCode));
    if (!found) return void toast("未找到此商品!");
    if (!isSuccess(found, ONLY_SUCCESS)) return void toast(found.msg);
    if (!isEmpty(found.productId)) goods.goodsBarcode = found.productId;
    if (!isEmpty(found.productName)) goods.goodsName = found.productName;
    if (/^\d+(\.\d+)?$/.test(found.productPrice ?? "")) goods.goodsPrice = getDoubleByValueStr(found.productPrice);
    if (!isEmpty(found.photoUrl)) goods.goodsImgs = [found.photoUrl];
  }

  private checks() {
    const goods = this.goods.value;
    if (!goods) return ["商品未能加载"];
    const isSingle = !goods.hasManySpecs; // only then does the form show barcode and price
    return [
      !isNotEmpty(goods.goodsName) && "商品名称不可为空!",
      isSingle && !isNotEmpty(goods.goodsBarcode) && "商品条码不可为空!",
      goods.categoryId === null && "请选择商品分类!",
      goods.supportMemberPay === PAY_WAY.off && goods.supportWechatPay === PAY_WAY.off && "至少选择一种支付方式!",
      isSingle && goods.goodsPrice === null && "请输入商品价格!",
    ];
  }

  /** The stored goods as it is now, with the user's changes: customers have bought of it since it was loaded. */
  private async latest() {
    const { opened } = this;
    const latest = await this.read();
    const mine = this.goods.value!;
    if (!opened || !latest || !fitsLatestSpecs(latest.goodsSpec, opened.goodsSpec, mine.goodsSpec)) return null;
    const goods = withOwnChanges(opened, mine, latest, ["name", "code"]);
    const [shown, left] = [onlySpecOf(mine), onlySpecOf(goods)];
    if (!shown || !left) return goods;
    const isPriceChanged = mine.goodsPrice !== (opened.hasManySpecs ? shown.price : opened.goodsPrice);
    if (isPriceChanged) left.memberPrice = null; // it belonged to the old price, and this form does not show it
    // See `setSpec`: the figures of the one that was left here may have changed since.
    if (opened.hasManySpecs && !isPriceChanged) goods.goodsPrice = left.price;
    if (opened.hasManySpecs) goods.goodsStock = left.stock;
    return goods;
  }

  /** True when it was saved. */
  readonly complete = submitter(
    () => this.checks(),
    async () => {
      const goods = this.isNew ? this.goods.value! : await unlessFailed(this.latest());
      if (!goods) return false;
      if (this.isNew) goods.goodsSpec = [newSpec({ stock: goods.goodsStock ?? 0 })];
      const spec = onlySpecOf(goods);
      if (spec) spec.price = goods.goodsPrice;
      const { state } = await sendOrLookUp({
        what: this.isNew ? "添加商品" : "保存",
        advice: this.isNew ? undefined : "请检查网络后再保存一次。",
        once: this.isNew ? { name: "添加商品", subject: "mall goods", content: newnessOf(goods) } : undefined,
        send: () => GoodsPresenter.addGoods(this.params.merchantCode, goods),
      });
      if (state === "done") toast(this.isNew ? "添加商品成功!" : "修改商品成功!");
      return state === "done";
    },
  );
}
