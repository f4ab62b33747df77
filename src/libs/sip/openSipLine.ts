import type { SipAuthenticationData } from "./authenticationData";
import type { SipCore } from "./SipCore";

/**
 * Registers an agent's line, whatever the core did before: a line of the same agent stays, another agent's
 * is closed first. The data is read once the user agent runs; when that fails, nothing registers.
 */
export async function openSipLine(
  sipCore: SipCore,
  agent: { username: string },
  readAuthenticationData: () => SipAuthenticationData,
): Promise<void> {
  const { stateControls } = sipCore;
  if (stateControls.connected || stateControls.creatingAccount) {
    if (sipCore.authenticationData.username === agent.username) return;
    // Whatever it reports, the line is closed afterwards.
    await sipCore.disconnect().catch(() => {});
  }
  if (!stateControls.inited) {
    await sipCore.init().catch((error) => {
      // Somebody else was quicker.
      if (!stateControls.inited) throw error;
    });
  }
  await sipCore.connect({ authenticationData: readAuthenticationData() });
}
