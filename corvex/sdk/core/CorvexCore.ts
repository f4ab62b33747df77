import { sdkVersion } from "./ConnectionAttempt";
import { CorvexFrame } from "./CorvexFrame";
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
import { notificationInfo } from "./notifications";
import * as device from "./operations/device";
import * as groups from "./operations/groups";
import * as lists from "./operations/lists";
import * as messages from "./operations/messages";
import * as steps from "./operations/steps";
import type { CorvexAuthenticatedUser, CorvexAuthenticatingData } from "./records/users";

/**
 * The client of the chat-and-call server, without a user interface. Each operation reports its result to its
 * callback, its promise and its delegate.
 */
export class CorvexCore extends CorvexFrame {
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

  private isInited = false;

  get stateControls() {
    const { state } = this.connection;
    return {
      /** `connect` was called with complete data. From then on, use `reconnect`. */
      coreInited: this.isInited,
      connecting: state === "connecting",
      reconnecting: state === "reconnecting",
      autoReconnecting: state === "autoReconnecting",
      /** Always false, because `disconnect` takes effect immediately. */
      disconnecting: false,
    };
  }

  /** Packets can be sent. The user may not be authenticated yet. */
  get slaveSocketConnected(): boolean {
    return this.connection.isOpen;
  }

  /** The user is authenticated on the current connection, so the server accepts messages. */
  get isAuthenticated(): boolean {
    return this.connection.isAuthenticated;
  }

  /** Remains set while the connection is lost, until the user logs out. */
  get authenticatedUser(): CorvexAuthenticatedUser | null {
    return this.connection.user;
  }

  readonly connect = this.requests.publish(steps.connect, ({ authenticatingData }, request) => {
    this.keep(authenticatingData);
    if (this.isInited) {
      request.fail(failure("ERR_UNEXPECTED_DATA", "Cannot init core, already inited"));
    } else {
      this.open("connecting", request);
    }
  });

  /** If the data belongs to another user, the existing connection is closed first. */
  readonly reconnect = this.requests.publish(steps.reconnect, ({ authenticatingData }, request) => {
    this.keep(authenticatingData);
    const { connection } = this;
    const { corVexUserId } = this.authenticatingData;
    if (connection.corVexUserId !== null && connection.corVexUserId !== corVexUserId) this.leave();
    const refusal = this.reconnectRefusal();
    if (refusal) request.fail(failure("ERR_UNEXPECTED_DATA", `Cannot reconnect, ${refusal}`));
    else this.open("reconnecting", request);
  });

  /** Logs the user out, whatever the state of the connection. */
  readonly disconnect = this.requests.does(steps.disconnect, () => {
    const { isOpen } = this.connection;
    this.leave();
    if (isOpen) return null;
    const message = "Cannot disconnect to slave server, slave socket not connected";
    throw failure("ERR_SOCKET_NOT_CONNECTED", message);
  });

  readonly toggleAudioState = this.requests.does(steps.toggleAudioState, ({ state }) =>
    this.Call.toggleAudioState(state),
  );
  readonly toggleVideoState = this.requests.does(steps.toggleVideoState, ({ state }) =>
    this.Call.toggleVideoState(state),
  );
  readonly switchCameraType = this.requests.does(steps.switchCameraType, () => this.Call.switchCameraType());

  readonly startFreeCall = this.requests.does(steps.startFreeCall, ({ mediaType, toUserId }, request) => {
    const { user } = this.connection;
    if (!user) throw failure("ERR_UNEXPECTED_DATA", "Cannot start free call when not authenticated");
    const call = { callId: this.newId(), isCaller: true, mediaType, fromUserId: user.userId, toUserId };
    return this.Call.startFreeCall(call, request);
  });
  readonly stopFreeCall = this.requests.does(steps.stopFreeCall, () => this.Call.stopFreeCall());
  readonly answerFreeCall = this.requests.does(steps.answerFreeCall, () => this.Call.answerFreeCall());
  readonly rejectFreeCall = this.requests.does(steps.rejectFreeCall, () => this.Call.rejectFreeCall());
  readonly notAnswerFreeCall = this.requests.does(steps.notAnswerFreeCall, () =>
    this.Call.notAnswerFreeCall(),
  );

