import * as Requests from "#/api/network/requests/dish";
import { ONLY_200, okOrToast, toastEitherWay } from "#/common/base/base_presenter";
import { Loaded } from "#/common/loaded";
import { CategoryModel } from "#/model/dish/dish_category_list_resp";
import type { MerchantList } from "#/model/merchant_list_resp";
import type { Id } from "#/model/record";
import { deleteRecord } from "#/pages/dish/delete_record";
import { sendOrLookUp } from "#/services/lost_answer";
import { cateringStoreOrOwn } from "#/services/store_scope";
import { Observed } from "#/utils/observed";

/** Creates a first-level category, or renames an existing one of either level. */
export class DishCategoryEditPageState extends Observed {
  name = "";
  /** The stored category, or a blank one. Saving stays off until it has loaded. */
  readonly category = new Loaded(() => this.fetch());

  constructor(
    private readonly store: MerchantList | null,
    private readonly id?: Id,
  ) {
    super();
    if (!this.isEdited) this.category.set(new CategoryModel());
  }

  get isEdited() {
    return this.id != null;
  }

  private async fetch() {
    const reply = await Requests.requestGoodsCategory({ id: String(this.id), ...this.merchant });
    if (!okOrToast(reply, ONLY_200)) return null;
    this.name = reply.data?.name ?? "";
    return reply.data;
  }

  async save() {
    const parentId = this.category.value?.parentId;
    const body = {
      name: this.name,
      ...this.merchant,
      ...(this.isEdited && { id: String(this.id) }),
      ...(parentId && { parent_id: parentId }), // without it, a second-level category moves to the top
    };
    const { state } = await sendOrLookUp({
      what: "保存",
      advice: "可能已经成功，请先到分类列表核对。",
      send: async () => toastEitherWay(await Requests.requestGoodsCategorySave(body), ONLY_200),
    });
    return state === "done";
  }

  remove() {
    const body = { category_ids: String(this.id), ...this.merchant };
    return deleteRecord(this.category, () => Requests.requestGoodsCategoryDel(body));
  }

  private get merchant() {
    return { merchant_code: cateringStoreOrOwn(this.store) };
  }
}
