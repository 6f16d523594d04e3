/** What dishes are counted in (type 0) and weighed in (type 1, with their grams). */
export const DISH_UNITS = [
  ...["份", "碗", "杯", "个", "条", "位", "瓶"].map((name) => ({ type: 0, name, weight_value: 0 })),
  { type: 1, name: "斤", weight_value: 500 },
  { type: 1, name: "两", weight_value: 50 },
  { type: 1, name: "千克", weight_value: 1000 },
].map((unit, i) => ({ unit_id: 101 + i, ...unit }));
