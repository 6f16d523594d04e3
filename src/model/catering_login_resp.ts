import { cateringReply } from "./base_resp";
import { id, int, part, readOnly, record, text } from "./record";

/** The employee and the store that a catering sign-in stands for. */
export class Data extends record({
  agent_code: text,
  client_id: text,
  /** Signs catering requests. Never shown, logged or stored. */
  client_key: text,
  employee_id: id,
  employee_name: text,
  login_time: text,
  merchant_code: text,
  merchant_name: text,
  merchant_type: int,
  platform_code: text,
  /** 0: a brand account that acts for a chosen store. */
  role: int,
  /** Decides how pushed messages are read. */
  version: text,
  url: text,
  /** 2: a store that sells stocked goods in place of dishes. */
  theme: int,
}) {}

/** The catering sign-in. */
export class CateringLoginResp extends cateringReply({ data: readOnly(part(() => Data)) }) {}
