import * as Requests from "#/api/network/requests/dish";
import { ONLY_200, okOrToast, toastEitherWay } from "#/common/base/base_presenter";
import { cateringInfo } from "#/global";
import {
  type CategoryItem,
  GoodsLimit,
  GoodsModel,
  GoodsSell,
  GoodsShow,
  GoodsSku,
  GoodsStock,
  specsOf,
} from "#/model/dish/dish_goods_resp";
import { SkuPriceModel } from "#/model/dish/price_models";
import type { MerchantList } from "#/model/merchant_list_resp";
import type { Id } from "#/model/record";
import { toast } from "#/overlay/toast";
import { merchantCodeFor } from "#/services/catering_store";
import * as ListTool from "#/utils/list_tool";
import { Observed } from "#/utils/observed";
import * as StringTool from "#/utils/string_tool";
import { saveDish } from "./save_dish";

/** What tells the forms of dishes apart. */
export interface DishFormKind {
  title: string;
  /** One of SpuType; without it the dish stays what it is. */
  spuType?: number;
  /** Changes a dish that is there. */
  edit?: boolean;
  /** The SKUs keep the specs that they came with. */
  keepSpecs?: boolean;
  /** Has pictures and a text that describe the dish, and a way to delete it. */
  details?: boolean;
}

export const SpuType = { standard: 0, setMeal: 1, weighed: 2 } as const;

export type LimitName = "goodsLimitNum" | "goodsDayLimitNum";
export const LIMITS: LimitName[] = ["goodsLimitNum", "goodsDayLimitNum"];

const IMAGE = /<img src="([^"]*)"\/>/g;

/** The form writes into every part of a dish: those that it lacks are made. */
const complete = (dish: GoodsModel) =>
  Object.assign(dish, {
    goodsCategory: dish.goodsCategory ?? [],
    goodsLimit: dish.goodsLimit ?? new GoodsLimit(),
    goodsSell: dish.goodsSell ?? new GoodsSell(),
    goodsShow: dish.goodsShow ?? new GoodsShow(),
    goodsSku: dish.goodsSku ?? [],
  });

const newDish = () =>
  new GoodsModel({
    goodsName: "",
    goodsType: 0,
    goodsStatus: 0,
    goodsAttr: [],
    goodsLimit: new GoodsLimit({ goodsDiscountType: 1 }),
    goodsSell: new GoodsSell({ goodsTableStatus: 0, goodsTakeStatus: 0, goodsFetchStatus: 0 }),
    goodsShow: new GoodsShow({ goodsUnit: "" }),
    goodsStock: new GoodsStock(),
  });

/** The one SKU of a set meal, which holds its price. */
function skuOfMeal({ goodsSku, goodsPrice }: GoodsModel): GoodsSku {
  const sku = goodsSku?.[0] ?? new GoodsSku();
  sku.skuPrice ??= new SkuPriceModel({ skuLevelMemberPrice: [] });
  // Where the SKU has no price, the dish's own counts: what is shown is what will be saved.
  if (sku.skuPrice.skuPrice === null && goodsPrice) {
    Object.assign(sku.skuPrice, {
      skuPrice: goodsPrice.goodsPrice,
      skuMemberPrice: goodsPrice.goodsMemberPrice,
      skuCostPrice: goodsPrice.goodsCostPrice,
      skuPackFee: goodsPrice.goodsPackFee,
    });
  }
  return sku;
}

/** A new dish, or one that is there, while it is worked on. Nothing is sent before it is saved. */
export class DishFormState extends Observed {
  dish = complete(newDish());
  /** A dish that is to be changed has to arrive first: an empty form must not replace it. */
  isThere: boolean;
  loading = false;

  /** 限制购买 shows the two limits. */
  limited = false;
  /** The limits as their fields show them, and whether their boxes are marked. In the dish, 0 is no limit. */
  limits = Object.fromEntries(LIMITS.map((name) => [name, { shown: null, marked: false }])) as Record<
    LimitName,
    { shown: number | null; marked: boolean }
  >;
  isTypingLimit = false;

  /** The pictures and the text of the description, which is one text in the dish. */
  detailImages: string[] = [];
  description = "";

  constructor(
    readonly kind: DishFormKind,
    readonly store: MerchantList | null,
    private readonly goodsId: Id = null,
  ) {
    super();
    this.isThere = !kind.edit;
    if (this.isSetMeal) this.dish.goodsSku = [skuOfMeal(this.dish)];
  }

