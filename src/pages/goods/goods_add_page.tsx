import { type ComponentPublicInstance, onMounted, ref } from "vue";
import { bind } from "#/common/form";
import { useHardwareScanner } from "#/common/hardware_scanner";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { LinearGroup, LinearLayout, SwitchLayout } from "#/common/widgets/form_rows";
import { Hint } from "#/common/widgets/hint";
import { PageFrame } from "#/common/widgets/page_frame";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { guarded } from "#/utils/guarded";
import { digitsOf, GoodsForm } from "./goods_form";
import { GoodsAddState } from "./goods_form_state";
import { PACKAGE_NOTE, showPackageAddPage } from "./package_add_page";

/** Adds goods to a store. It starts with a scan, which may fill in the name and price from the goods library. */
export const GoodsAddPage = page<StoreParams>("GoodsAddPage", ({ data = null }, self) => {
  const state = new GoodsAddState(data);
  const form = ref<ComponentPublicInstance>();
  const scan = async () => {
    const code = await Application.pushForResult(Routes.scanPage);
    if (code) await state.scanned(code);
  };
  const save = guarded(async (goOn: boolean) => {
    if (!(await state.save())) return;
    if (!goOn) return self.close();
    state.clear();
    form.value?.$el.scrollIntoView();
  });
  const enterPackage = async () => {
    state.bigPackage = (await showPackageAddPage(state.bigPackage)) ?? state.bigPackage;
  };
  const switchPackage = (on: boolean) => {
    state.hasPackage = on;
    if (on) return enterPackage();
  };
  onMounted(scan);
  useHardwareScanner(self, (code) => state.scanned(code));

  const barcode = () =>
    state.isSaved ? (
      <LinearLayout label="商品条码" value={state.barcode} />
    ) : (
      <LinearLayout
        label="商品条码"
        placeholder="如无条码系统自动生成"
        inputmode="numeric"
        maxlength={20}
        filter={digitsOf}
        {...bind(state, "barcode")}
      />
    );
  const bigPackage = () => (
    <LinearGroup>
      <SwitchLayout content="关联大包装" value={state.hasPackage} onChange={switchPackage} />
      {state.hasPackage && (
        <LinearLayout
          label="大包装"
          value={state.bigPackage ? `${state.bigPackage.packageName} ×${state.bigPackage.packageFactor}` : ""}
          placeholder="请填写"
          arrow
          onClick={enterPackage}
        />
      )}
      <Hint text={PACKAGE_NOTE} />
    </LinearGroup>
  );
  const bottom = () => (
    <BottomBar>
      <Button look="second" onClick={() => save(true)}>
        保存并继续添加
      </Button>
      <Button onClick={() => save(false)}>保存</Button>
    </BottomBar>
  );
  return () => (
    <PageFrame
      title="新建商品"
      v-slots={{
        actions: () => (
          <Button plain disabled={state.isSaved} onClick={scan}>
            扫一扫
          </Button>
        ),
        default: () => <GoodsForm ref={form} state={state} v-slots={{ barcode, package: bigPackage }} />,
        bottom,
      }}
    />
  );
});
