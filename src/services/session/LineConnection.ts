import { loadCode } from "kit/sdk/loadCode";
import { wait } from "kit/sdk/timeout";
import type { User } from "../../api/records/user";
import type { GetCoreInstances } from "../../CoreInstances";
import { CallConstants } from "../../constants/CallConstants";
import type { SipCore } from "../../libs/sip/SipCore";
import { waitForInstance } from "../waitForInstance";
import type { Connection } from "./connections";

/** The delay before a retry when the SIP core could not be initialised. */
const INIT_RETRY_DELAY_MS = 10_000;

/** Registers the agent's SIP account, so that the agent can make and receive calls. */
export class LineConnection implements Connection {
  /** The latest registration, which may still be pending. */
  private registration: Promise<unknown> = Promise.resolve();

  constructor(private readonly getCoreInstances: GetCoreInstances) {}

  /** Settles after the first registration attempt. If that fails, `SipCore` retries by itself until `end`. */
  async start({ sip_account: account }: User, signal: AbortSignal): Promise<void> {
    if (!account) return;
    const sipCore = await waitForInstance(this.getCoreInstances, "SipCore", signal);
    const { decryptSipPassword } = await loadCode(() => import("../decryption"));
    if (signal.aborted) return;
    const { stateControls, authenticationData: currentAccount } = sipCore;
    if (stateControls.connected || stateControls.creatingAccount) {
      if (currentAccount.username === account.sip_user && currentAccount.domain === account.domain) {
        await this.registration;
        return;
      }
      await sipCore.disconnect().catch(() => {});
    }
    await this.startCore(sipCore, signal);
    const password = await decryptSipPassword(account.password);
    if (signal.aborted) return;
    this.registration = sipCore.connect({
      authenticationData: {
        domain: account.domain,
        name: account.sip_user,
        username: account.sip_user,
        password,
        proxy: account.tcp,
        transport: CallConstants.SIP_TRANSPORT_UDP,
      },
    });
    await this.registration;
  }

  async end(): Promise<void> {
    await this.getCoreInstances().SipCore?.disconnect();
  }

  private async startCore(sipCore: SipCore, signal: AbortSignal): Promise<void> {
    while (!signal.aborted && !sipCore.stateControls.inited) {
      await sipCore.init().catch(() => wait(INIT_RETRY_DELAY_MS, signal));
    }
  }
}
