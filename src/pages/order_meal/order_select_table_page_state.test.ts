import { expect, test } from "vitest";
import { fakeBackend } from "#/testing/fake_backend";
import { signInAs } from "#/testing/sign_in";
import { OrderSelectTablePageState } from "./order_select_table_page_state";

test("a null among the tables, or among those that share one, hides no other", async () => {
  signInAs();
  const list = [
    null,
    { table_id: 1, table_name: "A1", child_tables: [null] },
    { table_id: 2, table_name: "A2", child_tables: [null, { table_id: 3 }] },
  ];
  fakeBackend({ "table/list": { code: 200, data: { list } } });
  const { tables } = new OrderSelectTablePageState({});
  await tables.load();
  expect(tables.rows.map(({ tableName, isShared }) => [tableName, isShared])).toEqual([
    ["A1", false],
    ["A2", true],
  ]);
});

test("a search that found nothing does not ask for tables to be added, also when its field is emptied", async () => {
  signInAs();
  fakeBackend({ "table/list": { code: 200, data: { list: [] } } });
  const state = new OrderSelectTablePageState({});
  state.tableName = "Z";
  await state.tables.load();
  state.tableName = "";
  expect(state.needsTables).toBe(false);
  await state.tables.load();
  expect(state.needsTables).toBe(true);
});
