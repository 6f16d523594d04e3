import * as Requests from "#/api/network/requests/goods";
import { ONLY_SUCCESS, okOrToastDetail } from "#/common/base/base_presenter";
import { loginInfo } from "#/global";
import type { Brand } from "#/model/goods/brand_list_resp";
import { managerPage, type NamedThings, selectedPage } from "#/pages/goods/selected_manager_base_page";
import { Routes } from "#/router/routes";
import { getCategoryCode } from "#/services/common_util";

const PAGE = 1000;
const who = () => {
  const { appId, operatorId } = loginInfo();
  return { appId, operatorId };
};

const brands: NamedThings<Brand> = {
  noun: "品牌",
  searchHint: "搜索品牌名称",
  nameOf: ({ brandName }) => brandName,
  manager: Routes.brandManagerPage,
  async load() {
    const all: Brand[] = [];
    for (let pageNum = 1; ; pageNum++) {
      const reply = await Requests.requestBrandList({ appId: loginInfo().appId, pageNum, pageSize: PAGE });
      if (!okOrToastDetail(reply, ONLY_SUCCESS)) return null;
      const list = reply.result?.list ?? [];
      all.push(...list);
      if (list.length < PAGE) return all;
    }
  },
  save: (brandName, brand) =>
    brand
      ? Requests.requestEditBrand({ ...who(), brandId: brand.id, brandName, status: 0 })
      : Requests.requestSaveBrand({ ...who(), brandName, brandEncoded: getCategoryCode() }),
  remove: ({ id }) => Requests.requestUpdateBrand({ ...who(), brandId: id, status: 2 }),
};

export const BrandSelectedPage = selectedPage("BrandSelectedPage", brands);
export const BrandManagerPage = managerPage("BrandManagerPage", brands);
