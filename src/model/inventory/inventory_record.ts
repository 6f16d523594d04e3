import { openReply, retailList } from "#/model/base_resp";
import { stockGoods } from "#/model/goods/inventory_goods_resp";
import { int, list, or, part, real, record, text, textOf } from "#/model/record";

export const PHYSICAL_STATE = { counting: 0, audited: 1, completed: 2, voided: 3 } as const;
export const FAST_STATE = { draft: 0, submitted: 1, audited: 2, deleted: 3 } as const;
/** How a line's count compares with its book stock. */
export const PROFIT_TYPE = { surplus: 0, deficit: 1, even: 2 } as const;

const head = {
  merchantCode: text,
  merchantName: text,
  /** The check task, which only a physical stocktaking has. */
  checkNo: text,
  recordNo: text,
  checkArea: text,
  status: int,
  operatorName: text,
  createTime: text,
  remark: text,
  auditOperatorName: text,
  auditTime: text,
};

/** A stocktaking in its list. */
export class InventoryRecord extends record({ ...head, checkNum: real, checkTime: text }) {}
export class InventoryRecordResp extends openReply({ result: retailList(() => InventoryRecord) }) {}

/** A stored line. Its `stock` is the book stock, `inventoryStock` what was counted. */
export class ShopGoodsInventoryDetailsResponseList extends record({
  ...stockGoods,
  profitType: int,
  goodsImgs: text,
  goodsCostPrice: real,
  inventoryStock: real,
  status: textOf,
}) {}

/** A stocktaking with its lines, and the header of the counting cart. */
export class InventoryRecordDetail extends record({
  ...head,
  shopGoodsInventoryDetailsResponseList: or(list(part(() => ShopGoodsInventoryDetailsResponseList)), () => []),
}) {}
export class InventoryRecordDetailResp extends openReply({ result: part(() => InventoryRecordDetail) }) {}

/** A check task: what the head office has ordered a store to count. */
export class InventoryCheckItem extends record({ checkNo: text, checkName: text, status: int }) {
  get isOpen() {
    return this.status === 0 || this.status === 1;
  }
}
export class InventoryCheckListResp extends openReply({ result: retailList(() => InventoryCheckItem) }) {}
