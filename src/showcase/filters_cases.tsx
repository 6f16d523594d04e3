import { reactive, ref } from "vue";
import { Button } from "#/common/widgets/button";
import { DarazoMenuSelectWidget } from "#/common/widgets/darazo_menu_select";
import { showDateTimePickerDialog } from "#/common/widgets/date_picker_dialog";
import { DateSelect, QuarterSelect, WeekSelect } from "#/common/widgets/date_select";
import { PickerWheels } from "#/common/widgets/picker_wheels";
import { QVRDropDownHeader, QVRDropDownMenu, QVRDropdownMenuController } from "#/common/widgets/qvr_dropdown_menu";
import { showTreePicker, TreeSetView } from "#/common/widgets/tree_setview";
import { Global } from "#/global";
import { LoginResp } from "#/model/login_resp";
import { MerchantList } from "#/model/merchant_list_resp";
import type { TreeNode } from "#/model/tree_node";
import { adjustOrderStatusArray } from "#/resource/array_res";
import { getTodayDate } from "#/utils/date_util";
import { showConditionPopup, storeRow } from "#/widgets/filter/condition_popup";
import {
  TimeIntervalStoreFilterTab,
  type TimeStoreChoice,
  TimeStoreFilterTab,
} from "#/widgets/filter/time_store_filter_tab";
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

/** What the store pickers offer. */
function signInHeadOffice() {
  const stores = ["海风小馆总部", "海风小馆（环岛路海景店）", "海风小馆（滨江店）"];
  Global.merchantList = stores.map((merchantName, i) => new MerchantList({ merchantName, merchantCode: `S${i}` }));
  Global.loginResp = new LoginResp({ merchantName: stores[0], merchantCode: "S0", appId: "S0" });
}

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
    name: "showTreePicker",
    show: () => {
      const chosen = ref("白灼");
      const ask = async () => {
        chosen.value = (await showTreePicker("选择分类", CATEGORIES, chosen.value)) ?? chosen.value;
      };
      return () => (
        <>
          <Button plain onClick={ask}>
            选择分类
          </Button>
          <output>{chosen.value}</output>
        </>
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
      const titles = ref(["来源", "支付方式", "状态", "收银员"]);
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
        draw: () =>
          choices.map((choice) => (
            <Button plain onClick={() => choose(at, choice)}>
              {choice}
            </Button>
          )),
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
    name: "PickerWheels",
    show: () => {
      const selects = [
        new DateSelect(new Date(2024, 0, 31)),
        new DateSelect(new Date(2024, 1, 1), false),
        new WeekSelect(new Date(2025, 11, 29)),
        new QuarterSelect(),
      ];
      return () =>
        selects.map((select, i) => (
          <div key={i}>
            <PickerWheels select={select} rows={3} />
            <output>{`${select.getStartSelectDate()} ${select.getEndSelectDate()}`}</output>
          </div>
        ));
    },
  },
  {
    name: "TimeStoreFilterTab, TimeIntervalStoreFilterTab",
    show: () => {
      signInHeadOffice();
      const [startDate, endDate] = [getTodayDate(), getTodayDate()];
      const filterOf = () => reactive({ startDate, endDate, type: 1, store: null as MerchantList | null });
      const filters = [filterOf(), filterOf()] as const;
      const answers = ref<string[]>([]);
      const take = (filter: (typeof filters)[0]) => (chosen: TimeStoreChoice) => {
        const { startDate, endDate, type, store } = Object.assign(filter, chosen);
        answers.value.push([startDate, endDate, type, store?.merchantName].join(" "));
      };
      return () => (
        <>
          <TimeStoreFilterTab filter={filters[0]} onChange={take(filters[0])} />
          <TimeIntervalStoreFilterTab filter={filters[1]} onChange={take(filters[1])} />
          <output>{answers.value.slice(-1)}</output>
        </>
      );
    },
  },
  {
    name: "showDateTimePickerDialog",
    show: () => {
      const answers = ref<string[]>([]);
      const ask = (shown?: { tab: number; startDate: string; endDate: string }) => async () => {
        const chosen = await showDateTimePickerDialog(shown);
        answers.value = chosen ? [chosen.startDate, chosen.endDate, String(chosen.tab)] : ["已取消"];
      };
      return () => (
        <>
          <Button plain onClick={ask()}>
            今天
          </Button>
          <Button plain onClick={ask({ tab: 3, startDate: "2024-01-01", endDate: "2024-01-31" })}>
            2024年1月
          </Button>
          <output>{answers.value.join(" ")}</output>
        </>
      );
    },
  },
  {
    name: "showConditionPopup",
    show: () => {
      signInHeadOffice();
      const filter = ref({
        startDate: "2024-03-01",
        endDate: "2024-03-31",
        status: null as number | null,
        supplier: null as string | null,
        store: null as MerchantList | null,
      });
      const ask = async ({ currentTarget }: MouseEvent) => {
        const chosen = await showConditionPopup(currentTarget as Element, filter.value, [
          { key: "status", label: "订单状态", items: adjustOrderStatusArray },
          { key: "supplier", label: "供应商", text: (name) => name, pick: async () => "海鲜批发市场" },
          storeRow(),
        ]);
        if (chosen) filter.value = chosen;
      };
      return () => (
        <>
          <Button plain icon="ic_order_sift" onClick={ask}>
            筛选
          </Button>
          <output>{Object.values({ ...filter.value, store: filter.value.store?.merchantName }).join(" ")}</output>
        </>
      );
    },
  },
] satisfies Exhibit[];