  get spuType() {
    return this.kind.spuType ?? this.dish.goodsSpuType;
  }
  get isSetMeal() {
    return this.spuType === SpuType.setMeal;
  }
  get isWeighed() {
    return this.spuType === SpuType.weighed;
  }
  private get merchant() {
    return { merchant_code: merchantCodeFor(this.store) };
  }

  async load() {
    this.loading = true;
    try {
      const reply = await Requests.requestDishGoods({ goods_id: String(this.goodsId), ...this.merchant });
      if (okOrToast(reply, ONLY_200) && reply.data) this.fill(reply.data);
    } finally {
      this.loading = false;
    }
  }

  private fill(loaded: GoodsModel) {
    const dish = complete(loaded);
    if (this.isSetMeal) dish.goodsSku = [skuOfMeal(dish), ...dish.goodsSku.slice(1)];
    for (const name of LIMITS) {
      const shown = dish.goodsLimit[name];
      this.limits[name] = { shown, marked: shown !== null };
      if (shown !== null && shown > 0) this.limited = true;
    }
    if (this.kind.details) {
      const text = dish.goodsShow.goodsDesc ?? "";
      this.detailImages = [...text.matchAll(IMAGE)].map(([, address]) => address!);
      // Each picture leaves a blank, but only once: later it is part of the text.
      const rest = text.replace(IMAGE, "");
      const isSavedHere = rest.startsWith(" ".repeat(this.detailImages.length));
      this.description = isSavedHere ? rest : text.replace(IMAGE, " ");
    }
    this.dish = dish;
    this.isThere = true;
  }

  /** A dish has one category here. Where it came with more, the first one changes. */
  setCategory(category: CategoryItem) {
    const others = this.kind.details ? this.dish.goodsCategory.slice(1) : [];
    this.dish.goodsCategory = [category, ...others];
  }

  setLimit(name: LimitName, value: number | null) {
    this.limits[name].shown = value;
    this.dish.goodsLimit[name] = value ?? 0;
  }
  setLimited(on: boolean) {
    this.limited = on;
    if (!on) for (const name of LIMITS) this.setLimit(name, null);
  }

  /** What is still to be filled in. */
  get missing() {
    const { goodsName, goodsCategory, goodsSku, goodsMeal } = this.dish;
    if (!StringTool.isNotEmpty(goodsName)) return "请输入商品名称";
    if (goodsCategory.length === 0) return "请选择商品分类";
    if (this.isSetMeal) {
      if (ListTool.isEmpty(goodsMeal)) return "请设置商品组合";
      return goodsSku[0]?.skuPrice?.skuPrice == null ? "请输入售价" : null;
    }
    return goodsSku.length === 0 ? "请设置商品规格" : null;
  }

  get body() {
    const { dish, kind, detailImages, description } = this;
    const skus = kind.keepSpecs
      ? dish.goodsSku
      : dish.goodsSku.map((sku) => new GoodsSku({ ...sku, skuSpec: specsOf(sku.skuName) }));
    const images = detailImages.map((address) => `<img src="${address}"/>`).join("");
    return {
      goods_id: kind.edit ? String(this.goodsId) : undefined,
      goods_type: dish.goodsType,
      goods_name: dish.goodsName,
      employee_id: cateringInfo().employeeId,
      goods_sku: skus,
      goods_stock: dish.goodsStock,
      goods_show: kind.details ? new GoodsShow({ ...dish.goodsShow, goodsDesc: images + description }) : dish.goodsShow,
      ...(this.isSetMeal ? { goods_meal: dish.goodsMeal } : { goods_attr: dish.goodsAttr }),
      goods_limit: dish.goodsLimit,
      goods_status: dish.goodsStatus,
      goods_spu_type: this.spuType,
      goods_sell: dish.goodsSell,
      goods_spec:
        skus.length > 0 ? [{ id: null, name: "规格", value_list: skus.map(({ specValue }) => specValue) }] : undefined,
      ...this.merchant,
      goods_category_ids: dish.goodsCategory.map(({ categoryId }) => categoryId),
    };
  }

  /** Saves the dish; false: something is missing, or the backend refused it. */
  async save(): Promise<boolean> {
    const { missing } = this;
    if (missing) toast(missing, { centered: true });
    return missing === null && toastEitherWay(await saveDish(this.dish, this.body), ONLY_200);
  }

  async delete(): Promise<boolean> {
    const body = { goods_ids: String(this.goodsId), employee_id: cateringInfo().employeeId, ...this.merchant };
    return toastEitherWay(await Requests.requestDishGoodsDel(body), ONLY_200);
  }
}
