import * as DishRequests from "#/api/network/requests/dish";
import * as Requests from "#/api/network/requests/goods";
import { atStore } from "#/api/request_data_factory";
import { ONLY_200, ONLY_SUCCESS, okOrToast, okOrToastDetail, toastEitherWay } from "#/common/base/base_presenter";
import { loginInfo } from "#/global";
import type { BaseResp } from "#/model/base_resp";
import type { CategoryModel } from "#/model/dish/dish_category_list_resp";
import type { Category } from "#/model/goods/category_list_resp";
import type { MerchantList } from "#/model/merchant_list_resp";
import type { TreeNode } from "#/model/tree_node";
import { getCategoryCode } from "#/services/common_util";
import { cateringStoreOrAll, isBrandAccount } from "#/services/store_scope";
import * as StringTool from "#/utils/string_tool";

type Nodes = readonly TreeNode<Category>[];

/**
 * The categories of the shop's goods, which a head office keeps for all its stores, as a tree; null after a refusal. Never cached,
 * since other tills change them too.
 */
export async function refresh(): Promise<Nodes | null> {
  const { appId } = loginInfo();
  const reply = await Requests.requestCategoryList({ appId, merchantCode: appId, categoryScene: 1 });
  return okOrToastDetail(reply, ONLY_SUCCESS) ? parseCategoryList(reply.result) : null;
}

/** Shows the reply's message and returns whether the change succeeded. */
async function changed(request: Promise<BaseResp>) {
  const reply = await request;
  return toastEitherWay({ code: reply.code, msg: reply.getErrMsg() }, ONLY_SUCCESS);
}
/** Category 0 holds the uncategorised goods and cannot be a parent. */
const parentId = ({ categoryId }: Category) => (categoryId === 0 ? null : categoryId);

/** Creates a category. A parent without an id makes it a top-level one. */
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
/** Renames a category and, if `parent` has an id, moves it there. */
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
/** Deletes a category together with its goods. */
export const remove = ({ categoryId }: Category) => changed(Requests.requestCategoryDel({ ...atStore(), categoryId }));

const parseCategoryList = (categories: Category[] | null): Nodes =>
  (categories ?? []).map((category) => ({
    key: String(category.categoryId),
    label: category.categoryName ?? "",
    data: category,
    children: parseCategoryList(category.children),
  }));

/** The store parameter for dish categories. A brand account leaves it out to get the brand's own categories. */
const dishStore = (store: MerchantList | null) => ({
  merchant_code:
    isBrandAccount() || StringTool.isEmpty(store?.merchantCode) ? cateringStoreOrAll(store) : store?.merchantCode,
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
