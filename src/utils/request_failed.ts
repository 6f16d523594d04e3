/**
 * A request that got no usable reply. A toast has already been shown (except for a plain `get`), so the page only has to leave
 * things as they were.
 */
export class RequestFailed extends Error {
  override name = "RequestFailed";
}
