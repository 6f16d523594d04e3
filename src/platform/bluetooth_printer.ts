import { hear, tell } from "./demo_panel";
import { hasChannel, isDemo } from "./device";

/** A Bluetooth printer as the printer channel knows it. */
export interface BluetoothDevice {
  name?: string;
  address?: string;
  type: number;
  connected: boolean;
}

/** What goes to the printer: settings of its own, and the lines from top to bottom. */
export interface PrintJob {
  config: Record<string, unknown>;
  data: object[];
}

const native = () => import("./native/bluetooth_printer");
const isRegistered = () => hasChannel("vesso_bridge/methods");

export const isAvailable = () => isDemo || isRegistered();

/** Reports the printer's state, now and at every change: 1 connected, 0 disconnected, anything else a fault. */
export async function watch(listener: (state: number) => void): Promise<void> {
  if (isRegistered()) return (await native()).watch(listener);
  hear("printer", listener);
}

/** The printers within reach. */
export async function find(): Promise<BluetoothDevice[]> {
  if (isRegistered()) return (await native()).find();
  return isDemo ? (await fetch("/backend/panel/printers")).json() : [];
}

/** Starts connecting; the result arrives as a state event. */
export async function connect(device: BluetoothDevice): Promise<void> {
  if (isRegistered()) return (await native()).connect(device);
  return tell("connect", device);
}

export async function disconnect(): Promise<void> {
  if (isRegistered()) return (await native()).disconnect();
  return tell("disconnect");
}

/** Resolves once the printer has taken the job, and rejects when it has not. */
export async function printReceipt(job: PrintJob): Promise<void> {
  if (isRegistered()) return (await native()).printReceipt(job);
  return tell("print", job);
}
