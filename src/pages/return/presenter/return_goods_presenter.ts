import * as Requests from "#/api/network/requests/goods";
import { createRequest } from "#/api/request_data_factory";
import { ONLY_SUCCESS, okOrToastDetail } from "#/common/base/base_presenter";
import { untilEmpty } from "#/common/base/page_readers";
import type { Id } from "#/model/record";
import { obtainReturnGoodsWrap } from "#/pages/return/helper/return_helper";

/** A page of the store's goods, as lines with a count of 0. The list ends at its first empty page. */
export async function getGoodsList(merchantCode: string | null, categoryId: Id, page: number) {
  const params = createRequest({ merchantCode }, { queryStock: true, categoryId, currentPage: page, pageSize: 20 });
  const reply = await Requests.requestGoodsList(params);
  if (!okOrToastDetail(reply, ONLY_SUCCESS, { centered: true })) return null;
  const lines = reply.result?.items?.map((goods) => obtainReturnGoodsWrap(goods, { relationStockInId: 0 }));
  return untilEmpty(lines, reply.result?.totalCount);
}
