import { expect, test } from "vitest";
import { LoginResp } from "./login_resp";
import { MerchantList } from "./merchant_list_resp";
import { Statistics, TradeResp } from "./trade_resp";

test("an operator's id may come as digits, as a number or not at all", () => {
  expect(
    ["1024", 7, "", null].map((operatorId) => LoginResp.fromJson({ code: "SUCCESS", operatorId }).operatorId),
  ).toEqual([1024, 7, 0, 0]);
  expect(() => LoginResp.fromJson({ code: "SUCCESS", operatorId: "null" })).toThrow("operatorId");
});

test("a store record reads whole numbers as places, and survives being handed on", () => {
  const json = {
    merchantId: 1,
    merchantCode: "S",
    merchantName: "店",
    contactName: null,
    telephone: null,
    address: null,
    latitude: 30,
    longitude: 118.5,
    openTime: null,
  };
  const store = MerchantList.fromJson(json);
  expect(store.toJson()).toEqual(json);
  expect(MerchantList.fromJson(store.toJson())).toEqual(store);
  expect(() => MerchantList.fromJson({ latitude: "30" })).toThrow("MerchantList.latitude");
});

test("trade figures have to be whole: a missing amount is no amount of 0", () => {
  const statistics = Object.fromEntries(Object.keys(new Statistics().toJson()).map((key) => [key, 12]));
  const reply = TradeResp.fromJson({ code: "SUCCESS", statistics });
  expect(reply.statistics?.toJson()).toEqual(statistics);
  expect(new Statistics()).toMatchObject({ totalTradeAmt: 0, cashOrderCnt: 0, wechatOrderAmt: null });
  expect(TradeResp.fromJson({ code: "FAILED", msg: "无权查询" }).statistics).toBeNull();
  for (const wrong of [{ posOrderAmt: null }, { totalTradeAmt: undefined }, { totalTradeCnt: 1.5 }]) {
    expect(() => TradeResp.fromJson({ code: "SUCCESS", statistics: { ...statistics, ...wrong } })).toThrow(
      Object.keys(wrong)[0],
    );
  }
});
