/*
 * Offers the operations of the chat-and-call server as fields of one object and passes their work
 * on. Connecting and logging out go to `connection`, call operations go to `Call`, and most others
 * are sent as requests that their imported definitions describe. `connect` must come first and
 * start an attempt with complete data; from then on, `reconnect` opens connections, also after a
 * logout. Connection state is read from `connection` each time, and only `isInited` and the
 * authenticating data are kept outside it.
 */
import { sdkVersion } from "./ConnectionAttempt";
import { CorvexCoreBase } from "./CorvexCoreBase";
import type { CorvexRequest } from "./CorvexRequest";
import { authenticatingDataOf } from "./config";
import { callConstants } from "./constants/callConstants";
import { chatConstants } from "./constants/chatConstants";
import { delegateConstants } from "./constants/delegateConstants";
import { errorCodes } from "./constants/errorCodes";
import * as constants from "./constants/otherConstants";
import { serviceTypes } from "./constants/serviceTypes";
import { uncallConstants } from "./constants/uncallConstants";
import { failure } from "./failure";
import { readNotificationInfo } from "./notifications";
import * as device from "./operations/device";
import * as groups from "./operations/groups";
import * as lists from "./operations/lists";
import * as messages from "./operations/messages";
import * as steps from "./operations/stepOperations";
import type { CorvexAuthenticatedUser, CorvexAuthenticatingData } from "./records/users";

/**
 * The client of the chat-and-call server, without a user interface. Each operation reports its result to its
 * callback, its promise and its delegate.
 */
export class CorvexCore extends CorvexCoreBase {
  /**
   * The constants are fields so that code which only holds a core can use them without importing
   * their modules.
   */
  readonly sdkVersion = sdkVersion;
  readonly platformConstants = constants.platformConstants;
  readonly applicationStateConstants = constants.applicationStateConstants;
  readonly uncallConstants = uncallConstants;
  readonly delegateConstants = delegateConstants;
  readonly dataTypes = constants.dataTypes;
  readonly logLevelConstants = constants.logLevelConstants;
  readonly serviceTypes = serviceTypes;
  readonly errorCodes = errorCodes;
  readonly listConstants = constants.listConstants;
  readonly callConstants = callConstants;
  readonly chatConstants = chatConstants;
  readonly userConstants = constants.userConstants;
  readonly groupConstants = constants.groupConstants;
  readonly notificationConstants = constants.notificationConstants;
  readonly stickerConstants = constants.stickerConstants;

  /**
   * Set when `connect` starts its first attempt. A failed attempt or a logout does not reset it.
   */
  private isInited = false;

  /**
   * At most one of the three connection flags is true. `autoReconnecting` is also true during the
   * wait for the next retry, when no attempt is running.
   */
  get stateControls() {
    const { state } = this.connection;
    return {
      /** Whether `connect` was called with complete data. If so, only `reconnect` can be used to connect again. */
      coreInited: this.isInited,
      connecting: state === "connecting",
      reconnecting: state === "reconnecting",
      autoReconnecting: state === "autoReconnecting",
      /** Always false, because `disconnect` takes effect immediately. */
      disconnecting: false,
    };
  }

  /** Whether the socket to the server is open. The user may not be authenticated yet. */
  get slaveSocketConnected(): boolean {
    return this.connection.isOpen;
  }

  /** Whether the user is authenticated on the current connection, so that the server accepts messages. */
  get isAuthenticated(): boolean {
    // False during a reconnect, even though `authenticatedUser` is still set then.
    return this.connection.isAuthenticated;
  }

  /** null before the first authentication and after a logout. Remains set while the connection is lost. */
  get authenticatedUser(): CorvexAuthenticatedUser | null {
    return this.connection.user;
  }

  /**
   * The handler settles the request itself, because the result arrives later. New data is stored
   * first, even if the call is then rejected.
   */
  readonly connect = this.requests.createOperation(steps.connect, ({ authenticatingData }, request) => {
    this.updateAuthenticatingData(authenticatingData);
    if (this.isInited) {
      request.fail(failure("ERR_UNEXPECTED_DATA", "Cannot init core, already inited"));
    } else {
      this.openConnection("connecting", request);
    }
  });

