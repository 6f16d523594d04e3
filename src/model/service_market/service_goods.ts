import { gatewayReply } from "#/model/base_resp";
import { id, int, part, real, record, text } from "#/model/record";

/** How a service is bought. Other values offer no way at all. */
export const SoldBy = { app: 3, agent: 4 } as const;

/** One service of the market. The pictures are addresses separated by ","; `goods_intro` is HTML. */
export class GoodsDetail extends gatewayReply({
  id,
  goods_name: text,
  goods_picture: text,
  sale_price: real,
  valid_days: real,
  service_type: int,
  goods_intro: text,
  goods_detail_pics: text,
  goods_intro_pics: text,
  pay_type: real,
}) {}

/** The service as the order page takes it. */
export class ServiceGoodsList extends record({
  id,
  goods_name: text,
  goods_picture: text,
  sale_price: real,
  goods_type: int,
  goods_intro: text,
  valid_days: real,
}) {
  static of({ id, goodsName, goodsPicture, salePrice, goodsIntro, validDays }: GoodsDetail, goodsType: number | null) {
    return new ServiceGoodsList({ id, goodsName, goodsPicture, salePrice, goodsType, goodsIntro, validDays });
  }
}

/** The merchant's service provider. */
export class AgentInfo extends record({ agentName: text, mobile: text }) {}

export class AgentResp extends gatewayReply({ info: part(() => AgentInfo) }) {}
