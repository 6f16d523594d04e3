import { defineComponent, ref } from "vue";
import { Card } from "#/common/widgets/card";
import { TabBar } from "#/common/widgets/tab_bar";
import type { Goods } from "#/model/goods/goods_list_resp";
import { PROFIT_TYPE } from "#/model/inventory/inventory_record";
import { GoodsLines } from "#/widgets/stock/goods_lines";
import type { Counting } from "#/widgets/stock/goods_source";
import css from "./inventory.module.css";

const TABS = [
  ["全部 ", null],
  ["盘平 ", PROFIT_TYPE.even],
  ["盘盈 ", PROFIT_TYPE.surplus],
  ["盘亏 ", PROFIT_TYPE.deficit],
] as const;

interface Props {
  counting: Counting<Goods>;
  lines: readonly Goods[];
  typeOf: (line: Goods) => number;
  editable?: boolean;
}

/** A stocktaking's lines: all of them, or those that are even, over or short. */
export const DifferenceTabs = defineComponent((props: Props) => {
  const current = ref(0);
  const choose = (index: number) => {
    current.value = index;
  };
  return () => {
    const { counting, lines, typeOf, editable } = props;
    const lists = TABS.map(([, type]) => (type === null ? lines : lines.filter((line) => typeOf(line) === type)));
    return (
      <Card rows>
        <TabBar
          class={css.tabs}
          titles={TABS.map(([title], i) => title + lists[i]!.length)}
          current={current.value}
          onChange={choose}
        />
        <GoodsLines
          counting={counting}
          lines={lists[current.value]}
          editable={editable}
          empty={editable && lines.length === 0 ? "请扫码或选择商品" : "暂无商品"}
        />
      </Card>
    );
  };
});
