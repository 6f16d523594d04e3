import { isSuccess, ONLY_200 } from "#/common/base/base_presenter";
import { cateringInfo } from "#/global";
import type { BaseResp } from "#/model/base_resp";
import { GoodsModel, GoodsSku, GoodsStock, specsOf } from "#/model/dish/dish_goods_resp";
import { SkuPriceModel } from "#/model/dish/price_models";
import type { MerchantList } from "#/model/merchant_list_resp";
import { toast } from "#/overlay/toast";
import { SaleStatus } from "#/pages/dish/dish_codes";
import { cateringStoreOrAll } from "#/services/store_scope";
import * as ListTool from "#/utils/list_tool";
import { ListEditorState } from "./list_editor_state";
import { saveDish } from "./save_dish";

/** A simple dish, sold at one price. */
const newDish = () =>
  new GoodsModel({
    goodsName: "",
    goodsSku: [new GoodsSku({ skuPrice: new SkuPriceModel({ skuLevelMemberPrice: [] }) })],
    goodsStatus: SaleStatus.onSale,
    goodsStock: new GoodsStock(),
    goodsType: 0,
    goodsCategory: [],
  });

/** Several simple dishes, which are saved in one go. */
export class DishBatchState extends ListEditorState<GoodsModel> {
  constructor(readonly store: MerchantList | null) {
    super([], {
      blank: newDish,
      checks: ({ goodsName, goodsCategory, goodsSku }) => [
        !goodsName && "请输入名称",
        ListTool.isEmpty(goodsCategory) && "请选择分类",
        goodsSku?.[0]?.skuPrice?.skuPrice == null && "请输入售价",
      ],
    });
  }

  /** Saves the dishes in order and removes those that were accepted, so that a retry sends only the rest. true: none is left. */
  async save(): Promise<boolean> {
    const refusals: string[] = [];
    const judge = (reply: BaseResp) => {
      const ok = isSuccess(reply, ONLY_200);
      if (!ok) refusals.push(reply.msg);
      return ok;
    };
    for (const { key, item } of [...this.blocks]) {
      const outcome = await saveDish(item, this.bodyOf(item), judge);
      if (outcome === "unknown") break;
      if (outcome === "done") this.remove(key);
    }
    if (refusals.length > 0) toast(refusals.join("\n"), { centered: true });
    return this.blocks.length === 0;
  }

  private bodyOf(dish: GoodsModel) {
    const { goodsName } = dish;
    const skuSpec = specsOf(goodsName);
    return {
      goods_type: dish.goodsType,
      goods_name: goodsName,
      employee_id: cateringInfo().employeeId,
      goods_sku: (dish.goodsSku ?? []).map((sku) => new GoodsSku({ ...sku, skuName: goodsName, skuSpec })),
      goods_stock: dish.goodsStock,
      goods_status: dish.goodsStatus,
      goods_spec_type: 0,
      merchant_code: cateringStoreOrAll(this.store),
      goods_category_ids: (dish.goodsCategory ?? []).map(({ categoryId }) => categoryId),
    };
  }
}
