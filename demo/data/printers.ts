import { Digits } from "#/utils/json";

/** The cloud printers of each restaurant. */
const printer = (no: number, name: string, print_type: number, width_type: number, kinds: number[]) => ({
  print_id: Digits.of(`187326459012736410${no}`),
  name,
  type: 5,
  print_type,
  width_type,
  lines_num: 3,
  print_num: 1,
  support_order_type: kinds,
});

const PRINTERS: Record<string, ReturnType<typeof printer>[]> = {
  S001: [
    printer(1, "前台收银打印机", 0, 80, [0, 1, 3]),
    printer(2, "热菜间打印机", 1, 80, [0, 1]),
    printer(3, "饮品标签机", 2, 58, [0, 1]),
  ],
  S002: [printer(4, "前台收银打印机", 0, 58, [0, 1])],
};

export const printersOf = (merchantCode: string) => PRINTERS[merchantCode] ?? [];
