import { reactive } from "vue";
import { bind } from "#/common/form";
import { PagedList } from "#/common/paged_list";
import { Card } from "#/common/widgets/card";
import { ListView } from "#/common/widgets/list_view";
import { CountField } from "#/common/widgets/number_field";
import { VirtualRows } from "#/common/widgets/virtual_rows";
import type { Exhibit } from "./showcase";

const numbers = (count: number, after = 0) => Array.from({ length: count }, (_, i) => after + i + 1);
const BOX = { height: "480px", overflow: "hidden auto" };

export default [
  {
    name: "ListView with a header, groups and columns",
    show: () => {
      const list = new PagedList(async (page) => ({ rows: numbers(20, page * 20 - 20), more: page < 50 }));
      const groups = {
        of: (n: number) => `第${Math.ceil(n / 7)}天`,
        heading: (day: string) => <h3 style={{ padding: "8px 16px" }}>{day}</h3>,
      };
      const row = (n: number) => <Card key={n}>第{n}单</Card>;
      const header = () => <Card title="合计">1000单</Card>;
      return () => (
        <div style={{ ...BOX, "--gap": "0px" }}>
          <ListView list={list} row={row} groups={groups} columns={2} empty="暂无订单" v-slots={{ header }} />
        </div>
      );
    },
  },
  {
    name: "VirtualRows, CountField",
    show: () => {
      const lines = reactive(numbers(500).map((n) => ({ name: `第${n}行`, count: 1 })));
      const row = (line: (typeof lines)[number]) => (
        <Card key={line.name}>
          <div style={{ display: "flex", alignItems: "center", justifyContent: "space-between" }}>
            {line.name}
            <CountField label={line.name} {...bind(line, "count")} />
          </div>
        </Card>
      );
      return () => (
        <div style={BOX} data-testid="document">
          <Card title="单据">
            <p style={{ height: "900px" }}>表头</p>
          </Card>
          <VirtualRows items={lines} row={row} />
          <Card>共{lines.reduce((sum, { count }) => sum + count, 0)}件</Card>
        </div>
      );
    },
  },
] satisfies Exhibit[];