  readonly startCallout = this.requests.does(steps.startCallout, (numbers, request) =>
    this.Call.startCallout({ callId: this.newId(), ...numbers }, request),
  );
  readonly stopCallout = this.requests.does(steps.stopCallout, () => this.Call.stopCallout());

  readonly answerCallin = this.requests.does(steps.answerCallin, ({ tags }, request) =>
    this.Call.answerCallin(tags || undefined, request),
  );
  readonly rejectCallin = this.requests.does(steps.rejectCallin, ({ tags }) =>
    this.Call.rejectCallin(tags || undefined),
  );
  readonly notAnsweredCallin = this.requests.does(steps.notAnsweredCallin, ({ tags }) =>
    this.Call.notAnsweredCallin(tags || undefined),
  );
  readonly stopCallin = this.requests.does(steps.stopCallin, () => this.Call.stopCallin());
  readonly getPaidCallLogs = this.requests.asks(lists.getPaidCallLogs);

  readonly getModifiedConversations = this.requests.asks(lists.getModifiedConversations);
  readonly deleteConversation = this.requests.asks(lists.deleteConversation);
  readonly getUnreadMessages = this.requests.asks(lists.getUnreadMessages);
  readonly getModifiedMessages = this.requests.asks(lists.getModifiedMessages);
  readonly getModifiedFiles = this.requests.asks(lists.getModifiedFiles);
  readonly newMessage = this.requests.asks(messages.newMessage);
  readonly changeMessageStatus = this.requests.asks(messages.changeMessageStatus);
  readonly deleteMessage = this.requests.asks(messages.deleteMessage);
  readonly sendTyping = this.requests.asks(messages.sendTyping);

  readonly getUsersInformation = this.requests.asks(lists.getUsersInformation);
  readonly createGroup = this.requests.asks(groups.createGroup);
  readonly inviteGroup = this.requests.asks(groups.inviteGroup);
  readonly leaveGroup = this.requests.asks(groups.leaveGroup);
  readonly renameGroup = this.requests.asks(groups.renameGroup);
  readonly changeAdminGroup = this.requests.asks(groups.changeAdminGroup);
  readonly joinPublicGroup = this.requests.asks(groups.joinPublicGroup);
  readonly getDetailsGroup = this.requests.asks(groups.getDetailsGroup);
  readonly getListGroups = this.requests.asks(groups.getListGroups);

  readonly changeApplicationState = this.requests.asks(device.changeApplicationState);
  readonly notificationRegisterDevice = this.requests.asks(device.notificationRegisterDevice);
  readonly notificationUnregisterDevice = this.requests.asks(device.notificationUnregisterDevice);
  readonly parseNotification = this.requests.does(steps.parseNotification, ({ notification }) =>
    notificationInfo(notification),
  );
  readonly getStickersList = this.requests.asks(lists.getStickersList);

  /** Must be called when the device changes networks: connections over the previous one no longer work. */
  onNetworkChange(): void {
    this.connection.onNetworkChange();
  }

  private keep(data: Partial<CorvexAuthenticatingData> | undefined): void {
    if (data) Object.assign(this.authenticatingData, authenticatingDataOf(data));
  }

  private open(kind: "connecting" | "reconnecting", request: CorvexRequest<CorvexAuthenticatedUser>): void {
    const { appId, publicKey, corVexUserId, fullname } = this.authenticatingData;
    if (!appId || !publicKey || !corVexUserId || !fullname) {
      const message =
        "appId, publicKey, corVexUserId, fullname are required for authenticating data, connect fail";
      request.fail(failure("ERR_UNEXPECTED_SEND_DATA", message));
      return;
    }
    this.isInited = true;
    request.onTimeOut = (error) => this.connection.giveUp(error);
    this.connection.open(kind, (error, user) => (error ? request.fail(error) : request.succeed(user)));
  }

  private reconnectRefusal(): string | null {
    if (this.connection.isOpen) return "slave socket already connected";
    if (!this.isInited) return "core not inited";
    const { state } = this.connection;
    if (!state) return null;
    return state === "connecting" ? "already try connecting" : "already try reconnecting";
  }

  private leave(): void {
    this.Call.endAll();
    this.connection.close();
  }
}
