import { bind } from "#/common/form";
import { LinearGroup, LinearLayout } from "#/common/widgets/form_rows";
import { Hint } from "#/common/widgets/hint";
import type { GatingDeviceCat } from "#/model/gating/gating_device_cat";
import { type MonitorDevice, type MonitorDeviceItem, monitorType } from "#/model/monitor/monitor_device";
import type { MonitorPlaceItem } from "#/model/monitor/monitor_place";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { FormHeading, FormPage } from "#/widgets/form/form_page";
import { SelectRow } from "#/widgets/form/select_row";
import { SnRow } from "#/widgets/form/sn_row";
import { MonitorFormState, TRAFFIC } from "./monitor_form_state";

const LEVELS = ["省", "市", "区", "门店"];
const nameOf = ({ name }: { name: string | null }) => name;

/** The form rows for a new device's location and type. */
const newDeviceRows = (form: MonitorFormState) => (
  <>
    <FormHeading text="选择场所" />
    <LinearGroup>
      {form.places.map((places, level) => (
        <SelectRow
          key={level}
          label={LEVELS[level]!}
          required
          title={`请选择${LEVELS[level]}`}
          placeholder={`请选择${LEVELS[level]}`}
          items={places.value}
          nameOf={nameOf}
          whenEmpty={level ? `请先选择${LEVELS[level - 1]}` : () => places.load()}
          value={form.place[level] ?? null}
          onChange={(item: MonitorPlaceItem) => form.choosePlace(level, item)}
        />
      ))}
    </LinearGroup>
    <LinearGroup>
      <SelectRow
        label="选择设备"
        required
        title="设备列表"
        placeholder="请选择设备"
        items={monitorType}
        nameOf={nameOf}
        value={form.kind}
        onChange={(kind: MonitorDeviceItem) => form.chooseKind(kind)}
      />
      <SelectRow
        label="设备类型"
        required
        placeholder="请选择设备类型"
        items={form.categories.value}
        nameOf={nameOf}
        whenEmpty="您未选择设备或此设备暂无设备类型！"
        value={form.category}
        onChange={(category: GatingDeviceCat) => form.chooseCategory(category)}
      />
    </LinearGroup>
  </>
);

const storedDeviceRows = (form: MonitorFormState, device: MonitorDevice) => (
  <LinearGroup>
    <LinearLayout label="场所" value={device.storeName} />
    <LinearLayout label="设备" value={form.kind?.name} />
    <LinearLayout label="设备类型" value={device.deviceCatName} />
  </LinearGroup>
);

function monitorForm(form: MonitorFormState, title: string, button: string) {
  void form.start();
  return () => (
    <FormPage title={title} button={button} onSave={form.save}>
      {form.device ? storedDeviceRows(form, form.device) : newDeviceRows(form)}
      <LinearGroup>
        <LinearLayout label="设备名称" required placeholder="请输入设备名称30字以内" {...bind(form, "name")} />
        <SelectRow
          label="楼层"
          required
          placeholder="请选择楼层"
          items={form.floors.value}
          nameOf={nameOf}
          whenEmpty="暂无楼层信息！"
          {...bind(form, "floor")}
        />
        <LinearLayout
          data-barcode
          label="MAC地址"
          required
          placeholder="MAC地址最多输入12个字"
          {...bind(form, "mac")}
        />
      </LinearGroup>
      <Hint below text="标准格式为不带冒号（:）的12位大写英文字母（A-F）和数字的组合，例如：ABCDEF012789" />
      <LinearGroup>
        {form.device ? (
          <LinearLayout label="UUID" value={form.device.uuid} />
        ) : (
          <LinearLayout data-barcode label="UUID" required placeholder="UUID最多输入12个字" {...bind(form, "uuid")} />
        )}
        {form.bindsSn && <SnRow form={form} />}
        {form.countsVisitors && (
          <SelectRow
            label="客流统计"
            items={[...TRAFFIC.keys()]}
            nameOf={(index: number) => TRAFFIC[index] ?? ""}
            {...bind(form, "traffic")}
          />
        )}
      </LinearGroup>
      {form.countsVisitors && (
        <Hint
          below
          text="请仅将朝向入口处的设备选做参与场所客流统计，不参与场所客流统计的设备不影响人脸识别和其他功能"
        />
      )}
      {form.hasCredentials && (
        <>
          <FormHeading text="设备参数设置" />
          <LinearGroup>
            <LinearLayout
              label="用户"
              required
              placeholder="请输入用户名"
              autocomplete="off"
              {...bind(form, "username")}
            />
            <LinearLayout
              label="密码"
              required
              placeholder="请输入密码"
              type="password"
              autocomplete="new-password"
              {...bind(form, "password")}
            />
          </LinearGroup>
        </>
      )}
    </FormPage>
  );
}

export const MonitorAddPage = page<StoreParams, true>("MonitorAddPage", ({ data }) =>
  monitorForm(new MonitorFormState(data), "添加门控", "添加"),
);

export const MonitorUpdatePage = page<StoreParams & { device: MonitorDevice; kind: MonitorDeviceItem }, true>(
  "MonitorUpdatePage",
  ({ data, device, kind }) => monitorForm(new MonitorFormState(data, device, kind), "修改门控", "提交"),
);
