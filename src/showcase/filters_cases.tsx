import { ref } from "vue";
import { FlatButton } from "../common/widgets/buttons";
import { DarazoMenuSelectWidget } from "../common/widgets/darazo_menu_select";
import { DateSelect, QuarterSelect, WeakSelect } from "../common/widgets/date_select";
import { DateWheels } from "../common/widgets/date_wheels";
import { QVRDropDownHeader, QVRDropDownMenu, QVRDropdownMenuController } from "../common/widgets/qvr_dropdown_menu";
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
  {
    name: "QVRDropDownHeader, QVRDropDownMenu",
    show: () => {
      const controller = new QVRDropdownMenuController();
      const titles = ref(["来源", "支付方式"]);
      const taps = ref<number[]>([]);
      const choose = (at: number, choice: string) => {
        titles.value[at] = choice;
        controller.hide();
      };
      const menus = [
        ["收银软件", "商户APP", "小程序"],
        ["微信", "支付宝", "现金"],
      ].map((choices, at) => ({
        height: 215,
        draw: () => choices.map((choice) => <FlatButton onClick={() => choose(at, choice)}>{choice}</FlatButton>),
      }));
      return () => (
        <div style={{ position: "relative", height: "420px" }}>
          <QVRDropDownHeader
            controller={controller}
            items={[...titles.value.map((title) => ({ title })), { title: "筛选", icon: "ic_order_sift" }]}
            onItemTap={(index) => taps.value.push(index)}
          />
          <output style={{ padding: "16px" }}>{taps.value.join(" ")}</output>
          <QVRDropDownMenu controller={controller} menus={menus} />
        </div>
      );
    },
  },
  {
    name: "DateWheels",
    show: () => {
      const selects = [
        new DateSelect(new Date(2024, 0, 31)),
        new DateSelect(new Date(2024, 1, 1), false),
        new WeakSelect(new Date(2025, 11, 29)),
        new QuarterSelect(),
      ];
      return () =>
        selects.map((select, i) => (
          <div key={i}>
            <DateWheels select={select} rows={3} />
            <output>{`${select.getStartSelectDate()} ${select.getEndSelectDate()}`}</output>
          </div>
        ));
    },
  },
] satisfies Exhibit[];
