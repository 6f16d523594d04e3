import { ONLY_200, toastEitherWay } from "#/common/base/base_presenter";
import type { Loaded } from "#/common/loaded";
import type { BaseResp } from "#/model/base_resp";
import { sendOrLookUp } from "#/services/lost_answer";

/**
 * Deletes the record that a form shows; true on success. After a lost response it is reloaded, so the form reappears only if
 * the record still exists.
 */
export async function deleteRecord<T>(shown: Loaded<T>, request: () => Promise<BaseResp>) {
  const { state } = await sendOrLookUp({ what: "删除", send: async () => toastEitherWay(await request(), ONLY_200) });
  if (state === "unknown") await shown.load();
  return state === "done";
}
