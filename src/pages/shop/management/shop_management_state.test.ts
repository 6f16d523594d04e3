import { createHash } from "node:crypto";
import { beforeEach, expect, test } from "vitest";
import { fakeBackend } from "#/testing/fake_backend";
import { signInAs } from "#/testing/sign_in";
import { ruleOf } from "./hours";
import { ShopManagementState } from "./shop_management_state";

beforeEach(() => signInAs());

const GET = "api/shopRule/get";
const SAVE = "api/shopRule/batchUpdate";

async function open(more: object = {}) {
  const result = { id: 12, tableStatus: 0, mallSelfPickTimeSwitch: 0, mallImmediateDeliveryTimeSwitch: 1, ...more };
  const backend = fakeBackend({ [GET]: { code: "SUCCESS", result }, [SAVE]: { code: "SUCCESS" } });
  const state = new ShopManagementState(null);
  await state.rules.load();
  return { ...backend, state };
}

test("hours are sent as a list and as a text, and signed in their own order", async () => {
  const { state, sent } = await open();
  await state.save(() => ({
    mallSelfPickTimeList: [ruleOf([6, 7], "22:00", "2:00"), ruleOf([1], "9:00", "10:00")],
  }));
  const { sign, random, mallSelfPickTime } = sent(SAVE)[0]!;
  expect(mallSelfPickTime).toBe(
    '[{"weeks":[6,7],"times":[{"startTime":"22:00","endTime":"2:00","checked":1}]}, {"weeks":[1],"times":[{"startTime":"9:00","endTime":"10:00","checked":0}]}]',
  );
  const signed = [
    "appId=H&id=12&ids=12&mallImmediateDeliveryTimeSwitch=1",
    `mallSelfPickTime=${mallSelfPickTime}`,
    "mallSelfPickTimeList={weeks: [6, 7], times: [{startTime: 22:00, endTime: 2:00, checked: 1}]},{weeks: [1], times: [{startTime: 9:00, endTime: 10:00, checked: 0}]}",
    `mallSelfPickTimeSwitch=0&merchantCode=S1&random=${random}&tableStatus=0&key=key`,
  ];
  expect(sign).toBe(createHash("md5").update(signed.join("&")).digest("hex"));
});

test("pickup off ends dine-in and sends no hours; on again it is open all day", async () => {
  const { state, sent, replies } = await open({ mallSelfPickTimeList: [{ weeks: [1], times: [] }] });
  await state.switchSelfRaising(false);
  replies[GET] = { code: "SUCCESS", result: { id: 12, mallSelfPickTimeSwitch: 1 } };
  await state.switchSelfRaising(true);
  const [off, on] = sent(SAVE);
  expect(off).toMatchObject({ mallSelfPickTimeSwitch: 1, tableStatus: 1 });
  expect(Object.keys(off!).filter((key) => /Time(List)?$/.test(key))).toEqual([]);
  expect(on!.mallSelfPickTimeList).toEqual([
    { weeks: [1, 2, 3, 4, 5, 6, 7], times: [{ startTime: "00:00", endTime: "23:45", checked: null }] },
  ]);
});

test("a switch leaves the others as they are by now, and the hours that another till has set with it", async () => {
  const { state, sent, replies } = await open();
  const hours = [{ weeks: [1], times: [{ startTime: "9:00", endTime: "10:00", checked: 0 }] }];
  const result = { id: 12, tableStatus: 1, mallImmediateDeliveryTimeSwitch: 0, mallImmediateDeliveryTimeList: hours };
  replies[GET] = { code: "SUCCESS", result };
  await state.switchTakeout(true);
  expect(sent(SAVE)).toMatchObject([{ tableStatus: 1, mallImmediateDeliveryTimeList: hours }]);
  expect(state.result?.takeoutSwitchVal).toMatchObject(hours[0]!);
});

test("a refused switch goes back, and is no part of the next change", async () => {
  const { state, sent, replies } = await open();
  replies[SAVE] = { code: "FAILED", msg: "未开通配送" };
  await state.switchTakeout(true);
  expect(state.result).toMatchObject({ takeoutSwitch: false, takeoutSwitchVal: null });
  await state.switchSelfLocal(false);
  expect(sent(SAVE)[1]).toMatchObject({ mallImmediateDeliveryTimeSwitch: 1, tableStatus: 1 });
});
