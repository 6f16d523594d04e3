/*
 * Registers two notices: an offer to reload after an update, and a warning that data cannot be
 * stored. Both first poll until the page on top runs no action.
 */
import { confirm, showAgreeDialog } from "#/common/widgets/comm_dialog";
import { followUnstored } from "#/platform/key_value_store";
import { followUpdates, pageOnTop } from "#/router/application";
import { isActingSince } from "#/utils/guarded";
import { pause } from "#/utils/pause";

// What the app has to say about itself. It waits until no action is running on the page: a payment must not be interrupted.

const untilNoActionRuns = async () => {
  do await pause(100);
  while (isActingSince(pageOnTop()?.id ?? 0));
};

let isAsking = false;

async function askToReopen() {
  if (isAsking) return;
  // Set before the first wait, so that further updates do not queue a second dialog.
  isAsking = true;
  await untilNoActionRuns();
  const isAgreed = await confirm("重新打开后才能使用此功能。需要重新登录，未保存的内容会丢失。现在重新打开吗？", {
    title: "应用已更新",
    okButton: "重新打开",
    cancelButton: "稍后",
    danger: true,
  });
  isAsking = false;
  if (!isAgreed) return;
  // An action may have begun while the dialog was open, and reloading would cut it off.
  await untilNoActionRuns();
  location.reload();
}

/**
 * Never reset, so the warning comes once until the app is reloaded.
 */
let isForgetfulTold = false;

async function tellForgetful() {
  if (isForgetfulTold) return;
  isForgetfulTold = true;
  await untilNoActionRuns();
  await showAgreeDialog({
    title: "本机无法保存数据",
    content: "存储空间已满或被禁用。重新打开应用后，将不再记得没有收到结果的收款，再次收款前请先核对。",
    okButton: "知道了",
    cancelButton: null,
    canCancel: true,
  });
}

export function followOwnTroubles() {
  followUpdates(askToReopen);
  followUnstored(tellForgetful);
}
