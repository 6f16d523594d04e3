import { SheetFrame, showSheet } from "#/common/widgets/sheet";
import { GoodsLines } from "./goods_lines";
import type { Counting } from "./goods_source";

/** The sheet of the goods chosen so far, where each can be changed or removed. */
export const showSelectedGoodsPage = <L extends object>(counting: Counting<L>) =>
  showSheet(() => () => (
    <SheetFrame title="已选择商品" tall>
      <GoodsLines counting={counting} editable inSheet />
    </SheetFrame>
  ));
