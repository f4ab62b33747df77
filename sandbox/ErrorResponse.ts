/** Thrown by a route to reject a request. The response is `reply` with `success: false`. */
export class ErrorResponse extends Error {
  constructor(
    readonly reply: Record<string, unknown> = {},
    readonly status = 200,
  ) {
    super("Refused");
  }
}