  /** Connects again. If `authenticatingData` belongs to another user, the previous user is logged out first. */
  readonly reconnect = this.requests.createOperation(steps.reconnect, ({ authenticatingData }, request) => {
    // The order matters. The new data must be stored before the user IDs are compared, and the
    // logout must come before the check, which rejects an open socket. If u1001 is connected and
    // the data is for u1002, the logout closes the socket, so the check passes.
    this.updateAuthenticatingData(authenticatingData);
    const { connection } = this;
    const { corVexUserId } = this.authenticatingData;
    if (connection.corVexUserId !== null && connection.corVexUserId !== corVexUserId) this.logOut();
    const reason = this.findReconnectError();
    if (reason) request.fail(failure("ERR_UNEXPECTED_DATA", `Cannot reconnect, ${reason}`));
    else this.openConnection("reconnecting", request);
  });

  /** Logs the user out. If the socket is not open, this also works, but the operation reports an error. */
  readonly disconnect = this.requests.createStepOperation(steps.disconnect, () => {
    // Must be read before `logOut`, which closes the socket. Afterwards it would be false in every
    // case.
    const { isOpen } = this.connection;
    this.logOut();
    if (isOpen) return null;
    const message = "Cannot disconnect to slave server, slave socket not connected";
    throw failure("ERR_SOCKET_NOT_CONNECTED", message);
  });

  readonly toggleAudioState = this.requests.createStepOperation(steps.toggleAudioState, ({ state }) =>
    this.Call.toggleAudioState(state),
  );
  readonly toggleVideoState = this.requests.createStepOperation(steps.toggleVideoState, ({ state }) =>
    this.Call.toggleVideoState(state),
  );
  readonly switchCameraType = this.requests.createStepOperation(steps.switchCameraType, () =>
    this.Call.switchCameraType(),
  );

  readonly startFreeCall = this.requests.createStepOperation(
    steps.startFreeCall,
    ({ mediaType, toUserId }, request) => {
      // The user stays set while the connection is lost, so this check only rejects calls before
      // the first authentication and after a logout.
      const { user } = this.connection;
      if (!user) throw failure("ERR_UNEXPECTED_DATA", "Cannot start free call when not authenticated");
      // The caller's side creates the ID, so the call can be identified before the server has
      // responded.
      const call = { callId: this.newId(), isCaller: true, mediaType, fromUserId: user.userId, toUserId };
      return this.Call.startFreeCall(call, request);
    },
  );
  readonly stopFreeCall = this.requests.createStepOperation(steps.stopFreeCall, () =>
    this.Call.stopFreeCall(),
  );
  readonly answerFreeCall = this.requests.createStepOperation(steps.answerFreeCall, () =>
    this.Call.answerFreeCall(),
  );
  readonly rejectFreeCall = this.requests.createStepOperation(steps.rejectFreeCall, () =>
    this.Call.rejectFreeCall(),
  );
  readonly notAnswerFreeCall = this.requests.createStepOperation(steps.notAnswerFreeCall, () =>
    this.Call.notAnswerFreeCall(),
  );

  /**
   * Unlike a free call, this needs no user ID, so authentication is not checked here.
   */
  readonly startCallout = this.requests.createStepOperation(steps.startCallout, (numbers, request) =>
    this.Call.startCallout({ callId: this.newId(), ...numbers }, request),
  );
  readonly stopCallout = this.requests.createStepOperation(steps.stopCallout, () => this.Call.stopCallout());

  /**
   * An empty or null `tags` becomes undefined, so `Call` has to handle only one form of missing
   * tags. The same applies to rejecting and not answering.
   */
  readonly answerCallin = this.requests.createStepOperation(steps.answerCallin, ({ tags }, request) =>
    this.Call.answerCallin(tags || undefined, request),
  );
  readonly rejectCallin = this.requests.createStepOperation(steps.rejectCallin, ({ tags }) =>
    this.Call.rejectCallin(tags || undefined),
  );
  readonly notAnsweredCallin = this.requests.createStepOperation(steps.notAnsweredCallin, ({ tags }) =>
    this.Call.notAnsweredCallin(tags || undefined),
  );
  readonly stopCallin = this.requests.createStepOperation(steps.stopCallin, () => this.Call.stopCallin());
  readonly getPaidCallLogs = this.requests.createRequestOperation(lists.getPaidCallLogs);

  /**
   * Request operations have no handler here. Their whole behaviour comes from the imported
   * definition, so that is the place to change it.
   */
  readonly getModifiedConversations = this.requests.createRequestOperation(lists.getModifiedConversations);
  readonly deleteConversation = this.requests.createRequestOperation(lists.deleteConversation);
  readonly getUnreadMessages = this.requests.createRequestOperation(lists.getUnreadMessages);
  readonly getModifiedMessages = this.requests.createRequestOperation(lists.getModifiedMessages);
  readonly getModifiedFiles = this.requests.createRequestOperation(lists.getModifiedFiles);
  /**
   * Also works before the user is authenticated. The resulting message then has the `senderId` 0.
   */
  readonly newMessage = this.requests.createRequestOperation(messages.newMessage);
  readonly changeMessageStatus = this.requests.createRequestOperation(messages.changeMessageStatus);
  readonly deleteMessage = this.requests.createRequestOperation(messages.deleteMessage);
  readonly sendTyping = this.requests.createRequestOperation(messages.sendTyping);

