import { beforeEach, expect, test } from "vitest";
import { OpenTimes } from "#/model/order_meal/store_config_resp";
import { fakeBackend, NO_ANSWER } from "#/testing/fake_backend";
import { signInAs } from "#/testing/sign_in";
import { type Channel, ChannelSettingState, DINE_IN, PICKUP, TAKEAWAY } from "./channel_setting_state";

beforeEach(() => signInAs());

async function open(channel: Channel, data: object) {
  const backend = fakeBackend({
    "store/config": { code: 200, data },
    "store/config/save": { code: 200, msg: "已保存" },
  });
  const state = new ChannelSettingState(channel);
  await state.config.load();
  return { state, replies: backend.replies, saved: () => backend.sent("store/config/save") };
}

test("a save sends its own part alone, with every key that came", async () => {
  const base = { take_pocket_status: 1.5, take_range: { km: 3 }, take_open_time: { holidays: [1] } };
  const { state, saved } = await open(TAKEAWAY, { take_config: { base, take_status: 0, fee: 2 }, fetch_config: {} });
  await state.setOn(false);
  expect(Object.keys(saved()[0]!)).toEqual(["merchant_code", "employee_id", "take_config"]);
  expect(saved()[0]).toMatchObject({ merchant_code: "S1", take_config: { base, take_status: 1, fee: 2 } });
});

const entry = { times: [{ end_time: "21:00", start_time: "09:00" }], weeks: [3, 0] };
const hours = { open_times: [entry] };
test.each([
  [DINE_IN, { base: { table_open_time: hours } }],
  [TAKEAWAY, { base: { take_open_time: hours } }],
  [PICKUP, { fetch_open_time: hours }],
])("the first hours of a store are saved: $title", async (channel, part) => {
  const { state, saved } = await open(channel, { [channel.key]: {} });
  await state.setHours([OpenTimes.fromJson(entry)]);
  expect(saved()[0]![channel.key]).toMatchObject(part);
});

test("one switch leaves another as another till has turned it, and none is sent while that cannot be read", async () => {
  const { state, replies, saved } = await open(PICKUP, { fetch_config: { fetch_status: 0, fetch_auto_order_type: 0 } });
  replies["store/config"] = { code: 200, data: { fetch_config: { fetch_status: 1, fetch_auto_order_type: 0 } } };
  await state.setAcceptedByHand(true);
  replies["store/config"] = NO_ANSWER;
  await state.setOn(true);
  expect(saved().map(({ fetch_config }) => fetch_config)).toMatchObject([
    { fetch_status: 1, fetch_auto_order_type: 1 },
  ]);
  expect(state.isOn).toBe(false);
});

test("a refused change does not go out with the next save", async () => {
  const { state, replies, saved } = await open(PICKUP, { fetch_config: { fetch_status: 0, fetch_auto_order_type: 0 } });
  replies["store/config/save"] = { code: 400, msg: "无权修改" };
  await state.setAcceptedByHand(true);
  expect(state.isAcceptedByHand).toBe(false);
  await state.setOn(false);
  expect(saved()[1]!.fetch_config).toMatchObject({ fetch_status: 1, fetch_auto_order_type: 0 });
});

test("after a lost save that cannot be read back, the old settings are not there to be saved over it", async () => {
  const { state, replies, saved } = await open(PICKUP, { fetch_config: { fetch_status: 0, fetch_auto_order_type: 0 } });
  replies["store/config/save"] = () => {
    replies["store/config"] = NO_ANSWER;
    return NO_ANSWER;
  };
  await state.setAcceptedByHand(true);
  await state.setOn(false);
  expect([state.config.status, saved().length]).toEqual(["failed", 1]);
});

test.each([undefined, ["少辣"]])("the remarks %s go back as they came", async (table_remark_config) => {
  const { state, saved } = await open(DINE_IN, { table_config: { base: { table_remark_config } } });
  await state.setOn(true);
  expect(saved()[0]!.table_config.base.table_remark_config).toEqual(table_remark_config);
});
