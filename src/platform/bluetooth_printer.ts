/** A Bluetooth printer as the printer channel knows it. */
export interface BluetoothDevice {
  name: string | null;
  address: string | null;
  type: number;
  connected: boolean;
}

/** What the printer reports: 1 connected, 0 disconnected, anything else a fault. */
type StateListener = (state: number) => void;

/** Where the state of the printer is told from now on. */
export function watch(_listener: StateListener) {}

/** Asks for a connection; what comes of it arrives as a state. A browser reaches no printer, so nothing answers there. */
export function connect(_device: BluetoothDevice) {}
