/*
 * Runs a real SIP client against a sandbox SIP server on this machine, with simulated media.
 * `open` starts the server and the client core; then a test calls `connect` and `dial`, and waits
 * on `statuses`, which the core's events fill. `close` must end each line.
 */
import { createServer, type Server } from "node:http";
import type { AddressInfo, Socket } from "node:net";
import { wait } from "kit/sdk/timeout";
import { SipServer } from "../../sandbox/sip/SipServer";
import type { SipCallResult } from "../libs/sip/callResults";
import { JsSipUserAgent } from "../libs/sip/jssip/JsSipUserAgent";
import type { ConnectionTimings } from "../libs/sip/jssip/ServerTimeouts";
import { SipCore } from "../libs/sip/SipCore";
import { installBrowserGlobals, NodeMedia } from "../libs/sip/testing/nodeMedia";

installBrowserGlobals();

export const PASSWORD = "line password";
const USER = "1001";

export async function waitUntil(
  condition: string,
  isFulfilled: () => unknown,
  timeoutMs = 20_000,
): Promise<void> {
  // Checks before the first wait, so a condition that already holds returns at once. After that it
  // polls about every 5 ms.
  for (const deadline = performance.now() + timeoutMs; !isFulfilled(); await wait(5)) {
    if (performance.now() > deadline) throw new Error(`Timed out before ${condition}`);
  }
}

/** A telephone line with its own SIP server. */
export class TestLine {
  readonly server: Server = createServer();
  readonly connections: Socket[] = [];
  readonly media = new NodeMedia();
  statuses: SipCallResult[] = [];
  /**
   * `open` sets this and `core`, so create lines with `open`, not with `new`.
   */
  sip!: SipServer;
  core!: SipCore;

  static async open(timings?: Partial<ConnectionTimings>): Promise<TestLine> {
    const line = new TestLine();
    const { server, connections, media } = line;
    server.on("connection", (socket) => connections.push(socket));
    // Port 0 lets the system pick a free port, which is known only once the server listens.
    await new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve));
    line.startSip();
    const webSocketUrl = `ws://127.0.0.1:${(server.address() as AddressInfo).port}/sip`;
    const createUserAgent = async () => new JsSipUserAgent(webSocketUrl, media, timings);
    line.core = new SipCore({ webSocketUrl, createUserAgent });
    const handler = (_error: null, result: SipCallResult) => void line.statuses.push(result);
    line.core.listen({ name: "EVENT_NAME_ON_CALLOUT_STATUS_CHANGED", handler });
    line.core.listen({ name: "EVENT_NAME_ON_CALLIN_STATUS_CHANGED", handler });
    line.core.listen({ name: "EVENT_NAME_ON_CALLIN_START", handler });
    await line.core.init();
    return line;
  }

  /**
   * Puts a new SIP server on the same HTTP server, so the URL stays valid.
   */
  startSip(): void {
    const passwordOf = (user: string) => (user === USER ? PASSWORD : undefined);
    this.sip = new SipServer({ server: this.server, path: "/sip", passwordOf, delayFactor: 0.1 });
  }

  connect(password = PASSWORD) {
    return this.core.connect({ authenticationData: { name: USER, username: USER, password } });
  }

  dial(digit: number) {
    // Otherwise `waitForStatus` could match the last status of the previous call.
    this.statuses = [];
    return this.core.startCallout({ phoneNumber: `2873_15_987_090 000 000${digit}` });
  }

  /** Delays the opening of each further connection. */
  delayConnections(delayMs: number): void {
    // Wraps the current listener, so repeated delays add up: 100 and then 200 make 300 ms.
    const [open] = this.server.listeners("upgrade") as ((...request: unknown[]) => void)[];
    this.server.removeAllListeners("upgrade");
    this.server.on("upgrade", (...request) => setTimeout(() => open?.(...request), delayMs));
  }

  /**
   * Hangs up as if this much time had passed since the start of the call. If the server has not responded to the call
   * by then, the line reconnects.
   */
  async hangUpAfter(durationMs: number): Promise<void> {
    const now = performance.now();
    const clock = jest.spyOn(performance, "now").mockReturnValue(now + durationMs);
    const hangUp = this.core.hangupCallout();
    // The faked time covers only the synchronous start of the hang-up. The rest needs a running
    // clock.
    clock.mockRestore();
    await hangUp;
  }

  waitForStatus(status: string): Promise<void> {
    return waitUntil(
      `the call is ${status}, after ${JSON.stringify(this.statuses)}`,
      () => this.statuses.at(-1)?.status === status,
    );
  }

  /** Waits until the call is connected and audio arrives. */
  async waitForAudio(): Promise<void> {
    await this.waitForStatus("connected");
    // Counts from the moment of connection, so earlier packets do not matter: from 10, it waits
    // for 13.
    const { receivedPackets } = this.media;
    await waitUntil("audio arrives", () => this.media.receivedPackets > receivedPackets + 2);
  }

  async close(): Promise<void> {
    // A failed disconnect must not keep the servers from being closed.
    await this.core.disconnect().catch(() => {});
    await this.sip.close();
    // Calls back only when the server's connections have ended, hence the order.
    await new Promise((resolve) => this.server.close(resolve));
    expect(this.media.openMicrophones).toBe(0);
  }
}
