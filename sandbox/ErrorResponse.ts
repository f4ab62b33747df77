/** Thrown by a route to reject a request. The response contains `success: false` and the fields of `reply`. */
export class ErrorResponse extends Error {
  constructor(
    readonly reply: Record<string, unknown> = {},
    readonly status = 200,
  ) {
    super("Refused");
  }
}
