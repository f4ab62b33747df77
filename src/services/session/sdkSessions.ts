import type { User } from "../../api/records/user";
import type { GetCoreInstances } from "../../CoreInstances";
import { CallConstants } from "../../constants/CallConstants";
import { waitForInstance } from "../waitForInstance";

/**
 * Registers the agent's telephone line. It runs in the background: nobody waits for it, and an agent
 * whose line does not register can still use the rest of the application.
 */
export async function startSdkSessions(getCoreInstances: GetCoreInstances, user: User): Promise<void> {
  const account = user.sip_account;
  if (!account) return;
  try {
    const sipCore = await waitForInstance(getCoreInstances, "SipCore");
    const [{ decryptSipPassword }] = await Promise.all([import("./decryptSipPassword"), sipCore.init()]);
    await sipCore.connect({
      authenticationData: {
        domain: account.domain,
        name: account.sip_user,
        username: account.sip_user,
        password: await decryptSipPassword(account.password),
        proxy: account.tcp,
        transport: CallConstants.SIP_TRANSPORT_UDP,
      },
    });
  } catch {
    // The checks before a call tell the agent that the line is not there.
  }
}
