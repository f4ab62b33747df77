import { loadCode } from "kit/sdk/loadCode";
import type { User } from "../../api/records/user";
import type { GetCoreInstances } from "../../CoreInstances";
import { CallConstants } from "../../constants/CallConstants";
import { waitForInstance } from "../waitForInstance";

/**
 * What an agent is connected to while logged in: the telephone line. It starts and ends in the background:
 * no screen waits for it, and an agent whose line does not register can still use everything else.
 */
export class SdkSessions {
  private starting = new AbortController();
  private ending: Promise<unknown> = Promise.resolve();
  /** The line's last registration, which may still be under way. */
  private connecting: Promise<unknown> = Promise.resolve();

  constructor(private readonly getCoreInstances: GetCoreInstances) {}

  /** Begins once the sessions before have ended; an agent who is connected already stays so. */
  async start(user: User): Promise<void> {
    this.starting.abort();
    this.starting = new AbortController();
    const { signal } = this.starting;
    await this.ending;
    await this.startLine(user, signal).catch(() => {
      // The checks before a call tell the agent that the line is not there.
    });
  }

  end(): void {
    this.starting.abort();
    const { SipCore } = this.getCoreInstances();
    this.ending = Promise.all([this.ending, SipCore?.disconnect().catch(() => {})]);
  }

  private async startLine({ sip_account: account }: User, signal: AbortSignal): Promise<void> {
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
    if (!sipCore.stateControls.inited) await sipCore.init();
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
}
