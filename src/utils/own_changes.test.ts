/*
 * Checks the merge of a form's edits into a record that has changed elsewhere since it was opened.
 * Each case edits a deep copy of the opened dish, then merges it with the latest one: what was
 * changed here wins, and what was left alone follows the latest.
 */
import { expect, test } from "vitest";
import { deepCopy, withOwnChanges } from "./own_changes";

const spec = (id: number | null, name: string, price: number, stock: number | null = 50) => ({
  id,
  name,
  price,
  part: stock === null ? null : { stock },
});
type Spec = ReturnType<typeof spec>;
const dish = (text: string, ...specs: Spec[]) => ({ text, images: ["a.png"], specs });
/**
 * Rows pair up by id, and by name where the ids are null.
 */
const KEYS = ["id", "name"];
const raise = ([first]: Spec[]) => {
  first!.price = 10;
};

// Columns: title, rows as opened, the edit made here, the latest rows, the merged rows. In the
// first case price 10 comes from here, while stock 45 and the second row's price 7 come from
// there.
test.each<[string, Spec[], (specs: Spec[]) => unknown, Spec[], Spec[]]>([
  [
    "a price here, the stock there",
    [spec(1, "大", 9), spec(2, "小", 6)],
    raise,
    [spec(1, "大", 9, 45), spec(2, "小", 7, 3)],
    [spec(1, "大", 10, 45), spec(2, "小", 7, 3)],
  ],
  ["a lone row without an id", [spec(null, "", 9)], raise, [spec(null, "", 9, 45)], [spec(null, "", 10, 45)]],
  ["a lone row replaced there", [spec(1, "大", 9)], raise, [spec(2, "中", 9, 45)], [spec(2, "中", 10, 45)]],
  [
    "a price here, two rows for the lone one there",
    [spec(1, "", 9)],
    raise,
    [spec(2, "大", 9), spec(3, "小", 6)],
    [spec(2, "大", 9), spec(3, "小", 6)],
  ],
  [
    "rows known by nothing but their place",
    [spec(null, "", 9), spec(null, "", 6)],
    raise,
    [spec(null, "", 9, 45), spec(null, "", 6)],
    [spec(null, "", 10, 45), spec(null, "", 6)],
  ],
  [
    "rows known by name",
    [spec(null, "大", 9), spec(null, "小", 6)],
    (specs) => specs.splice(0, 1),
    [spec(null, "小", 6, 45), spec(null, "大", 9)],
    [spec(null, "小", 6, 45)],
  ],
  [
    "a row renamed here",
    [spec(1, "大", 9), spec(2, "小", 6)],
    ([big]) => {
      big!.name = "特大";
    },
    [spec(1, "大", 9, 45), spec(2, "小", 6)],
    [spec(1, "特大", 9, 45), spec(2, "小", 6)],
  ],
  [
    "one deleted there, one added on each side",
    [spec(1, "大", 9), spec(2, "小", 6)],
    (specs) => {
      // This edit is lost on purpose: the row is gone from the latest rows, and a changed price
      // does not bring it back.
      specs[0]!.price = 10;
      specs.push(spec(null, "中", 8));
    },
    [spec(2, "小", 6, 45), spec(3, "迷你", 4)],
    [spec(2, "小", 6, 45), spec(null, "中", 8), spec(3, "迷你", 4)],
  ],
  [
    "an own new row that a lost save has stored",
    [spec(1, "大", 9), spec(2, "小", 6)],
    (specs) => specs.push(spec(null, "中", 8)),
    [spec(1, "大", 9), spec(2, "小", 6), spec(3, "中", 7, 45)],
    [spec(1, "大", 9), spec(2, "小", 6), spec(3, "中", 8)],
  ],
  [
    "a part that the form has only filled in",
    [spec(1, "大", 9, null), spec(2, "小", 6)],
    ([big]) => {
      // The opened part was null, so an empty one is no edit and the latest stock, 45, stays.
      big!.part = { stock: null as never };
      big!.price = 10;
    },
    [spec(1, "大", 9, 45), spec(2, "小", 6)],
    [spec(1, "大", 10, 45), spec(2, "小", 6)],
  ],
])("%s", (_, before, change, latest, expected) => {
  const opened = dish("旧", ...before);
  // A shallow copy would share the rows, and the edit would then show in the opened dish too,
  // leaving no difference to find.
  const mine = deepCopy(opened);
  change(mine.specs);
  mine.text = "新";
  expect(withOwnChanges(opened, mine, { ...dish("旧", ...latest), images: ["b.png"] }, KEYS)).toEqual({
    text: "新",
    images: ["b.png"],
    specs: expected,
  });
});
