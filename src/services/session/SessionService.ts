import { phoneInUse } from "kit/platform/call/phoneInUse";
import { keepIcons } from "kit/platform/device/sharpImages";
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
  /** The agent has just logged in or registered: the token is kept on the device, the login announced. */
  isLogin?: boolean;
  /** Another screen than the one that the agent's record asks for. */
  area?: UserArea;
}

/** Ends the session on the server, which also forgets the device and sends no more notices there. */
async function endOnServer(token: string): Promise<void> {
  try {
    await logout(token, { device_id: await getDeviceId() });
  } catch (error) {
    // The answer to an earlier logout got lost: the server refuses an agent whom it has let go already.
    if (!(error instanceof RefusedError) || (await isSessionAlive(token))) throw error;
  }
}

/** Begins and ends the time that an agent is logged in, whichever screen it happens on. */
export class SessionService {
  private readonly connections: ReturnType<typeof createConnections>;
  private endedToken: string | null = null;

  constructor(
    private readonly getCoreInstances: GetCoreInstances,
    private readonly store: Pick<AppStore, "getState" | "dispatch">,
  ) {
    this.connections = createConnections(getCoreInstances);
  }

  /**
   * Puts the session into the store, opens the area that the agent belongs in and connects the agent there.
   * Rejects, with nothing changed, when a login cannot be kept on the device.
   */
  async startSession(session: AuthenticatedData, { isLogin, area }: StartOptions = {}): Promise<void> {
    const { token, user } = session;
    // An answer that was still under way when the agent logged out.
    if (token === this.endedToken && !isLogin) return;
    if (isLogin) await KeyValueStorage.set({ key: StorageKeys.KEY_AUTHENTICATION_DATA, value: { token } });
    this.store.dispatch(changeAuthenticatedData(session));
    keepIcons();
    if (isLogin) this.announce(EventNames.EVENT_NAME_AUTHENTICATION_ON_LOGIN);

    const target = area ?? userArea(user);
    const { NavigationService, userInitialStart } = this.getCoreInstances();
    if (target !== RouteNames.NAVIGATION_SCREEN_APPLICATION_FORM) {
      for (const connection of Object.values(this.connections)) void connection.start(user);
    }
    if (target === RouteNames.NAVIGATION_SCREEN_TELESALE) userInitialStart();
    NavigationService.resetTo(target);
  }

  /** Rejects, with the agent still logged in, when the server does not end the session. */
  async logout(): Promise<void> {
    // Whoever called meanwhile would be cut off in mid-conversation, and hears that the agent is busy.
    const freePhone = phoneInUse.take("logout");
    try {
      await this.endSession();
    } finally {
      freePhone?.();
    }
  }

  private async endSession(): Promise<void> {
    const session = this.store.getState().appAuthenticatedData.current;
    if (session) await endOnServer(session.token);
    await KeyValueStorage.remove({ key: StorageKeys.KEY_AUTHENTICATION_DATA });
    this.endedToken = session?.token ?? null;
    this.announce(EventNames.EVENT_NAME_AUTHENTICATION_ON_LOGOUT);
    this.endSdkSessions();
    this.getCoreInstances().NavigationService.resetTo(RouteNames.NAVIGATION_SCREEN_AUTHENTICATION);
    // The screen that is being left still draws the agent.
    await new Promise((resolve) => setTimeout(resolve));
    this.store.dispatch(changeAuthenticatedData(null));
  }

  /** Another chance for a telephone line that could not register. Resolves when it stands or has failed again. */
  async connectLine(): Promise<void> {
    const session = this.store.getState().appAuthenticatedData.current;
    if (session) await this.connections.line.start(session.user);
  }

  /** Disconnects an agent who stays logged in but has no application to work any more. */
  endSdkSessions(): void {
    for (const connection of Object.values(this.connections)) connection.end();
  }

  private announce(name: EventName) {
    this.getCoreInstances().EventEmitter.emit(name, { error: null, result: null });
  }
}
