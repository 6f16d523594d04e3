import type { GoodsModel } from "#/model/dish/dish_goods_resp";
import type { Id } from "#/model/record";
import { Observed } from "#/utils/observed";

/** A combo with one dish from each of its groups. */
export class SelectCombPackagePageState extends Observed {
  /** The index of the chosen dish in each group. */
  mealIndexes: number[];
  /** The most combos that can be ordered: the lowest `mealSelectCnt` of the groups. */
  readonly maxSelectNum: number;
  count: number;
  remark = "";
  readonly salePrice: number;

  constructor(
    readonly goods: GoodsModel,
    memberLevelId: Id,
  ) {
    super();
    const groups = goods.goodsMeal ?? [];
    this.mealIndexes = groups.map(() => 0);
    this.maxSelectNum = groups.length > 0 ? Math.min(...groups.map((group) => group.mealSelectCnt)) : 1;
    this.count = Math.min(1, this.maxSelectNum);
    this.salePrice = goods.getMemberPrice(memberLevelId);
  }

  get specText() {
    const groups = this.goods.goodsMeal ?? [];
    return groups.map((group, i) => group.goodsList?.[this.mealIndexes[i]!]?.goodsName).join("/");
  }

  get line() {
    return this.goods.getOrderMenuGoodsByCombPackage(this);
  }
}
