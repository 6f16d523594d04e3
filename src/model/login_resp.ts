import { openReply } from "./base_resp";
import { id, idOf, int, or, part, readOnly, record, text } from "./record";

/** The operator's rights: "0" grants, anything else withholds. */
export class PermissionJson extends record({
  refundApprovalConfig: text,
  pointConfig: text,
  balanceConfig: text,
  expConfig: text,
  goodsSaleConfig: text,
  goodsDelConfig: text,
  levelConfig: text,
  couponConfig: text,
  goodsNewConfig: text,
  refundConfig: text,
  goodsEditConfig: text,
  balancePayConfig: text,
  memberSharedConfig: text,
}) {}

/** The retail sign-in: who works for which merchant, and the key that signs the merchant's requests. */
export class LoginResp extends openReply({
  merchantCode: text,
  merchantName: text,
  merchantId: id,
  /** Comes as digits in a text, or as a number; none is 0. */
  operatorId: or(idOf, 0),
  operatorName: text,
  /** The head office's merchant code. */
  appId: text,
  role: int,
  /** Signs requests. Never shown, logged or stored. */
  key: text,
  partnerId: text,
  loginTime: text,
  permission: text,
  sysVersion: text,
  isManager: int,
  merchantType: int,
  wsBankBind: int,
  terminalId: id,
  token: text,
  permissionJson: readOnly(part(() => PermissionJson)),
}) {}
