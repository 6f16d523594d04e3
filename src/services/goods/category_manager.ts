import * as DishRequests from "#/api/network/requests/dish";
import * as Requests from "#/api/network/requests/goods";
import { atStore } from "#/api/request_data_factory";
import { isSuccess, ONLY_200, ONLY_SUCCESS, okOrToast, okOrToastDetail } from "#/common/base/base_presenter";
import { loginInfo, onSessionEnd } from "#/global";
import type { BaseResp } from "#/model/base_resp";
import type { CategoryModel } from "#/model/dish/dish_category_list_resp";
import type { Category } from "#/model/goods/category_list_resp";
import type { MerchantList } from "#/model/merchant_list_resp";
import type { TreeNode } from "#/model/tree_node";
import { toast } from "#/overlay/toast";
import { getCategoryCode } from "#/services/common_util";
import { cateringStoreOrAll, isBrandAccount, storeOrOwn } from "#/services/store_scope";

type Nodes = readonly TreeNode<Category>[];

/** Many pages show the goods' tree: it is asked for once a session. */
let known: Nodes | null = null;

/** For whoever changed a category: the next page that shows the tree asks for it. */
export const forget = () => {
  known = null;
};
onSessionEnd(forget);

/** The categories of the shop's goods, which a head office keeps for all its stores, as a tree; null after a refusal. */
export async function refresh(): Promise<Nodes | null> {
  if (known?.length) return known;
  const { appId } = loginInfo();
  const reply = await Requests.requestCategoryList({ appId, merchantCode: appId, categoryScene: 1 });
  if (!okOrToastDetail(reply, ONLY_SUCCESS)) return null;
  known = parseCategoryList(reply.result);
  return known;
}

/** Shows how a change ended: true when it was made. The cache is dropped in any case, because the response can be lost. */
async function changed(request: Promise<BaseResp>) {
  const reply = await request.finally(forget);
  toast(reply.getErrMsg(), { centered: true });
  return isSuccess(reply, ONLY_SUCCESS);
}
/** 0 is the category of goods that have none: nothing belongs to it. */
const parentId = ({ categoryId }: Category) => (categoryId === 0 ? null : categoryId);

/** A parent without an id: the category stands at the top. */
export const create = (categoryName: string, parent: Category) =>
  changed(
    Requests.requestCategoryCreate({
      ...atStore(),
      categoryName,
      categoryScene: 1,
      categoryCode: getCategoryCode(),
      parentId: parentId(parent),
    }),
  );
/** Another name, and another parent where one is given. */
export const update = ({ categoryId }: Category, categoryName: string, parent: Category) =>
  changed(
    Requests.requestCategoryUpdate({
      ...atStore(),
      categoryId,
      categoryName,
      categoryScene: 1,
      parentId: parentId(parent),
    }),
  );
/** Its goods go with it. */
export const remove = ({ categoryId }: Category) => changed(Requests.requestCategoryDel({ ...atStore(), categoryId }));

const parseCategoryList = (categories: Category[] | null): Nodes =>
  (categories ?? []).map((category) => ({
    key: String(category.categoryId),
    label: category.categoryName ?? "",
    data: category,
    children: parseCategoryList(category.children),
  }));

/** The store whose dish categories are asked for. A brand account names none for its own. */
const dishStore = (store: MerchantList | null) => ({
  merchant_code: isBrandAccount() ? cateringStoreOrAll(store) : storeOrOwn(store),
});

/** A store's dish categories as a tree, or null after a refusal. */
export async function dishRefresh(store: MerchantList | null): Promise<TreeNode<CategoryModel>[] | null> {
  const reply = await DishRequests.requestDishCategoryList(dishStore(store));
  return okOrToast(reply, ONLY_200) ? parseDishCategoryList(reply.data) : null;
}

const parseDishCategoryList = (categories: CategoryModel[] | null): TreeNode<CategoryModel>[] =>
  (categories ?? []).map((category) => ({
    key: String(category.id),
    label: category.name ?? "",
    data: category,
    children: parseDishCategoryList(category.childrenCategory),
  }));
