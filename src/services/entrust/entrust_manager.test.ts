import { expect, test } from "vitest";
import { checkNewParamsList } from "./entrust_manager";

test.each([
  [["10:00-12:00", "08:00-09:59"], false],
  [[], "请新增时间段，或关闭定时托管"],
  [["-12:00"], "开始时间不能为空"],
  [["08:00-"], "结束时间不能为空"],
  [["12:00-12:00"], "开始时间不能大于等于结束时间"],
  [["22:00-06:00"], "开始时间不能大于等于结束时间"],
  [["08:00-12:00", "12:00-18:00"], "结束时间不能大于等于12:00"],
  [["10:00-12:00", "08:00-10:00"], "开始时间不能小于等于10:00"],
  [["10:00-12:00", "13:00-14:00", "08:00-18:00"], "开始时间不能小于等于18:00"],
])("the slots %j: %s", (spans, fault) => {
  const slots = spans.map((span) => ({ startTime: span.split("-")[0]!, endTime: span.split("-")[1]! }));
  expect(checkNewParamsList(slots)).toBe(fault);
});
