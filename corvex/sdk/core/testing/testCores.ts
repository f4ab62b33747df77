import { CallLock } from "kit/platform/call/callLock";
import { readSetting } from "../../../../sandbox/readSetting";
import { prepareTestClient } from "../../../../sandbox/testClient";
import { CorvexCore } from "../CorvexCore";
import type { CorvexCoreConfig } from "../CorvexCoreBase";
import type { DelegateResults } from "../CorvexDelegates";
import { type DelegateName, delegateConstants } from "../constants/delegateConstants";
import type { CorvexError } from "../records/users";
import { NodeDevice } from "./NodeDevice";

interface DelegateCall {
  name: DelegateName;
  error: CorvexError | null;
  result: unknown;
}

const authenticatingData = (corVexUserId: string) => ({
  appId: readSetting("EXPO_PUBLIC_CORVEX_APP_ID"),
  publicKey: readSetting("EXPO_PUBLIC_CORVEX_PUBLIC_KEY"),
  corVexUserId,
  fullname: `Agent ${corVexUserId}`,
});

/** A core with its own test device. Records all calls of its delegates. */
export class TestCore {
  readonly device = new NodeDevice();
  readonly callLock = new CallLock();
  readonly core: CorvexCore;
  readonly delegateCalls: DelegateCall[] = [];
  private unreadCalls: DelegateCall[] = [];
  private listeners: (() => void)[] = [];

  constructor(config: Partial<CorvexCoreConfig> & { address: string }, username: string) {
    this.core = new CorvexCore({
      device: this.device,
      callLock: this.callLock,
      fileHost: config.address,
      authenticatingData: authenticatingData(username),
      ...config,
    });
    for (const name of Object.values(delegateConstants)) {
      this.core.Delegates[name] = (error, result) => {
        const call = { name, error, result };
        this.delegateCalls.push(call);
        this.unreadCalls.push(call);
        for (const notifyListener of this.listeners.splice(0)) notifyListener();
      };
    }
  }

  get userId(): number {
    return this.core.authenticatedUser?.userId ?? 0;
  }

  /** Returns the oldest result of a delegate that the test has not read yet. If there is none, waits for the next. */
  async nextResult<Name extends DelegateName>(name: Name): Promise<DelegateResults[Name]> {
    const { error, result } = await this.nextDelegateCall(name);
    if (error) throw error;
    return result as DelegateResults[Name];
  }

  async nextDelegateCall(name: DelegateName): Promise<DelegateCall> {
    for (;;) {
      const found = this.unreadCalls.find((call) => call.name === name);
      if (found) {
        this.unreadCalls = this.unreadCalls.filter((call) => call !== found);
        return found;
      }
      await new Promise<void>((resolve) => this.listeners.push(resolve));
    }
  }

  countCalls(name: DelegateName): number {
    return this.delegateCalls.filter((call) => call.name === name).length;
  }
}

/** Creates cores that connect to a sandbox over real sockets. The sandbox is reset before each test. */
export function prepareCores() {
  const client = prepareTestClient();
  const cores: TestCore[] = [];

  afterEach(async () => {
    for (const { core } of cores.splice(0)) await core.disconnect().catch(() => {});
  });

  const create = (username: string, config: Partial<CorvexCoreConfig> = {}): TestCore => {
    const core = new TestCore({ address: client.url(""), ...config }, username);
    cores.push(core);
    return core;
  };

  return {
    create,
    authenticatingData,
    connect: async (username: string, config: Partial<CorvexCoreConfig> = {}): Promise<TestCore> => {
      const core = create(username, config);
      await core.core.connect();
      return core;
    },
    /** Sends a request to `/sandbox/chat`, such as `control("drop", { username: "linh" })`. */
    control: (command: string, body: object = {}) => client.control(`chat/${command}`, body),
    /** The paid calls in the sandbox. `heard` counts the audio packets that the phone has received. */
    paidCalls: async (): Promise<{ code?: number; heard: { packets: number } }[]> =>
      (await client.control("chat/calls")).paidCalls,
    /** The packets that the sandbox has received. */
    packets: async (service?: number, username?: string) => {
      const query = `service=${service ?? ""}${username ? `&username=${username}` : ""}`;
      return (await client.control(`chat/packets?${query}`)).packets as {
        service: number;
        username: string;
        body: Record<string, unknown>;
      }[];
    },
  };
}
