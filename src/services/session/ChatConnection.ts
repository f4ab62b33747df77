import type { CorvexCore } from "corvex/sdk/core/CorvexCore";
import { device } from "kit/platform/device/device";
import { network } from "kit/platform/device/network";
import { withTimeout } from "kit/sdk/timeout";
import type { User } from "../../api/records/user";
import { Config } from "../../Config";
import type { GetCoreInstances } from "../../CoreInstances";
import { DomainConstants } from "../../constants/DomainConstants";
import { PushNotificationManager } from "../PushNotificationManager";
import type { Connection } from "./connections";

/** `end` disconnects after this time, even if the service has not confirmed that the device is unregistered. */
const UNREGISTER_TIMEOUT_MS = 3000;

/** Connects the agent to the service for chats and calls with other users. */
export class ChatConnection implements Connection {
  private core: CorvexCore | null = null;

  constructor(private readonly getCoreInstances: GetCoreInstances) {}

  /** Settles after the first attempt. If that fails, the core retries by itself until `end`. */
  async start({ uid, fullname, username }: User, signal: AbortSignal): Promise<void> {
    const { CorvexCore: core } = await this.getCoreInstances().loadCorvexSdk();
    if (signal.aborted) return;
    if (core !== this.core) this.addListeners(core);
    const { APP_ID, PUBLIC_KEY, NAMESPACE } = Config.CORVEX.AUTHENTICATION;
    const authenticatingData = {
      appId: APP_ID,
      publicKey: PUBLIC_KEY,
      corVexUserId: `${DomainConstants.CORVEX_CXUSERID_PREFIX_TELESALE}${uid}`,
      userCredentials: "",
      fullname: fullname || username,
      namespace: NAMESPACE,
    };
    if (core.stateControls.coreInited) await core.reconnect({ authenticatingData });
    else await core.connect({ authenticatingData });
  }

  async end(): Promise<void> {
    const { core } = this;
    if (!core) return;
    const unregistration = this.withDeviceToken((deviceToken) =>
      core.notificationUnregisterDevice({ deviceToken }),
    );
    await withTimeout(unregistration, UNREGISTER_TIMEOUT_MS, () => undefined);
    await core.disconnect();
  }

  /** Runs once for each core. The listeners stay active for all later logins. */
  private addListeners(core: CorvexCore): void {
    this.core = core;
    network.onTypeChange(() => core.onNetworkChange());
    // Browsers emit "pagehide" when the page is closed or reloaded. Its calls are ended then, otherwise the other side
    // would stay in them.
    globalThis.addEventListener?.("pagehide", () => core.Call.endAll());
    core.Events.addListener("authenticated", () => {
      void this.withDeviceToken((deviceToken) =>
        core.notificationRegisterDevice({
          deviceToken,
          devicePlatformOS: core.devicePlatformOS,
          applicationBundleId: device.appName ?? "",
        }),
      );
    });
  }

  /** Does nothing in browsers: only phones get push notifications about chats and calls. */
  private async withDeviceToken(action: (deviceToken: string) => Promise<unknown>): Promise<void> {
    if (device.os === "web") return;
    await new PushNotificationManager()
      .getToken()
      .then(action)
      // Errors are ignored: chats and calls work without push notifications while the application is open.
      .catch(() => {});
  }
}
