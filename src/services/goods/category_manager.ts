import * as Requests from "../../api/network/requests/dish";
import { accepted } from "../../common/base/base_presenter";
import { cateringInfo } from "../../global";
import type { CategoryModel } from "../../model/dish/dish_category_list_resp";
import type { MerchantList } from "../../model/merchant_list_resp";
import type { TreeNode } from "../../model/tree_node";
import { writeJson } from "../../utils/json";
import * as StringTool from "../../utils/string_tool";

/** The store whose dish categories are asked for. A brand account names none for its own. */
function dishStore(store: MerchantList | null) {
  const { role, merchantCode, clientId } = cateringInfo();
  const given = store?.merchantCode;
  if (role !== 0) return { merchant_code: StringTool.isEmpty(given) ? merchantCode : given };
  return store && given !== clientId ? { merchant_code: given } : {};
}

/** A store's dish categories as a tree, or null after a refusal. */
export async function dishRefresh(store: MerchantList | null): Promise<TreeNode<CategoryModel>[] | null> {
  const reply = await Requests.requestDishCategoryList(writeJson(dishStore(store)));
  return accepted(reply) ? parseDishCategoryList(reply.data) : null;
}

const parseDishCategoryList = (categories: CategoryModel[] | null): TreeNode<CategoryModel>[] =>
  (categories ?? []).map((category) => ({
    key: String(category.id),
    label: category.name ?? "",
    data: category,
    children: parseDishCategoryList(category.childrenCategory),
  }));
