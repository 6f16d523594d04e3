import { ref } from "vue";
import { Button } from "#/common/widgets/button";
import { Chart, type ChartPoint } from "#/common/widgets/chart";
import { DragList } from "#/common/widgets/drag_list";
import { TabBar } from "#/common/widgets/tab_bar";
import { TileGrid } from "#/common/widgets/tile_grid";
import { WebFrame } from "#/common/widgets/web_frame";
import { toast } from "#/overlay/toast";
import type { Exhibit } from "./showcase";

const pointsOf = (...values: number[]): ChartPoint[] =>
  ["早餐 06:00", "午餐 10:00", "下午茶 14:00", "晚餐 17:00", "夜宵 21:00"].map((label, i) => ({
    label: label.split(" "),
    value: values[i] ?? 0,
    text: `￥${values[i]}`,
  }));

export default [
  {
    name: "Chart",
    show: () => {
      const points = ref(pointsOf(820.5, 5260, 1430.8, 7215.2, 0));
      const change = () => {
        points.value = pointsOf(300, 2600, 4100.5, 1900, 760);
      };
      return () => (
        <div style={{ padding: "0 16px" }}>
          <Chart kind="curve" points={points.value} title="餐时统计" />
          <Chart kind="bar" points={points.value} title="餐段统计" />
          <Chart kind="ring" points={points.value} title="渠道占比" />
          <Button plain onClick={change}>
            换一组数据
          </Button>
        </div>
      );
    },
  },
  {
    name: "DragList",
    show: () => {
      const keys = ref(["热销", "主食", "饮品", "小吃", "汤羹"]);
      const sort = (sorted: string[]) => {
        keys.value = sorted;
      };
      const item = (key: string) => (
        <div style={{ padding: "12px 16px", background: "var(--card)", borderBottom: "1px solid var(--divider)" }}>
          {key}
        </div>
      );
      return () => <DragList keys={keys.value} item={item} onSort={sort} hold={300} />;
    },
  },
  {
    name: "TabBar, TileGrid",
    show: () => {
      const current = ref(0);
      const turn = (index: number) => {
        current.value = index;
      };
      return () => (
        <>
          <TabBar titles={["销售统计", "单品统计", "套餐统计"]} current={current.value} onChange={turn} />
          <TileGrid
            tiles={[
              { label: "订单管理", picture: "ic_home_order_manager" },
              { label: "会员管理", picture: "ic_home_member_manager" },
            ]}
            onOpen={({ label }) => toast(label)}
          />
        </>
      );
    },
  },
  {
    name: "WebFrame",
    show: () => () => (
      <div style={{ height: "220px" }}>
        <WebFrame url="/backend/pages/help" />
      </div>
    ),
  },
] satisfies Exhibit[];
