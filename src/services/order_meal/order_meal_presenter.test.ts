import { expect, test, vi } from "vitest";
import * as TableRequests from "#/api/network/requests/desk_management";
import { DeskInfoResp } from "#/model/desk_management/desk_info";
import { tableTurn } from "./order_meal_presenter";

test("guests whose order is at the new table have moved, although no answer came", async () => {
  vi.spyOn(TableRequests, "tableTurn").mockRejectedValue(new Error("offline"));
  const tables = vi.spyOn(TableRequests, "requestTableList");
  const at = (order_no: string | null) =>
    tables.mockResolvedValueOnce(DeskInfoResp.fromJson({ code: 200, data: { list: [{ table_id: 9, order_no }] } }));
  at("N1");
  expect(await tableTurn("S1", 8, 9, 7)).toBe(true);
  at(null);
  await expect(tableTurn("S1", 8, 9, 7)).rejects.toThrow("offline");
});
