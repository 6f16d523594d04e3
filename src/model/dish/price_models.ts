import { type Id, id, list, part, real, record, sparse } from "#/model/record";

/** The price for members of one level. */
const levelPrice = { member_level_id: id, member_price: real };
export class GoodsMemberPrice extends record(levelPrice) {}
export class SkuMemberPrice extends record(levelPrice) {}

interface Prices {
  base: number | null;
  member: number | null;
  levels: GoodsMemberPrice[] | null;
}
/**
 * What members of a level pay; null: no member, or one without a level. It is the level's own price (the last one, when it is listed
 * twice), else the member price, else the base price. 0 is a price; null means that there is none.
 */
export function priceFor(levelId: Id, { base, member, levels }: Prices): number | null {
  if (levelId === null) return base;
  const ofLevel = levels?.filter((one) => one.memberLevelId === levelId).pop();
  return ofLevel?.memberPrice ?? member ?? base;
}

/** The prices of a dish as a whole. */
export class GoodsPriceModel extends record({
  goods_max_price: real,
  goods_level_member_price: sparse(list(part(() => GoodsMemberPrice))),
  goods_min_price: real,
  goods_pack_fee: real,
  goods_price: real,
  goods_cost_price: real,
  goods_member_price: real,
}) {
  getMemberPrice(levelId: Id) {
    const { goodsPrice: base, goodsMemberPrice: member, goodsLevelMemberPrice: levels } = this;
    return priceFor(levelId, { base, member, levels }) ?? 0;
  }
}

/** The prices of one SKU. An SKU without any costs what its dish costs. */
export class SkuPriceModel extends record({
  sku_level_member_price: sparse(list(part(() => SkuMemberPrice))),
  sku_pack_fee: real,
  sku_price: real,
  sku_original_price: real,
  sku_cost_price: real,
  sku_member_price: real,
}) {
  getMemberPrice(levelId: Id) {
    const { skuPrice: base, skuMemberPrice: member, skuLevelMemberPrice: levels } = this;
    return priceFor(levelId, { base, member, levels });
  }
}
