import type * as Timers from "node:timers/promises";

// werift waits up to half a minute for the responses to its handshake, even if the connection is closed meanwhile.
// These timers must not keep the test process alive.
jest.mock("timers/promises", () => {
  const timers = jest.requireActual<typeof Timers>("timers/promises");
  const setTimeout: typeof timers.setTimeout = (delay, value, options) =>
    timers.setTimeout(delay, value, { ...options, ref: false });
  return { ...timers, setTimeout };
});
