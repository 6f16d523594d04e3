import * as Requests from "#/api/network/requests/dish";
import { ONLY_200, okOrToast, toastEitherWay } from "#/common/base/base_presenter";
import { type Checks, submitter } from "#/common/form";
import { Loaded } from "#/common/loaded";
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
import { deleteRecord } from "#/pages/dish/delete_record";
import { Flag, SaleStatus, SpuType } from "#/pages/dish/dish_codes";
import { fitsLatestSpecs } from "#/services/latest_specs";
import { cateringStoreOrAll } from "#/services/store_scope";
import * as ListTool from "#/utils/list_tool";
import { Observed } from "#/utils/observed";
import { deepCopy, withOwnChanges } from "#/utils/own_changes";
import { saveDish } from "./save_dish";

/** The options in which the dish forms differ. */
export interface DishFormKind {
  title: string;
  /** One of SpuType. Without it the dish keeps its type. */
  spuType?: number;
  /** Changes an existing dish. */
  edit?: boolean;
  /** The SKUs keep the specs that they came with. */
  keepSpecs?: boolean;
  /** Has pictures and a text that describe the dish, and a way to delete it. */
  details?: boolean;
}

export type LimitName = "goodsLimitNum" | "goodsDayLimitNum";
export const LIMITS: LimitName[] = ["goodsLimitNum", "goodsDayLimitNum"];

/** By these the rows of a dish's lists are recognised: specifications, categories, level prices, dishes of a set meal and their groups. */
const ROW_KEYS = ["skuId", "categoryId", "memberLevelId", "goodsId", "skuName", "mealName", "name"];

const IMAGE = /<img src="([^"]*)"\/>/g;

/** Fills in the parts that a dish lacks, since the form writes to all of them. */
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
    goodsStatus: SaleStatus.onSale,
    goodsAttr: [],
    goodsLimit: new GoodsLimit({ goodsDiscountType: 1 }),
    goodsSell: new GoodsSell({ goodsTableStatus: Flag.yes, goodsTakeStatus: Flag.yes, goodsFetchStatus: Flag.yes }),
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

/** A new or existing dish while it is edited. Nothing is sent before it is saved. */
export class DishFormState extends Observed {
  dish = complete(newDish());
  /** The form is shown and saved only once the dish has loaded: an empty form must not replace it. */
  readonly loaded = new Loaded(() => this.fetch());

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
  /** The content of an existing dish as it was loaded, before any change. */
  private opened: DishFormState["content"] | null = null;

  constructor(
    readonly kind: DishFormKind,
    readonly store: MerchantList | null,
    private readonly goodsId: Id = null,
  ) {
    super();
    if (!kind.edit) this.loaded.set(this.dish);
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
    return { merchant_code: cateringStoreOrAll(this.store) };
  }

  private async fetch() {
    const reply = await Requests.requestDishGoods({ goods_id: String(this.goodsId), ...this.merchant });
    if (!okOrToast(reply, ONLY_200) || !reply.data) return null;
    this.fill(reply.data);
    return this.dish;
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
      // Each image tag is replaced by a space, unless an earlier save has already put those spaces into the text.
      const rest = text.replace(IMAGE, "");
      const isSavedHere = rest.startsWith(" ".repeat(this.detailImages.length));
      this.description = isSavedHere ? rest : text.replace(IMAGE, " ");
    }
    this.dish = dish;
    this.opened = deepCopy(this.content);
  }

  /** What is edited and saved. */
  private get content() {
    const { dish, detailImages, description } = this;
    return { dish, detailImages, description };
  }

  /**
   * The stored dish as it is now, with the user's changes. The kitchen may have marked it as sold out since it was loaded, and guests
   * have ordered of it.
   */
  private async latest(): Promise<DishFormState | null> {
    const latest = new DishFormState(this.kind, this.store, this.goodsId);
    if (!this.opened || !(await latest.loaded.load())) return null;
    if (!fitsLatestSpecs(latest.dish.goodsSku, this.opened.dish.goodsSku, this.dish.goodsSku)) return null;
    return Object.assign(latest, withOwnChanges(this.opened, this.content, latest.content, ROW_KEYS));
  }

  /** The form shows one category. Of a dish's several it replaces the first; a set meal keeps only the chosen one. */
  setCategory(category: CategoryItem) {
    const others = this.isSetMeal ? [] : this.dish.goodsCategory.slice(1);
    this.dish.goodsCategory = [category, ...others.filter(({ categoryId }) => categoryId !== category.categoryId)];
  }

  setLimit(name: LimitName, value: number | null) {
    this.limits[name].shown = value;
    this.dish.goodsLimit[name] = value ?? 0;
  }
  setLimited(on: boolean) {
    this.limited = on;
    if (!on) for (const name of LIMITS) this.setLimit(name, null);
  }

  private get checks(): Checks {
    const { isSetMeal } = this;
    const { goodsName, goodsCategory, goodsSku, goodsMeal } = this.dish;
    return [
      !goodsName && "请输入商品名称",
      goodsCategory.length === 0 && "请选择商品分类",
      isSetMeal && ListTool.isEmpty(goodsMeal) && "请设置商品组合",
      isSetMeal && goodsSku[0]?.skuPrice?.skuPrice == null && "请输入售价",
      goodsSku.length === 0 && "请设置商品规格",
    ];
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

  private async send(): Promise<boolean> {
    const form = this.kind.edit ? await this.latest() : this;
    return !!form && (await saveDish(this.dish, form.body, (reply) => toastEitherWay(reply, ONLY_200))) === "done";
  }

  /** true once the dish is saved. */
  readonly save = submitter(
    () => this.checks,
    () => this.send(),
  );

  delete(): Promise<boolean> {
    const body = { goods_ids: String(this.goodsId), employee_id: cateringInfo().employeeId, ...this.merchant };
    return deleteRecord(this.loaded, () => Requests.requestDishGoodsDel(body));
  }
}
