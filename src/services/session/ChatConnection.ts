import type { CorvexCore } from "corvex/sdk/core/CorvexCore";
import { device } from "kit/platform/device/device";
import { network } from "kit/platform/device/network";
import { withinTime } from "kit/sdk/timeLimit";
import type { User } from "../../api/records/user";
import { Config } from "../../Config";
import type { GetCoreInstances } from "../../CoreInstances";
import { DomainConstants } from "../../constants/DomainConstants";
import { PushNotificationManager } from "../PushNotificationManager";
import type { Connection } from "./connections";

/** Milliseconds that a logout waits for the service to forget the phone. */
const UNREGISTER_LIMIT = 3000;

/** The agent's chats and calls with other users. */
export class ChatConnection implements Connection {
  private core: CorvexCore | null = null;

  constructor(private readonly getCoreInstances: GetCoreInstances) {}

  /** Resolves with the first outcome; the core goes on trying by itself until `end`. */
  async start({ uid, fullname, username }: User, signal: AbortSignal): Promise<void> {
    const { CorvexCore: core } = await this.getCoreInstances().loadCorvexSdk();
    if (signal.aborted) return;
    if (core !== this.core) this.lookAfter(core);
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
    const forgotten = this.withDeviceToken((deviceToken) =>
      core.notificationUnregisterDevice({ deviceToken }),
    );
    await withinTime(forgotten, UNREGISTER_LIMIT, () => undefined);
    await core.disconnect();
  }

  /** Once, for all agents who will log in here. */
  private lookAfter(core: CorvexCore): void {
    this.core = core;
    network.onTypeChange(() => core.onNetworkChange());
    // A page that is closed or loaded anew would leave the other side on a dead call. Phones have no pages.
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

  /** Only phones are told of chats and calls by push messages. */
  private async withDeviceToken(use: (deviceToken: string) => Promise<unknown>): Promise<void> {
    if (device.os === "web") return;
    await new PushNotificationManager()
      .getToken()
      .then(use)
      // Without a token, or without an answer, the agent hears of news in the application only.
      .catch(() => {});
  }
}
