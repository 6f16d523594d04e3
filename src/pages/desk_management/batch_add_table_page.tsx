import { ref, shallowRef } from "vue";
import { bind, submitter } from "#/common/form";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { LinearGroup, LinearLayout } from "#/common/widgets/form_rows";
import { NumberField } from "#/common/widgets/number_field";
import { PageFrame } from "#/common/widgets/page_frame";
import type { DeskAreaInfoDetails } from "#/model/desk_management/desk_area_info";
import { toast } from "#/overlay/toast";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { storeOrOwn } from "#/services/store_scope";
import * as DeskPresenter from "./desk_presenter";

/** Makes a run of tables in one area. */
export const BatchAddTablePage = page<StoreParams>("BatchAddTablePage", ({ data }, self) => {
  const count = ref<number | null>(null);
  const firstNumber = ref<number | null>(null);
  const seats = ref<number | null>(null);
  const area = shallowRef<DeskAreaInfoDetails | null>(null);

  const chooseArea = async () => {
    const areaId = area.value?.regionId;
    const chosen = await Application.pushForResult(Routes.areaManagePage, { data, select: true, areaId });
    area.value = chosen ?? area.value;
  };
  const checks = () => [
    !count.value && "桌台信息不可为空!",
    !area.value && "添加区域信息不可为空!",
    firstNumber.value === null && "添加起始序号不可为空!",
    !seats.value && "桌台人数不可为空!",
  ];
  const save = submitter(checks, async () => {
    const batch = {
      count: count.value!,
      firstNumber: firstNumber.value!,
      tableNum: seats.value!,
      regionId: area.value!.regionId,
    };
    if ((await DeskPresenter.addBatchTables(storeOrOwn(data), batch)) !== "done") return;
    toast("保存成功!");
    self.close();
  });

  const number = (label: string, placeholder: string, value: typeof count) => (
    <LinearLayout label={label}>
      <NumberField placeholder={placeholder} {...bind(value, "value")} />
    </LinearLayout>
  );
  const bottom = () => (
    <BottomBar>
      <Button onClick={save}>保存</Button>
    </BottomBar>
  );
  return () => (
    <PageFrame title="批量添加桌台" backText="工作台" v-slots={{ bottom }}>
      <LinearGroup>
        {number("桌台数量", "点击输入", count)}
        {number("起始序号", "输入起始序号", firstNumber)}
        {number("座位数(人/桌)", "点击输入", seats)}
        <LinearLayout
          label="所属区域"
          value={area.value?.regionName ?? ""}
          placeholder="请选择"
          arrow
          onClick={chooseArea}
        />
      </LinearGroup>
    </PageFrame>
  );
});
