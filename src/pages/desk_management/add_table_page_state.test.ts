import { expect, test } from "vitest";
import { DeskInfoDetails } from "#/model/desk_management/desk_info";
import { fakeBackend, NO_ANSWER } from "#/testing/fake_backend";
import { signInAs } from "#/testing/sign_in";
import { AddTablePageState } from "./add_table_page_state";

const opened = { table_id: 8, table_name: "A8", table_num: 4, region_id: 1 };

test.each([
  [
    "has moved it and added seats",
    [{ table_id: 7 }, { ...opened, table_num: 6, region_id: 2 }],
    { table_num: 6, region_id: 2 },
  ],
  ["has renamed it too", [{ ...opened, table_name: "A9" }], {}],
  ["has deleted it, which only the backend can tell", [], {}],
])("a table is renamed while another till %s", async (_, list, kept) => {
  signInAs();
  const backend = fakeBackend({ "table/list": NO_ANSWER, "table/save": { code: 200 } });
  const state = new AddTablePageState("S1", DeskInfoDetails.fromJson(opened));
  state.table.tableName = " 荷花 ";
  expect(await state.save()).toBeFalsy();
  expect(backend.sent("table/save")).toEqual([]);

  backend.replies["table/list"] = { code: 200, data: { list } };
  expect(await state.save()).toBe(true);
  expect(backend.sent("table/save")).toMatchObject([{ ...opened, table_name: "荷花", ...kept }]);
});
