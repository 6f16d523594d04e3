import { registerPlugin } from "@capacitor/core";
import type { BluetoothDevice, PrintJob } from "#/platform/bluetooth_printer";

const methods = registerPlugin<{
  state(): Promise<{ value: number }>;
  devices(): Promise<{ value: BluetoothDevice[] }>;
  connect(device: BluetoothDevice): Promise<void>;
  disconnect(): Promise<void>;
  printReceipt(job: PrintJob): Promise<void>;
}>("vesso_bridge/methods");

const states = registerPlugin<{
  addListener(event: "state", listener: (event: { value: number }) => void): Promise<unknown>;
}>("vesso_bridge/state");

export async function watch(listener: (state: number) => void) {
  await states.addListener("state", ({ value }) => listener(value));
  listener((await methods.state()).value);
}

export const find = async () => (await methods.devices()).value;
export const connect = (device: BluetoothDevice) => methods.connect(device);
export const disconnect = () => methods.disconnect();
export const printReceipt = (job: PrintJob) => methods.printReceipt(job);
