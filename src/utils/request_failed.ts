/** A request that brought no usable reply. The user has been told (but for a plain get); the page only has to leave things as they were. */
export class RequestFailed extends Error {
  override name = "RequestFailed";
}
