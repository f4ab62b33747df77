import { loadCode } from "kit/sdk/loadCode";
import { wait } from "kit/sdk/timeLimit";
import type { User } from "../../api/records/user";
import type { GetCoreInstances } from "../../CoreInstances";
import { CallConstants } from "../../constants/CallConstants";
import type { SipCore } from "../../libs/sip/SipCore";
import { waitForInstance } from "../waitForInstance";
import type { Connection } from "./connections";

/** Milliseconds after which a line that did not even start is started again. */
const RESTART_PAUSE = 10_000;

/** The agent's telephone line. */
export class LineConnection implements Connection {
  /** The last registration, which may still be under way. */
  private connecting: Promise<unknown> = Promise.resolve();

  constructor(private readonly getCoreInstances: GetCoreInstances) {}

  /** Resolves with the first outcome; a line that could not register goes on trying until `end`. */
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
