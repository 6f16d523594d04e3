import { shallowRef } from "vue";
import { Loaded } from "#/common/loaded";
import { BottomBar } from "#/common/widgets/bottom_bar";
import { Button } from "#/common/widgets/button";
import { LinearGroup } from "#/common/widgets/form_rows";
import { LoadedView } from "#/common/widgets/loaded_view";
import { Nothing } from "#/common/widgets/nothing";
import { PageFrame } from "#/common/widgets/page_frame";
import { RefreshView } from "#/common/widgets/refresh_view";
import { toast } from "#/overlay/toast";
import { RadioRow } from "#/pages/setting/radio_row";
import { type BluetoothDevice, find, isAvailable } from "#/platform/bluetooth_printer";
import { page } from "#/router/page";
import { PrintFactory } from "#/services/print/custom_bluetooth_print";

/** The channel rejects when Bluetooth is off or not permitted. */
const search = () =>
  find().catch(() => {
    toast("搜索失败，请检查蓝牙是否已开启");
    return null;
  });

/** Picks one of the printers within reach. It connects nothing. */
export const BluetoothPrinterPage = page<object, BluetoothDevice>("BluetoothPrinterPage", (_, self) => {
  const devices = new Loaded(search);
  const chosen = shallowRef<BluetoothDevice>();
  PrintFactory.init();
  void devices.load();

  const row = (device: BluetoothDevice) => (
    <RadioRow
      label={device.name ?? ""}
      explanation={device.address}
      chosen={!!chosen.value && chosen.value.address === device.address}
      onChoose={() => {
        chosen.value = { ...device };
      }}
    />
  );
  const draw = (found: BluetoothDevice[]) =>
    found.length ? (
      <LinearGroup>{found.map(row)}</LinearGroup>
    ) : (
      <Nothing
        picture="ic_printer_bluetooth"
        text={isAvailable() ? "没有找到打印机，请确认它已开机" : "当前设备不支持蓝牙打印"}
      />
    );
  const actions = () => (
    <Button plain look="main" onClick={() => devices.load()}>
      搜索
    </Button>
  );
  const bottom = () => (
    <BottomBar>
      <Button onClick={() => (chosen.value ? self.close(chosen.value) : toast("请先选择蓝牙打印机"))}>确定</Button>
    </BottomBar>
  );

  return () => (
    <PageFrame title="蓝牙打印机" v-slots={{ actions, bottom }}>
      <RefreshView onRefresh={() => devices.reload()}>
        <LoadedView loaded={devices} what="蓝牙设备" draw={draw} />
      </RefreshView>
    </PageFrame>
  );
});
