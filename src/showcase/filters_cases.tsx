import { ref } from "vue";
import { DarazoMenuSelectWidget } from "../common/widgets/darazo_menu_select";
import { TreeSetView } from "../common/widgets/tree_setview";
import type { TreeNode } from "../model/tree_node";
import type { Exhibit } from "./showcase";

const node = (name: string, children: TreeNode<string>[] = []): TreeNode<string> => ({
  key: name,
  label: `  ${name}`,
  data: name,
  children,
});
const CATEGORIES = [
  node("招牌推荐", [node("海鲜", [node("清蒸"), node("白灼")]), node("本地小炒")]),
  node("酒水饮料"),
  node("儿童套餐与小份菜"),
  ...Array.from({ length: 300 }, (_, i) => node(`第${i + 1}类`)),
];

export default [
  {
    name: "TreeSetView",
    show: () => {
      const answers = ref<string[]>([]);
      return () => (
        <div style={{ display: "flex", height: "420px" }}>
          <TreeSetView nodes={CATEGORIES} onSelected={(name: string) => answers.value.push(name)} />
          <output style={{ padding: "12px" }}>{answers.value.join(" ")}</output>
        </div>
      );
    },
  },
  {
    name: "DarazoMenuSelectWidget",
    show: () => {
      const titles = ["会员支付", "微信支付", "支付宝", "现金", "云闪付", "翼支付"];
      const answers = ref<number[]>([]);
      return () => (
        <>
          <DarazoMenuSelectWidget titles={titles} onTap={(index) => answers.value.push(index)} />
          <output style={{ padding: "0 16px" }}>{answers.value.join(" ")}</output>
        </>
      );
    },
  },
] satisfies Exhibit[];
