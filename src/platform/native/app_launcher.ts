import { AppLauncher } from "@capacitor/app-launcher";

/** Whether another app of the device took the address. */
export const launch = async (url: string) => (await AppLauncher.openUrl({ url })).completed;
