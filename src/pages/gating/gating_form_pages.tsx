import { bind } from "#/common/form";
import { LinearGroup, LinearLayout, RemarkColumn } from "#/common/widgets/form_rows";
import type { GatingDevice } from "#/model/gating/gating_device";
import type { GatingDeviceCat } from "#/model/gating/gating_device_cat";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { FormHeading, FormPage } from "#/widgets/form/form_page";
import { SelectRow } from "#/widgets/form/select_row";
import { SnRow } from "#/widgets/form/sn_row";
import { GatingFormState } from "./gating_form_state";

function gatingForm(form: GatingFormState, title: string, button: string) {
  void form.start();
  const kind = () =>
    form.device ? (
      <>
        <LinearLayout label="设备类型" required value={form.device.deviceCatName} />
        <LinearLayout label="设备EUI" required value={form.device.deviceEui} />
      </>
    ) : (
      <>
        <SelectRow
          label="设备类型"
          required
          placeholder="请选择设备类型"
          items={form.categories.value}
          nameOf={(category: GatingDeviceCat) => category.name}
          whenEmpty={() => form.categories.load()}
          value={form.category}
          onChange={(category: GatingDeviceCat) => form.chooseCategory(category)}
        />
        <LinearLayout
          data-barcode
          label="设备EUI"
          required
          placeholder="请输入16位由数字和大写字母组合的EUI"
          {...bind(form, "eui")}
        />
      </>
    );
  const longText = (label: string, key: "address" | "description") => (
    <>
      <FormHeading text={label} />
      <LinearGroup>
        <RemarkColumn label={label} placeholder={`请输入${label}120字以内`} maxlength={Infinity} {...bind(form, key)} />
      </LinearGroup>
    </>
  );
  return () => (
    <FormPage title={title} button={button} onSave={form.save}>
      <LinearGroup>
        {kind()}
        <LinearLayout label="设备名称" required placeholder="请输入设备名称60字以内" {...bind(form, "name")} />
        {form.bindsSn && <SnRow form={form} />}
      </LinearGroup>
      {longText("安装位置", "address")}
      {longText("设备描述", "description")}
    </FormPage>
  );
}

export const GatingAddPage = page<StoreParams, true>("GatingAddPage", ({ data }) =>
  gatingForm(new GatingFormState(data), "添加门控", "添加"),
);

export const GatingUpdatePage = page<StoreParams & { device: GatingDevice }, true>(
  "GatingUpdatePage",
  ({ data, device }) => gatingForm(new GatingFormState(data, device), "编辑门控", "提交"),
);
