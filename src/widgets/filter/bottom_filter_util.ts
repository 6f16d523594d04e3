import * as Requests from "#/api/network/requests/dish";
import { ONLY_200 } from "#/common/base/base_presenter";
import { cateringInfo } from "#/global";
import type { Id } from "#/model/record";
import { whileHere } from "#/router/application";
import { choose, rowsOf } from "./order_filter_util";

/** Lets the user pick a unit for weighed dishes (`type` 1) or other dishes (0). `current` is the id of the unit to preselect. */
export async function queryUnitListAndShowBottomSheet(type: 0 | 1, current?: Id | null) {
  const { merchantCode } = cateringInfo();
  const reply = await whileHere(Requests.requestDishGoodsUnitList({ type, merchant_code: merchantCode }));
  return choose(
    "选择单位",
    rowsOf(reply, reply.data, "单位", ONLY_200).map((obj) => ({ title: obj.name ?? "", obj })),
    ({ unitId }) => unitId === current,
  );
}
