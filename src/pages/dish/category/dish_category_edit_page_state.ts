import * as Requests from "#/api/network/requests/dish";
import { ONLY_200, okOrToast, toastEitherWay } from "#/common/base/base_presenter";
import type { MerchantList } from "#/model/merchant_list_resp";
import type { Id } from "#/model/record";
import { Observed } from "#/utils/observed";
import { categoryStore } from "./category_store";

/** A new category, which stands at the top, or a category that gets another name where it is. */
export class DishCategoryEditPageState extends Observed {
  name = "";
  loading = false;
  /** What is to be changed is there. */
  ready: boolean;
  private parentId: Id = null;

  constructor(
    private readonly store: MerchantList | null,
    private readonly id?: Id,
  ) {
    super();
    this.ready = !this.isEdited;
  }

  get isEdited() {
    return this.id != null;
  }

  async load() {
    this.loading = true;
    try {
      const reply = await Requests.requestGoodsCategory({ id: String(this.id), ...this.merchant });
      if (!okOrToast(reply, ONLY_200) || !reply.data) return;
      this.name = reply.data.name ?? "";
      this.parentId = reply.data.parentId;
      this.ready = true;
    } finally {
      this.loading = false;
    }
  }

  async save() {
    const body = {
      name: this.name,
      ...this.merchant,
      ...(this.isEdited && { id: String(this.id) }),
      ...(this.parentId && { parent_id: this.parentId }), // without it, a second-level category moves to the top
    };
    return toastEitherWay(await Requests.requestGoodsCategorySave(body), ONLY_200);
  }

  async remove() {
    const body = { category_ids: String(this.id), ...this.merchant };
    return toastEitherWay(await Requests.requestGoodsCategoryDel(body), ONLY_200);
  }

  private get merchant() {
    return { merchant_code: categoryStore(this.store) };
  }
}
