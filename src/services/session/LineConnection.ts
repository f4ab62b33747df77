import { loadCode } from "kit/sdk/loadCode";
import { wait } from "kit/sdk/timeLimit";
import type { User } from "../../api/records/user";
import type { GetCoreInstances } from "../../CoreInstances";
import { CallConstants } from "../../constants/CallConstants";
import type { SipCore } from "../../libs/sip/SipCore";
import { waitForInstance } from "../waitForInstance";
import type { Connection } from "./connections";

/** The delay before a retry when the SIP core could not be initialised. */
const RESTART_PAUSE = 10_000;

/** Registers the agent's SIP account, so that the agent can make and receive calls. */
export class LineConnection implements Connection {
  /** The latest registration, which may still be pending. */
  private connecting: Promise<unknown> = Promise.resolve();

  constructor(private readonly getCoreInstances: GetCoreInstances) {}

  /** Settles after the first registration attempt. If that fails, `SipCore` retries by itself until `end`. */
  async start({ sip_account: account }: User, signal: AbortSignal): Promise<void> {
    if (!account) return;
    const sipCore = await waitForInstance(this.getCoreInstances, "SipCore", signal);
    const { decryptSipPassword } = await loadCode(() => import("../decryption"));
    if (signal.aborted) return;
    const { stateControls, authenticationData: current } = sipCore;
    if (stateControls.connected || stateControls.creatingAccount) {
      if (current.username === account.sip_user && current.domain === account.domain) {
        await this.connecting;
        return;
      }
      await sipCore.disconnect().catch(() => {});
    }
    await this.startCore(sipCore, signal);
    const password = await decryptSipPassword(account.password);
    if (signal.aborted) return;
    this.connecting = sipCore.connect({
      authenticationData: {
        domain: account.domain,
        name: account.sip_user,
        username: account.sip_user,
        password,
        proxy: account.tcp,
        transport: CallConstants.SIP_TRANSPORT_UDP,
      },
    });
    await this.connecting;
  }

  async end(): Promise<void> {
    await this.getCoreInstances().SipCore?.disconnect();
  }

  private async startCore(sipCore: SipCore, signal: AbortSignal): Promise<void> {
    while (!signal.aborted && !sipCore.stateControls.inited) {
      await sipCore.init().catch(() => wait(RESTART_PAUSE, signal));
    }
  }
}
