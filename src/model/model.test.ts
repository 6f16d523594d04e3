import { expect, test } from "vitest";
import { BaseResp } from "./base_resp";
import { LoginResp } from "./login_resp";
import { MerchantList } from "./merchant_list_resp";
import { Statistics, TradeResp } from "./trade_resp";

test.each([
  [
    { code: "SUCCESS", msg: "ok" },
    { code: "SUCCESS", msg: "ok", error: "ok", success: true },
  ],
  [
    { code: 200, message: "done" },
    { code: "200", msg: "done", error: "done", success: false },
  ],
  [
    { code: "FAILED", subMsg: "", msg: "paying" },
    { code: "FAILED", msg: "paying", error: "paying", success: false },
  ],
  [
    { code: "FAILED", subMsg: "null", msg: "paying" },
    { code: "FAILED", msg: "paying", error: "paying", success: false },
  ],
  [
    { code: "FAILED", subMsg: "why", msg: "no" },
    { code: "FAILED", msg: "no", error: "why", success: false },
  ],
  [{}, { code: "null", msg: "", error: "", success: false }],
])("the envelope of %o", (json, { code, msg, error, success }) => {
  const reply = BaseResp.fromJson(json);
  expect([reply.code, reply.msg, reply.getErrMsg(), reply.isSuccess()]).toEqual([code, msg, error, success]);
});

test("an envelope's result is kept as it came, and its texts are strict", () => {
  expect([false, null, 0].map((result) => BaseResp.fromJson({ result }).resultValue)).toEqual([false, "", 0]);
  expect(() => BaseResp.fromJson({ msg: 5 })).toThrow("BaseResp.msg");
  expect(() => BaseResp.fromJson([])).not.toThrow();
  expect(() => BaseResp.fromJson("text")).toThrow("object expected");
});

test("an operator's id may come as digits, as a number or not at all", () => {
  expect(["1024", 7, "", null].map((operatorId) => LoginResp.fromJson({ operatorId }).operatorId)).toEqual([
    1024, 7, 0, 0,
  ]);
  expect(() => LoginResp.fromJson({ operatorId: "null" })).toThrow("operatorId");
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
  const mallStatistics = {
    totalCount: 3,
    packgeCount: 1,
    categoryList: [{ categoryName: "茶", totalCount: 3, packgeCount: 1, statisticsList: null }],
  };
  const reply = TradeResp.fromJson({ code: "SUCCESS", statistics, mallStatistics });
  expect(reply.statistics?.toJson()).toEqual(statistics);
  expect(reply.mallStatistics?.categoryList?.[0]).toMatchObject({ categoryName: "茶", totalCount: 3 });
  expect(new Statistics()).toMatchObject({ totalTradeAmt: 0, cashOrderCnt: 0, wechatOrderAmt: null });
  expect(TradeResp.fromJson({ code: "FAILED", msg: "无权查询" }).statistics).toBeNull();
  for (const wrong of [{ posOrderAmt: null }, { totalTradeAmt: undefined }, { totalTradeCnt: 1.5 }]) {
    expect(() => TradeResp.fromJson({ statistics: { ...statistics, ...wrong } })).toThrow(Object.keys(wrong)[0]);
  }
});
