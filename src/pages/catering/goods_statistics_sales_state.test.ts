import { beforeEach, expect, test, vi } from "vitest";
import { MerchantList } from "#/model/merchant_list_resp";
import { fakeBackend } from "#/testing/fake_backend";
import { HEAD_OFFICE, signInAs } from "#/testing/sign_in";
import { GoodsStatisticsSalesState } from "./goods_statistics_sales_state";

const sold = (goods_name: string, single: [number, number], pack: [number, number] = [0, 0]) => ({
  goods_name,
  single_goods_cnt: single[0],
  package_goods_cnt: pack[0],
  single_goods_amt: single[1],
  pack_goods_amt: pack[1],
  goods_item_subtotal: single[0] + pack[0],
});
const goods = "goods/statistics/goods/sales";
const packages = "goods/data/sales";
const SET_MEALS = { code: 200, data: { sales_list: [{ goods_name: "套餐", sales_cnt: 2, sales_amt: 9.9 }] } };
let backend: ReturnType<typeof fakeBackend>;
const asked = (path: string) => backend.sent(path).pop()!;

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2026, 2, 1, 9, 30), toFake: ["Date"] });
  signInAs(HEAD_OFFICE);
  backend = fakeBackend({
    [goods]: ({ page }) => {
      const list =
        page === 1 ? [sold("鱼", [5, 12.1], [2, 3.3]), sold("茶", [3, 19.799999999999997])] : [sold("饭", [1, 2])];
      return {
        code: 200,
        data: { ...sold("", [9, 30], [2, 3]), goods_subtotal: 11, goods_statistics_sales: { total_page: 2, list } },
      };
    },
    [packages]: SET_MEALS,
  });
});

test("each choice asks its own question", async () => {
  const state = new GoodsStatisticsSalesState(new MerchantList({ merchantCode: "S1" }));
  await state.rows.load();
  expect(asked(goods)).toEqual({
    start_time: "2026-03-01 00:00:00",
    end_time: "2026-03-01 09:30:00",
    page: 1,
    limit: 1000,
    sortType: 0,
    sort_column: 0,
    merchant_code: "S1",
  });
  await state.showToday();
  vi.setSystemTime(new Date(2026, 2, 1, 10, 15));
  await state.sortBy(1);
  expect(asked(goods)).toMatchObject({ end_time: "2026-03-01 10:15:00", sort_column: 1 });
  await state.showYesterday();
  await state.selectTab(1);
  await state.sortBy(1);
  expect(asked(goods)).toMatchObject({
    start_time: "2026-02-28 00:00:00",
    end_time: "2026-02-28 23:59:59",
    sort_column: 1,
    stat_meal_type: 1,
  });
  await state.selectStore(new MerchantList({ merchantCode: "H" }));
  expect("merchant_code" in asked(goods)).toBe(false);
  await state.selectTab(2);
  expect(asked(packages)).toMatchObject({ data_sale: 1, data_type: 0, data_sort: 1 });
  await state.selectTab(0);
  expect(asked(goods).sort_column).toBe(0);
});

test.each([
  ["今日", "showToday", "2026-03-02 00:00:00", "2026-03-02 07:05:00"],
  ["昨日", "showYesterday", "2026-03-01 00:00:00", "2026-03-01 23:59:59"],
  ["其他", "showOther", "2026-02-01 00:00:00", "2026-03-01 08:00:00"],
] as const)("the next morning, %s asks for its own day", async (_, show, start_time, end_time) => {
  const state = new GoodsStatisticsSalesState(null);
  await state[show]({ startTime: "2026-02-01 00:00:00", endTime: "2026-03-01 08:00:00" });
  vi.setSystemTime(new Date(2026, 2, 2, 7, 5));
  await state.sortBy(1);
  expect(asked(goods)).toMatchObject({ start_time, end_time });
});

test("the sums stand above the goods once, and amounts show no remains of their addition", async () => {
  const state = new GoodsStatisticsSalesState(null);
  await state.rows.load();
  await state.rows.loadMore();
  expect(state.rows.rows).toEqual([
    ["合计", "9/2", "11", "33"],
    ["鱼", "5/2", "7", "15.4"],
    ["茶", "3", "3", "19.8"],
    ["饭", "1", "1", "2"],
  ]);
  expect(state.rows.status).toBe("end");

  backend.replies[packages] = { code: 500, msg: "查询失败" };
  await state.selectTab(2);
  expect(state.rows.rows).toEqual([]); // no rows are left over from the other tab
  backend.replies[packages] = SET_MEALS;
  await state.rows.load();
  expect(state.rows.rows).toEqual([
    ["合计", "0", "0.00"],
    ["套餐", "2", "9.90"],
  ]);
});
