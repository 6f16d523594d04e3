/**
 * A request that got no usable reply. A toast has already been shown (except for a plain `get`), so the page only has to leave
 * things as they were.
 */
export class RequestFailed extends Error {
  override name = "RequestFailed";
}

/** The backend did not accept the sign-in (HTTP 401). It would not for the next request either, until the user has signed in again. */
export class SignInRefused extends RequestFailed {}
