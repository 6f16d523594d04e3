import { Global } from "#/global";
import { getDateByPastDay, getNowDateStr } from "#/utils/date_util";
import { readJson, writeJson } from "#/utils/json";
import * as SharedPreHelper from "./sharedpre_helper";

// When each employee has signed in on this device, the earliest first. A shift that follows no hand-over starts at a sign-in.

const SETTING = "sign_in_times";

async function stored() {
  const employee = Global.cateringLoginResp?.data;
  const key = `${employee?.merchantCode} ${employee?.employeeId}`;
  const settings = await SharedPreHelper.getInstance();
  const all = readJson(settings.getString(SETTING) ?? "{}") as Record<string, string[]>;
  return { settings, all, key, times: all[key] ?? [] };
}

/** Keeps the employee's sign-ins of the last seven days, and the last one before them. */
export async function rememberSignIn() {
  const { settings, all, key, times } = await stored();
  const start = getDateByPastDay(7, "yyyy-MM-dd HH:mm:ss");
  const now = getNowDateStr();
  // Times to come are from before the device's clock was set back.
  const kept = times.filter((time, i) => time <= now && (times[i + 1] ?? now) >= start);
  await settings.putString(SETTING, writeJson({ ...all, [key]: [...kept, now] }));
}

/**
 * The employee's first sign-in since then, else the last one before; "" if none is known. The very last would not do, since a browser
 * signs in anew after each reload.
 */
export async function firstSignInSince(start: string) {
  const { times } = await stored();
  return times.find((time) => time >= start) ?? times[times.length - 1] ?? "";
}
