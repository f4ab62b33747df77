import { callLock } from "kit/platform/call/callLock";
import { preloadIcons } from "kit/platform/device/imagesForScreen";
import { logout } from "../../api/authentication";
import type { AuthenticatedData } from "../../api/records/user";
import { RefusedError } from "../../api/request";
import { isSessionAlive } from "../../api/user";
import type { GetCoreInstances } from "../../CoreInstances";
import { type EventName, EventNames } from "../../constants/EventNames";
import { RouteNames } from "../../constants/RouteNames";
import { StorageKeys } from "../../constants/StorageKeys";
import { changeAuthenticatedData } from "../../store/actions";
import type { AppStore } from "../../store/createAppStore";
import { getDeviceId } from "../deviceFields";
import { KeyValueStorage } from "../KeyValueStorage";
import { createConnections } from "./connections";
import { type UserArea, userArea } from "./userArea";

interface StartOptions {
  /** Set after a login or registration: stores the token on the device and emits the login event. */
  isLogin?: boolean;
  /** The screen to open. By default it depends on the agent's KYC status. */
  area?: UserArea;
}

/** Ends the session on the server, which then sends no more push notifications to this device. */
async function endOnServer(token: string): Promise<void> {
  try {
    await logout(token, { device_id: await getDeviceId() });
  } catch (error) {
    // The server also rejects the logout of a session that has ended. That is no error: the response to an earlier
    // logout may have been lost.
    if (!(error instanceof RefusedError) || (await isSessionAlive(token))) throw error;
  }
}

/** Starts and ends the agent's session, with its stored token, its connections and its first screen. */
export class SessionService {
  private readonly connections: ReturnType<typeof createConnections>;
  private loggedOutToken: string | null = null;

  constructor(
    private readonly getCoreInstances: GetCoreInstances,
    private readonly store: Pick<AppStore, "getState" | "dispatch">,
  ) {
    this.connections = createConnections(getCoreInstances);
  }

  /**
   * Puts the session into the store and opens the agent's first screen. Also starts the connections, unless the agent
   * has not applied yet. Rejects without changing anything if the token of a login cannot be stored on the device.
   */
  async startSession(session: AuthenticatedData, { isLogin, area }: StartOptions = {}): Promise<void> {
    const { token, user } = session;
    // Ignores outdated responses to requests from before the logout.
    if (token === this.loggedOutToken && !isLogin) return;
    if (isLogin) await KeyValueStorage.set({ key: StorageKeys.KEY_AUTHENTICATION_DATA, value: { token } });
    this.store.dispatch(changeAuthenticatedData(session));
    preloadIcons();
    if (isLogin) this.emitEvent(EventNames.EVENT_NAME_AUTHENTICATION_ON_LOGIN);

    const firstScreen = area ?? userArea(user);
    const { NavigationService, userInitialStart } = this.getCoreInstances();
    if (firstScreen !== RouteNames.NAVIGATION_SCREEN_APPLICATION_FORM) {
      for (const connection of Object.values(this.connections)) void connection.start(user);
    }
    if (firstScreen === RouteNames.NAVIGATION_SCREEN_TELESALE) userInitialStart();
    NavigationService.resetTo(firstScreen);
  }

  /** Rejects if the server does not end the session. The agent stays logged in then. */
  async logout(): Promise<void> {
    // The logout would cut off a call that starts meanwhile, so incoming calls are declined as busy.
    const releasePhone = callLock.take("logout");
    try {
      await this.endSession();
    } finally {
      releasePhone?.();
    }
  }

  private async endSession(): Promise<void> {
    const session = this.store.getState().appAuthenticatedData.current;
    if (session) await endOnServer(session.token);
    await KeyValueStorage.remove({ key: StorageKeys.KEY_AUTHENTICATION_DATA });
    this.loggedOutToken = session?.token ?? null;
    this.emitEvent(EventNames.EVENT_NAME_AUTHENTICATION_ON_LOGOUT);
    this.endSdkSessions();
    this.getCoreInstances().NavigationService.resetTo(RouteNames.NAVIGATION_SCREEN_AUTHENTICATION);
    // Waits until the previous screen is unmounted, because it still renders the agent's data.
    await new Promise((resolve) => setTimeout(resolve));
    this.store.dispatch(changeAuthenticatedData(null));
  }

  /** Retries a failed registration of the telephone line. Resolves after the attempt, successful or not. */
  async connectLine(): Promise<void> {
    const session = this.store.getState().appAuthenticatedData.current;
    if (session) await this.connections.line.start(session.user);
  }

  /** Closes all connections: at logout, and when an agent deletes a KYC application in order to submit a new one. */
  endSdkSessions(): void {
    for (const connection of Object.values(this.connections)) connection.end();
  }

  private emitEvent(name: EventName) {
    this.getCoreInstances().EventEmitter.emit(name, { error: null, result: null });
  }
}
