import type { Entry } from "#/overlay/stack";
import * as Application from "#/router/application";
import type { Path } from "#/router/path";

/** Opens the next step of a refund. Once the money has gone back every step closes, so that none can be confirmed again. */
export async function nextStep<Params extends object>(self: Entry<true>, path: Path<Params, true>, params: Params) {
  if (await Application.pushForResult(path, params)) self.close(true);
}
