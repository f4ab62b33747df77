/** Ends a request with a reply that says no. */
export class Refusal extends Error {
  constructor(
    readonly reply: Record<string, unknown> = {},
    readonly status = 200,
  ) {
    super("Refused");
  }
}
