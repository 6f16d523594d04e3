import { ref } from "vue";
import { Loaded } from "#/common/loaded";
import { Card } from "#/common/widgets/card";
import { DetailCard, DetailHead } from "#/common/widgets/detail_rows";
import { FloatingBar } from "#/common/widgets/floating_bar";
import { LoadedView } from "#/common/widgets/loaded_view";
import { Tag } from "#/common/widgets/tag";
import type { Exhibit } from "./showcase";

export default [
  {
    name: "LoadedView",
    show: () => {
      let tries = 0;
      // Fails once, so that the retry can be seen.
      const loaded = new Loaded<string>(
        () => new Promise((resolve) => setTimeout(() => resolve(tries++ ? "宫保鸡丁" : null), 600)),
      );
      void loaded.load();
      return () => <LoadedView loaded={loaded} what="菜品" draw={(name: string) => <Card>{name}</Card>} />;
    },
  },
  {
    name: "Card, Tag",
    show: () => () => (
      <Card title="状态" v-slots={{ action: () => <Tag text="微信" /> }}>
        <div style={{ display: "flex", flexWrap: "wrap", gap: "6px" }}>
          <Tag tone="pending" text="待接单" />
          <Tag tone="info" text="配送中" />
          <Tag tone="done" text="已完成" />
          <Tag tone="closed" text="已取消" />
          <Tag tone="danger" text="退款失败" />
        </div>
      </Card>
    ),
  },
  {
    name: "DetailHead, DetailCard",
    show: () => () => (
      <>
        <DetailHead caption="已完成" before={128}>
          ￥102.40
        </DetailHead>
        <DetailCard
          title="其他信息"
          rows={[
            { label: "订单编号", value: "20240501123000123456789012345678" },
            { label: "联系方式", value: "13800000001", dials: true },
            { label: "送货地址", value: "重庆市渝中区解放碑街道民权路 28 号英利国际金融中心 36 楼 3602 室" },
            { label: "状态", value: <Tag tone="done" text="已支付" /> },
          ]}
        />
      </>
    ),
  },
  {
    name: "FloatingBar",
    show: () => {
      const chosen = ref("全部");
      const item = (label: string) => ({
        label,
        pressed: chosen.value === label,
        onClick: () => {
          chosen.value = label;
        },
      });
      return () => (
        <div style={{ height: "80px" }}>
          <FloatingBar items={["全部", "空闲", "就餐中"].map(item)} />
        </div>
      );
    },
  },
] satisfies Exhibit[];
