import { Envelope } from "./base_resp";
import { type Field, int, part, readOnly, record, text } from "./record";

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

/** Backends send the operator's id as digits in a text, some as a number; none is 0. */
const operatorId: Field<number> = {
  read: (json, where) => {
    if (json == null || json === "") return 0;
    const id = typeof json === "string" && /^\s*[+-]?\d+\s*$/.test(json) ? Number(json) : json;
    if (!Number.isSafeInteger(id)) throw new TypeError(`${where}: whole number expected`);
    return id as number;
  },
  write: (value) => value,
};

/** The retail sign-in: who works for which merchant, and the key that signs the merchant's requests. */
export class LoginResp extends record(
  {
    merchantCode: text,
    merchantName: text,
    merchantId: int,
    operatorId,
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
    code: text,
    msg: text,
    subCode: text,
    subMsg: text,
    terminalId: int,
    token: text,
    permissionJson: readOnly(part(() => PermissionJson)),
  },
  Envelope,
) {}
