import { openReply } from "#/model/base_resp";
import { list, part, real, record } from "#/model/record";

/** A recharge tier: what is paid, and what is given on top. */
export class RechargeReturnActivityRule extends record({ rechargeMoney: real, giveBalance: real }) {}

export class RechargePrizeRuleResp extends openReply({
  rechargeReturnActivityRule: list(part(() => RechargeReturnActivityRule)),
}) {}
