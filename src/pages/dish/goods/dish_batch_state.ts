import { isSuccess, ONLY_200 } from "#/common/base/base_presenter";
import { cateringInfo } from "#/global";
import { GoodsModel, GoodsSku, GoodsStock, specsOf } from "#/model/dish/dish_goods_resp";
import { SkuPriceModel } from "#/model/dish/price_models";
import type { MerchantList } from "#/model/merchant_list_resp";
import { toast } from "#/overlay/toast";
import { merchantCodeFor } from "#/services/catering_store";
import * as ListTool from "#/utils/list_tool";
import * as StringTool from "#/utils/string_tool";
import { ListEditorState } from "./list_editor_state";
import { saveDish } from "./save_dish";

/** A simple dish, sold at one price. */
const newDish = () =>
  new GoodsModel({
    goodsName: "",
    goodsSku: [new GoodsSku({ skuPrice: new SkuPriceModel({ skuLevelMemberPrice: [] }) })],
    goodsStatus: 0,
    goodsStock: new GoodsStock(),
    goodsType: 0,
    goodsCategory: [],
  });

/** Several simple dishes, which are saved in one go. */
export class DishBatchState extends ListEditorState<GoodsModel> {
  constructor(readonly store: MerchantList | null) {
    super([], {
      blank: newDish,
      missing: ({ goodsName, goodsCategory, goodsSku }) => {
        if (!StringTool.isNotEmpty(goodsName)) return "请输入名称";
        if (ListTool.isEmpty(goodsCategory)) return "请选择分类";
        return goodsSku?.[0]?.skuPrice?.skuPrice == null ? "请输入售价" : null;
      },
    });
  }

  /** Saves one dish after the other. Those that were accepted go, so that no second try sends them again; true: none is left. */
  async save(): Promise<boolean> {
    const refusals: string[] = [];
    for (const { key, item } of [...this.blocks]) {
      const reply = await saveDish(item, this.bodyOf(item));
      if (isSuccess(reply, ONLY_200)) this.remove(key);
      else refusals.push(reply.msg);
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
      merchant_code: merchantCodeFor(this.store),
      goods_category_ids: (dish.goodsCategory ?? []).map(({ categoryId }) => categoryId),
    };
  }
}
