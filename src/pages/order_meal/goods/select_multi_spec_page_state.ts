import { type GoodsModel, SpecType } from "#/model/dish/dish_goods_resp";
import { MenuGoodsPlus } from "#/model/order_meal/order_menu_bean";
import type { Id } from "#/model/record";
import { tidy } from "#/utils/num_util";
import { Observed } from "#/utils/observed";

/** A dish with one specification, a value for each attribute, and add-ons. Its price and description follow from these. */
export class SelectMultiSpecPageState extends Observed {
  skuIndex = 0;
  /** The index of the chosen value of each attribute. */
  attrIndexes: number[];
  plusList: MenuGoodsPlus[];
  count = 1;
  remark = "";

  constructor(
    readonly goods: GoodsModel,
    private readonly memberLevelId: Id,
  ) {
    super();
    this.attrIndexes = (goods.goodsAttr ?? []).map(() => 0);
    this.plusList = (goods.goodsPlus ?? []).map(
      ({ plusId, name, price }) => new MenuGoodsPlus({ plusId, plusName: name, plusPrice: price ?? 0 }),
    );
  }

  /** The specifications to choose from; a dish of another kind has none. */
  get skus() {
    const skus = this.goods.goodsSpecType === SpecType.multiSpec ? this.goods.goodsSku : null;
    return (skus ?? []).map((sku) => sku.skuSpec?.[0]?.value ?? sku.skuName ?? "");
  }

  private get price() {
    const { goods, memberLevelId } = this;
    const sku = this.skus.length > 0 ? goods.goodsSku?.[this.skuIndex] : undefined;
    return sku?.getSkuMemberPrice(memberLevelId) ?? goods.getMemberPrice(memberLevelId);
  }

  /** The add-ons of one portion. */
  get plusPrice() {
    return tidy(this.plusList.reduce((sum, plus) => sum + plus.plusPrice * plus.plusCnt, 0));
  }

  get salePrice() {
    return tidy(this.price + this.plusPrice);
  }

  get specText() {
    const values = (this.goods.goodsAttr ?? []).map((attr, i) => attr.valueList[this.attrIndexes[i]!]);
    const taken = this.plusList.filter((plus) => plus.plusCnt > 0).map((plus) => plus.plusName);
    return [this.skus[this.skuIndex] ?? "", ...values, ...taken].join("/");
  }

  get line() {
    return this.goods.getOrderMenuGoodsByMultiSpec(this);
  }
}
