import { cateringInfo, loginInfo } from "../../global";
import * as push from "../../platform/push";

const aliasOf = (merchantCode: string | null) => (merchantCode ?? "").replaceAll("_", "");

/** Pushes of the signed-in catering merchant reach this device. */
export const setupCateringGeTuiWithType = () => push.bindAlias(aliasOf(cateringInfo().merchantCode));

/** Pushes of the signed-in retail merchant reach this device. */
export const setupGeTuiWithType = () => push.bindAlias(aliasOf(loginInfo().merchantCode));

/** 0: signed in, 1: signed out. */
export const setPushMode = (mode: number) => push.setMode(mode);

export const resetBadge = () => push.setBadge(0);
