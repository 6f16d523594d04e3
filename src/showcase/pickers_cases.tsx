import { ref } from "vue";
import { showAreaPicker } from "#/common/widgets/area_picker";
import { Button } from "#/common/widgets/button";
import { showListPicker } from "#/common/widgets/list_picker";
import { showTimePicker } from "#/common/widgets/time_picker";
import { Global } from "#/global";
import * as ArrayRes from "#/resource/array_res";
import { signIn } from "#/services/sign_in";
import { formatDate } from "#/utils/date_util";
import * as BottomFilterUtil from "#/widgets/filter/bottom_filter_util";
import * as OrderFilterUtil from "#/widgets/filter/order_filter_util";
import type { Exhibit } from "./showcase";

/** Buttons that each open a picker, and the result of the last one. */
const answering = (asks: Record<string, () => Promise<unknown>>) => () => {
  const answer = ref("");
  return () => (
    <div style={{ padding: "0 16px" }}>
      {Object.entries(asks).map(([name, ask]) => (
        <Button
          plain
          key={name}
          onClick={async () => {
            answer.value = JSON.stringify(await ask()) ?? "undefined";
          }}
        >
          {name}
        </Button>
      ))}
      <output style={{ display: "block", overflowWrap: "anywhere" }}>{answer.value}</output>
    </div>
  );
};

/** Pickers that call a backend need a session, so this signs in as the demo's head office first. */
const asHeadOffice =
  <T,>(ask: () => Promise<T>) =>
  async () => {
    if (!Global.loginResp) await signIn("13800000002", "123456");
    return ask();
  };

const MANY = Array.from({ length: 500 }, (_, i) => ({ title: `第${i + 1}家门店`, obj: i }));

export default [
  {
    name: "showListPicker",
    show: answering({
      税率: () => showListPicker(ArrayRes.taxRateArray, 6),
      未选: () => showListPicker(ArrayRes.transferTypeArray),
      五百行: () => showListPicker(MANY, 250),
    }),
  },
  {
    name: "OrderFilterUtil, BottomFilterUtil",
    show: answering({
      全部门店: asHeadOffice(() => OrderFilterUtil.queryMerchantListAndShowBottomSheet()),
      门店: asHeadOffice(() => OrderFilterUtil.queryMerchantListWithShowBottomSheet("S002")),
      门店组: asHeadOffice(() => OrderFilterUtil.queryMerchantGroupWithShowBottomSheet("H001", "S999")),
      员工: asHeadOffice(() => OrderFilterUtil.queryEmployeeListWithShowBottomSheet("S001")),
      支付方式: () => OrderFilterUtil.showPayTypeBottomSheet(),
      时间: async () => formatDate((await OrderFilterUtil.showDatePickerBottomSheet()) ?? null),
      日期: async () => formatDate((await OrderFilterUtil.showDatePickerBottomSheet({ mode: "date" })) ?? null),
      称重单位: asHeadOffice(() => BottomFilterUtil.queryUnitListAndShowBottomSheet(1, 109)),
    }),
  },
  {
    name: "showTimePicker, showAreaPicker",
    show: answering({
      时刻: () => showTimePicker("09:05"),
      每刻钟: () => showTimePicker("09:50", { minuteStep: 15 }),
      地区: async () => Object.values((await showAreaPicker()) ?? {}).join(" "),
      最长地名: async () =>
        Object.values(
          (await showAreaPicker({ provinceName: "新疆维吾尔自治区", cityName: "克孜勒苏柯尔克孜自治州" })) ?? {},
        ).join(" "),
      现有地区: async () =>
        Object.values((await showAreaPicker({ provinceName: "福建省", cityName: "厦门市" })) ?? {}).join(" "),
    }),
  },
] satisfies Exhibit[];