  readonly getUsersInformation = this.requests.createRequestOperation(lists.getUsersInformation);
  readonly createGroup = this.requests.createRequestOperation(groups.createGroup);
  readonly inviteGroup = this.requests.createRequestOperation(groups.inviteGroup);
  readonly leaveGroup = this.requests.createRequestOperation(groups.leaveGroup);
  readonly renameGroup = this.requests.createRequestOperation(groups.renameGroup);
  /**
   * Rejects with ERR_UNEXPECTED_DATA if the user is not authenticated.
   */
  readonly changeAdminGroup = this.requests.createRequestOperation(groups.changeAdminGroup);
  readonly joinPublicGroup = this.requests.createRequestOperation(groups.joinPublicGroup);
  readonly getDetailsGroup = this.requests.createRequestOperation(groups.getDetailsGroup);
  readonly getListGroups = this.requests.createRequestOperation(groups.getListGroups);

  readonly changeApplicationState = this.requests.createRequestOperation(device.changeApplicationState);
  readonly notificationRegisterDevice = this.requests.createRequestOperation(
    device.notificationRegisterDevice,
  );
  /**
   * The device token is treated as a secret and must not appear in the logs, not even at the DEBUG
   * level.
   */
  readonly notificationUnregisterDevice = this.requests.createRequestOperation(
    device.notificationUnregisterDevice,
  );
  /**
   * A step rather than a request, because the handler only reads the notification it is given and
   * does not use the connection.
   */
  readonly parseNotification = this.requests.createStepOperation(
    steps.parseNotification,
    ({ notification }) => readNotificationInfo(notification),
  );
  readonly getStickersList = this.requests.createRequestOperation(lists.getStickersList);

  /** Must be called when the device changes networks, because sockets of the previous network no longer work. */
  onNetworkChange(): void {
    // A running attempt starts again with the same callback, a wait for a retry ends at once, and
    // an open socket is replaced. After a logout, nothing happens.
    this.connection.onNetworkChange();
  }

  private updateAuthenticatingData(data: Partial<CorvexAuthenticatingData> | undefined): void {
    // Changes the existing object instead of replacing it, so other holders of it see the new
    // values. A running attempt is not affected, because it works with a copy made at its start.
    if (data) Object.assign(this.authenticatingData, authenticatingDataOf(data));
  }

  private openConnection(
    kind: "connecting" | "reconnecting",
    request: CorvexRequest<CorvexAuthenticatedUser>,
  ): void {
    const { appId, publicKey, corVexUserId, fullname } = this.authenticatingData;
    // An empty string counts as missing, too. `isInited` is not set in this case, so `connect` can
    // be called again with complete data.
    if (!appId || !publicKey || !corVexUserId || !fullname) {
      const message =
        "appId, publicKey, corVexUserId, fullname are required for authenticating data, connect fail";
      request.fail(failure("ERR_UNEXPECTED_SEND_DATA", message));
      return;
    }
    this.isInited = true;
    // A timeout of the request ends the attempt with the same error, which reaches the request
    // through the callback below. If the attempt kept running, `reconnect` would be rejected until
    // it ended.
    request.onTimeout = (error) => this.connection.abortAttempt(error);
    // Reports this attempt only. Later automatic retries report to the `onAutoReconnected`
    // delegate instead, so the request is not settled again.
    this.connection.open(kind, (error, user) => (error ? request.fail(error) : request.succeed(user)));
  }

  private findReconnectError(): string | null {
    // Checked before the state, so a call during the authentication gets this reason, although the
    // attempt is still running.
    if (this.connection.isOpen) return "slave socket already connected";
    if (!this.isInited) return "core not inited";
    const { state } = this.connection;
    if (!state) return null;
    // Also covers the wait for an automatic retry: `reconnect` does not shorten it, but is
    // rejected.
    return state === "connecting" ? "already try connecting" : "already try reconnecting";
  }

  /**
   * Calls must end first, while packets can still be sent. After `close`, `send` returns false,
   * and the server would not be told that a call has ended. `close` also works without an open
   * socket and then cancels an attempt or a scheduled retry.
   */
  private logOut(): void {
    this.Call.endAll();
    this.connection.close();
  }
}
