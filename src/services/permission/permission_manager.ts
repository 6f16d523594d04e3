import * as Requests from "#/api/network/requests/login";
import { ONLY_SUCCESS, okOrToastDetail } from "#/common/base/base_presenter";
import type { PermissionJson } from "#/model/login_resp";
import { toast } from "#/overlay/toast";
import { currentCredentials } from "#/services/sign_in";

/** A right of the operator. */
export type PermissionType = Exclude<keyof PermissionJson, "toJson">;

const REFUSALS: Partial<Record<PermissionType, string>> = {
  balanceConfig: "您的账号没有余额调整权限",
  couponConfig: "您的账号没有卡券赠送权限",
  refundConfig: "您的账号没有退款权限",
  pointConfig: "您的账号没有积分调整权限",
  levelConfig: "您的账号没有等级调整权限",
  goodsEditConfig: "您的账号没有编辑权限",
  goodsNewConfig: "您的账号没有新建权限",
  goodsDelConfig: "您的账号没有删除权限",
  goodsSaleConfig: "您的账号没有上下架权限",
  balancePayConfig: "您的账号没有消费扣款权限",
};

/**
 * Whether the operator has a permission; if not, a toast says why. It signs in again to check, so that a changed permission applies
 * at once. The session keeps its original sign-in record.
 */
export async function requestPermissionsWithPermissionType(right: PermissionType): Promise<boolean> {
  const { userName, password } = await currentCredentials();
  const reply = await Requests.login(userName, password);
  if (!okOrToastDetail(reply, ONLY_SUCCESS)) return false;
  if (reply.permissionJson?.[right] === "0") return true;
  toast(REFUSALS[right] ?? "您的账号没有此权限");
  return false;
}
